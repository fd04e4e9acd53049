#pragma once

#include "game/core/view/UiComponent.h"

namespace legacy {

// The kinds of reward that games bring. A tap on one explains it.
class MiniGamesBoostsBlock final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

 private:
  Ref<RectTransform> _layout;
  Vec2 _rewardSize{40, 54};
  // That of the hint.
  std::string _rewardClickedState = "games_to_reward_hint";
};

}  // namespace legacy
