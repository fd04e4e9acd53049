#pragma once

#include "game/ui/zorvik/common/UIScreen.h"

namespace legacy {

// Keeps all touches from what is behind it, and shows nothing.
class EmptyBlockScreen final : public ui::zorvik::UIScreen {};

// Lets nothing at all be touched for a while.
class BlockUI final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override { f("BlockScreen", _blockScreen); }

  void Enable();
  void Disable() { _blockScreen->Disable(); }

  const Ref<EmptyBlockScreen>& BlockScreen() const { return _blockScreen; }

 private:
  Ref<EmptyBlockScreen> _blockScreen;
};

}  // namespace legacy
