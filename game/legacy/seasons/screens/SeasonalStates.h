#pragma once

#include "engine/streams/Property.h"
#include "game/legacy/seasons/screens/SeasonalStateBase.h"

namespace legacy {

// Tells that a season begins, and leads on to its popup.
class MainToSeasonalOpenEventState final : public SeasonalStateBase<MainToSeasonalOpenEventState> {
 public:
  // The one in which the menus are, or nothing.
  static Ref<ReadOnlyProperty<Ref<MainToSeasonalOpenEventState>>> CurrInstance();

  // For a season that goes on in the town: the blurred picture of that doesn't stay for the popup. Counts once.
  bool ToMainScreenOnNextExit = false;

  void OnEnter() override;
  void OnExit() override;
  void OnDisable() override;
};

// Tells that everything is won.
class MainToSeasonalCloseEventState final : public SeasonalStateBase<MainToSeasonalCloseEventState> {
 public:
  void OnEnter() override;
};

// Tells that a season is over.
class MainToSeasonalElapsedEventState final : public SeasonalStateBase<MainToSeasonalElapsedEventState> {
 public:
  void OnEnter() override;
};

// Tells that a target is reached, and goes on to the season's popup.
class MainToSeasonalReachTargetEventState final : public SeasonalStateBase<MainToSeasonalReachTargetEventState> {
 public:
  void OnEnter() override;
};

// Opens the popup of a season, and goes on to "seasonal_idle".
class SeasonalShowState final : public SeasonalStateBase<SeasonalShowState> {
 public:
  void OnEnter() override;
};

}  // namespace legacy
