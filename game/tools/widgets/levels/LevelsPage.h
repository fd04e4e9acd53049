#pragma once

#include "game/core/view/UiComponent.h"

namespace tools::widgets {

class LevelScrollerDelegate;

// A dozen levels of a player, whose rewards can be claimed. Who subscribes gets something on top.
class LevelsPage final : public UiComponent {
 public:
  Ref<LevelScrollerDelegate> Levels;

  void Fields(engine::Fields& f) override;
  void OnStart() override;

 private:
  void Claim(bool onlyGlintra);
};

}  // namespace tools::widgets
