#pragma once

#include "game/core/graph/State.h"
#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace ui::zorvik {
class UIButton;
}

namespace legacy {

// Opens the day's quests, and goes on to "daily_idle".
class DailyShowState final : public core::graph::State {
 public:
  void OnEnter() override;
};

// They make room for the town, where their building is to stand.
class DailyToPlaceState final : public core::graph::State {
 public:
  void OnEnter() override;
};

// Tells the player that there are quests from now on, and leads to them.
class DailyOpenEventUI final : public ui::zorvik::ZorvikScreenUI {
 public:
  static constexpr std::string_view Template = "legacy/quests/Opened";

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

 private:
  Ref<ui::zorvik::UIButton> _button;
};

// Shows that over the town. It comes once in the life of a player, and is gone for good when they leave it.
class MainToDailyOpenEventState final : public core::graph::State {
 public:
  void OnEnter() override;
  void OnExit() override;
};

// The player is about to get what quests have brought.
class DailyRewardShowState final : public core::graph::State {
 public:
  void OnEnter() override;
};

}  // namespace legacy
