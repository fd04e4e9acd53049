/*
 * Stores how far each kind of event has come as the name of an `EventState` in `Preferences`, and
 * adapts that to who is playing. Creating the object first converts the old number, then follows
 * the sign-in messages: a created user clears the list of newcomers' keys, while signing in or out
 * marks the welcome as completed.
 */
#include "game/legacy/events/GameEventsPrefs.h"

#include "engine/files/Preferences.h"
#include "engine/streams/MessageBroker.h"
#include "game/legacy/config/start/AuthorizationLoop.h"

namespace legacy {

namespace {

using namespace EventPrefKeys;

constexpr std::string_view OfNewPlayers[] = {
    DailyOpen,     DistrictsOnboard, GlintraOnboard, GlintraSubscription, RewardOnboard, RewardGlintraPointsOnboard,
    SeasonalClose, SeasonalElapsed,  SeasonalOpen,   SeasonalPassed,      SeasonalQuit,  SeasonalTargetReached,
    Welcome};

}  // namespace

EventState GetEventPref(std::string_view key) {
  // Text that isn't the name of a state counts as `Idle` too.
  return ParseEnum<EventState>(The<Preferences>().Text(key)).value_or(EventState::Idle);
}

void SetEventPref(std::string_view key, EventState state) { The<Preferences>().Set(key, std::string(NameOf(state))); }

GameEventsPrefs::GameEventsPrefs() {
  TakeOverWelcome();
  AddTo(this, The<MessageBroker>().Receive<AuthMessage>().Subscribe([](const AuthMessage& message) {
    using enum AuthMessageType;
    if (message.MessageType == UserCreated) {
      for (auto key : OfNewPlayers) The<Preferences>().Remove(key);
    }
    if (message.MessageType == UserLoggedIn || message.MessageType == UserLoggedOut) {
      SetEventPref(Welcome, EventState::Completed);
    }
  }));
}

void GameEventsPrefs::TakeOverWelcome() {
  constexpr std::string_view Deprecated = "START_BOOST_STATUS";
  auto& stored = The<Preferences>();
  // Removing the number afterwards lets this happen once, so a later reset for a new user isn't
  // undone at the next start.
  if (stored.Int(Deprecated) > 0) SetEventPref(Welcome, EventState::Completed);
  stored.Remove(Deprecated);
}

}  // namespace legacy
