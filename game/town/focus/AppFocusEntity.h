#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/data/player/MainScreen.h"
#include "game/town/resources/IUserResources.h"

namespace network {
class INetworkClient;
}

namespace town {

class IGlintraPlaque;

// Stops what runs by the clock when the player leaves, and brings the town up to date when they are back, or when what
// they have done in a minigame has reached the backend late.
class AppFocusEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Observable<bool> ApplicationFocusChanged;
    Ref<Property<bool>> HasUserLevelUp;
    Ref<Command<data::LevelWithProgress>> SetUserLevel;
    Ref<Command<data::ActionPoints>> SetActionPoints;
    Ref<Command<data::Resources>> SetCurrencies;
    Ref<Command<>> UpdatePinatas;
    // A town may have none.
    Ref<IGlintraPlaque> GlintraPlaque;
    Ref<Command<>> StopTimerOnFocusChanged;
    Ref<network::INetworkClient> NetworkClient;
    Ref<Command<>> StopRewardAnimation;
    // From when the player leaves until the backend has answered after their return.
    Ref<Property<bool>> IsApplicationUnfocused;
    std::function<void(const data::NotificationBadges&)> UpdateMissions;
    Ref<IUserResources> UserResources;
  };

  explicit AppFocusEntity(Ctx ctx);

 private:
  void Leave();
  Task<> Return();
  Task<Ref<data::MainScreen>> Ask();
  Task<> AskAgain();
  Task<> AskNowAndLater();
  void Apply(const Ref<data::MainScreen>& mainScreen);

  Ctx _ctx;
  // Tells an answer whether the player has left or come again since it was asked for.
  int _focusChanges = 0;
  int _askers = 0;
};

}  // namespace town
