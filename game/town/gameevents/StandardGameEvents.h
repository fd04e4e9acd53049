#pragma once

#include "game/town/gameevents/IGameEvent.h"
#include "game/town/ui/routing/RouteState.h"

namespace app {
class IDeepLink;
}

// Kinds of game events that features fill with callbacks of their own.
namespace town {

// Brings up the HUD, and opens a screen from there.
class ShowScreenGameEvent final : public BaseGameEvent {
 public:
  struct Ctx {
    // The task ends when the screen is done with, and answers false when there was none to be had.
    std::function<Task<bool>()> GetOpenScreenTask;
    Observable<bool> IsAllowedRouteState;
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
    Observable<RouteStateEvent> StateEvent;
    std::function<void(const RouteState&)> Route;
  };

  explicit ShowScreenGameEvent(Ctx ctx);
  Task<> Run() override;

 private:
  Ctx _ctx;
};

// Shows the missions whose rewards wait, each time that there are some, and lasts until all are claimed or
// the player is back where it may begin.
class ClaimMissionsRewardsGameEvent final : public BaseGameEvent {
 public:
  struct Ctx {
    std::function<void()> ShowMissions;
    Ref<ReadOnlyProperty<bool>> HasMissionsToClaim;
    Observable<RouteStateEvent> RouteState;
    std::function<bool(const RouteStateEvent&)> IsAllowedRouteState;
    Ref<ReadOnlyProperty<bool>> IsRewardAnimationPlaying;
  };

  explicit ClaimMissionsRewardsGameEvent(Ctx ctx);
  bool IsRepeatable() const override { return true; }
  Task<> Run() override;

 private:
  void UpdateState();

  Ctx _ctx;
  bool _isRouteAllowed = false;
  Ref<Command<>> _isOver = AddTo(this, New<Command<>>());
};

// Follows a deep link once the player is back and the screen stands still.
class OpenScreenDeepLinkGameEvent final : public BaseGameEvent {
 public:
  struct Ctx {
    Ref<app::IDeepLink> DeepLink;
    std::function<void(const Ref<app::IDeepLink>&)> DeepLinkCommand;
    Ref<ReadOnlyProperty<bool>> IsApplicationUnfocused;
    Ref<ReadOnlyProperty<bool>> IsUiInRoute;
  };

  explicit OpenScreenDeepLinkGameEvent(Ctx ctx);
  Task<> Run() override;

 private:
  void UpdateState();

  Ctx _ctx;
};

// Opens a mission's details from the idle HUD.
class ShowMissionGameEvent final : public BaseGameEvent {
 public:
  struct Ctx {
    std::function<void()> OpenMissionDetails;
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
  };

  explicit ShowMissionGameEvent(Ctx ctx);
  Task<> Run() override;

 private:
  Ctx _ctx;
};

// Shows that mining is complete, once the HUD has been idle, and lasts until the reward is claimed.
class ShowMiningCompleteGameEvent final : public BaseGameEvent {
 public:
  struct Ctx {
    std::function<void()> OpenMiningCompleteScreen;
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
    Observable<> MiningRewardClaimed;
  };

  explicit ShowMiningCompleteGameEvent(Ctx ctx);
  Task<> Run() override;

 private:
  Ctx _ctx;
};

}  // namespace town
