/*
 * Holds what a HUD test sets and looks at: commands and properties that stand in for the rest of
 * the town, and records of what was opened and reported. A test changes Ctx or Energy if it needs
 * to, calls OpenHud, and then acts through the shared properties and commands or reads the
 * results.
 */
#pragma once

#include "engine/assets/Assets.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/analytics/test/RecordedAnalytics.h"
#include "game/config/features/FeaturesConfig.h"
#include "game/config/features/FeaturesEntity.h"
#include "game/data/player/ActionPoints.h"
#include "game/host/test/TestHost.h"
#include "game/network/test/ScriptedBackend.h"
#include "game/town/gameevents/GameEventsEntity.h"
#include "game/town/hud/HudConfig.h"
#include "game/town/hud/HudEntity.h"
#include "game/town/hud/HudUiView.h"
#include "game/town/resources/UserResourcesLogic.h"
#include "game/town/ui/test/TestUi.h"

namespace town {

// The HUD as it is designed, with its counters and the plaque, for tests of all that shows in it.
class HudFixture : public testing::Test {
 protected:
  HudFixture();

  // What a test wants otherwise, it changes in `Ctx` and `Energy` before.
  void OpenHud();
  int AmountOf(data::RewardType type) const { return Resources->Get(type)->Value(); }
  void SetToggle(std::string_view name, bool isOn);
  // Counts each report under exactly this name; the cast lets tests compare the result with plain
  // int numbers.
  int Reports(std::string_view name) const { return int(std::ranges::count(Analytics->Names(), name)); }
  // A callback that adds its name to `Opened`.
  std::function<void()> Opens(std::string name);
  template <class T>
  static Ref<T> Find() {
    return The<World>().Find<T>();
  }

  // Declared before Game and so destroyed after it, because callbacks held there write to this
  // list.
  std::vector<std::string> Opened;
  TestGame Game;
  // Is built from Game, so it has to stay below it.
  TestUi Ui{Game};
  host::TestHost Host;
  Ref<network::ScriptedBackend> Backend = New<network::ScriptedBackend>();
  Ref<analytics::RecordedAnalytics> Analytics = New<analytics::RecordedAnalytics>();
  Ref<HudConfig> Templates = The<Assets>().Load<HudConfig>("config/town/HudConfig");
  Ref<config::FeaturesEntity> Features;
  Ref<UserResourcesLogic> Resources;

  // The HUD gets the first two through Ctx; the energy counter gets FocusLost as the signal to
  // stop its restore timer.
  Ref<Command<>> ShowHud = New<Command<>>(), LevelUp = New<Command<>>(), FocusLost = New<Command<>>();
  Ref<Command<RouteState>> SetCustomState = New<Command<RouteState>>();
  Ref<Command<std::string, bool>> Highlight = New<Command<std::string, bool>>();
  Ref<Command<data::ActionPoints>> SetEnergy = New<Command<data::ActionPoints>>();
  Ref<Property<bool>> IsSubscriber = New<Property<bool>>(), HasLevelUp = New<Property<bool>>();
  Ref<Property<bool>> HasCompletedMissions = New<Property<bool>>(), HasNewMissions = New<Property<bool>>();
  Ref<Property<bool>> HasActivePromocodes = New<Property<bool>>(), ShowRewardPromocodes = New<Property<bool>>();
  Ref<Property<int>> Level = New<Property<int>>(1), MissionsCount = New<Property<int>>();
  Ref<Property<float>> Progress = New<Property<float>>();
  Ref<Property<data::GlintraDailyInfo>> DailyStatus = New<Property<data::GlintraDailyInfo>>();

  HudEntity::Ctx Ctx;
  data::ActionPoints Energy{.CurrentAmount = 10, .Capacity = 10};
  // Both are empty until OpenHud has run.
  Ref<HudEntity> Hud;
  Ref<HudUiView> View;
};

}  // namespace town
