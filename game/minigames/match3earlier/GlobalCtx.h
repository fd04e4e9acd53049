#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/api/boosters/Match3AvailableItemsData.h"
#include "game/host/requests/Payloads.h"
#include "game/minigames/frame/mediator/LevelStart.h"

namespace analytics {
class ITallyxAnalytics;
}
namespace content {
class KeyedAssetLoader;
}

namespace minigames::match3earlier {

// One visit to the game, for its reports.
struct Session {
  std::string Id;
  // In seconds of the clock's real time.
  double Time = 0;

  static Session Begin();
  double SessionTime() const;
};

// How the earlier match-three game speaks to the town. See `frame::ArcadeCtx`, from which it differs in what it is
// told.
struct GlobalCtx final : Module {
  // Calls back with the level to play, if the town knows one.
  std::function<Task<frame::LevelStart>(std::function<void(std::optional<int> level)>)> StartNewLvl;
  std::function<void()> GameLoaded;
  std::function<void()> Exit;
  // Until the player has read it.
  std::function<Task<>()> TellOfFailure;
  std::function<Task<bool>(std::function<void()> callback)> LvlFailed;
  std::function<Task<bool>(int level, std::function<void()> callback)> SavePassedLvl;
  // With whether it was won.
  const Ref<Command<bool>> LevelEndedWithResult = New<Command<bool>>();
  // Shows pages of the tutorial, and calls back when they were read.
  std::function<void(std::vector<int> pages, std::function<void()> callback)> ShowOnboarding;
  // Where subscriptions are sold.
  std::function<void()> OpenLanding;
  std::function<void(std::function<void()> callback)> UpdateActionPoints;

  Ref<ReadOnlyProperty<int>> ActionPoints = New<Property<int>>(10);
  // The coins that the level pays.
  Ref<ReadOnlyProperty<int>> CommonResForLvl = New<Property<int>>(10);
  // What the player has of each, which the game keeps up to date; absent while it runs by itself.
  std::function<api::BoosterCounts&()> Boosters;
  Ref<ReadOnlyProperty<bool>> IsTest = New<Property<bool>>(false);
  Ref<ReadOnlyProperty<bool>> IsEmulator = New<Property<bool>>(false);
  Ref<analytics::ITallyxAnalytics> Analytics;
  match3earlier::Session Session = match3earlier::Session::Begin();
  int StartActionPoints = 0;
  Ref<content::KeyedAssetLoader> KeyedAssetLoader;
  std::function<void(host::NativeHapticType)> PlayHaptic;

  // They may subscribe while they play.
  const Ref<Property<bool>> HasNorvaneGlintra = New<Property<bool>>(false);
  // Of the level: its moves, where the backend sets them, and what subscribers get on top.
  int MovesCount = 0;
  int GlintraRewardResourcesForLvl = 0;
};

}  // namespace minigames::match3earlier
