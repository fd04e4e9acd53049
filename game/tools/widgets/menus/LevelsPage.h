#pragma once

#include "game/core/view/UiComponent.h"

namespace legacy {
class LevelScrollerDelegate;
}

namespace tools::widgets {

// A dozen levels of a player, whose rewards can be claimed. Who subscribes gets something on top.
class LevelsPage final : public UiComponent {
 public:
  Ref<legacy::LevelScrollerDelegate> Levels;

  void Fields(engine::Fields& f) override;
  void OnStart() override;

 private:
  void Claim(bool onlyGlintra);
};

}  // namespace tools::widgets
