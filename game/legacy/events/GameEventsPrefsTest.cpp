/*
 * Checks the stored event states through real `Preferences` and published `AuthMessage`s, and then
 * the event of the first lost match by the page that it shows. The second test needs a tagged
 * camera in the active scene and the localization set up before the event is made.
 */
#include "game/legacy/events/GameEventsPrefs.h"

#include "engine/draw/Camera.h"
#include "engine/files/Preferences.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/streams/MessageBroker.h"
#include "engine/test/TestGame.h"
#include "engine/text/Text.h"
#include "game/core/localization/Localization.h"
#include "game/legacy/config/start/AuthorizationLoop.h"
#include "game/legacy/events/TovnikMatchFirstFailEvent.h"
#include "game/minigames/match3earlier/GlobalCtx.h"
#include "game/ui/zorvik/screens/dialogue/InfoDialogueScreenUI.h"

namespace legacy {

TEST(GameEventsPrefs, ANewPlayerSeesAllAgainAndWhoSignsInIsNoNewcomer) {
  TestGame game;
  auto& stored = The<Preferences>();
  stored.Set("START_BOOST_STATUS", 1);
  auto prefs = AddTo(game, New<GameEventsPrefs>());
  EXPECT_FALSE(stored.Has("START_BOOST_STATUS"));
  EXPECT_EQ(stored.Text("TovnikWelcomeEventState"), "Completed");

  // Of the queue, and beside it.
  stored.Set("TovnikGlintraOnboardEvent", std::string("completed"));
  // This key isn't among those cleared for a new user, so it must outlast the message that resets
  // the one before it.
  stored.Set("TovnikMatchFirstFailEventState", std::string("Completed"));
  EXPECT_EQ(GetEventPref(EventPrefKeys::GlintraOnboard), EventState::Completed);
  The<MessageBroker>().Publish(AuthMessage{AuthMessageType::UserCreated});
  EXPECT_EQ(GetEventPref(EventPrefKeys::GlintraOnboard), EventState::Idle);
  EXPECT_EQ(GetEventPref(EventPrefKeys::Welcome), EventState::Idle);
  EXPECT_EQ(GetEventPref(EventPrefKeys::MatchFirstFail), EventState::Completed);

  // Loading a user is neither creating nor signing in, so the welcome stays `Idle` for the
  // newcomer.
  The<MessageBroker>().Publish(AuthMessage{AuthMessageType::UserLoaded});
  EXPECT_EQ(GetEventPref(EventPrefKeys::Welcome), EventState::Idle);
  The<MessageBroker>().Publish(AuthMessage{AuthMessageType::UserLoggedIn});
  EXPECT_EQ(GetEventPref(EventPrefKeys::Welcome), EventState::Completed);
}

TEST(TovnikMatchFirstFailEvent, TheFirstLossBringsOnePageOnADevice) {
  TestGame game;
  core::Localization::Init();
  auto eye = New<SceneObject>("Eye");
  eye->SetTag("MainCamera");
  eye->AddComponent<Camera>();
  The<World>().ActiveScene().Add(eye);
  // Gives the dialogue time to appear, and returns an empty text when there is none.
  auto page = [&]() -> std::string {
    game.Run(3);
    auto dialogue = The<World>().Find<ui::zorvik::InfoDialogueScreenUI>();
    return dialogue ? dialogue->CurrentPage()->Header->GetText() : "";
  };
  auto end = [](bool isWon) { The<minigames::match3earlier::GlobalCtx>().LevelEndedWithResult->Execute(isWon); };
  auto isBack = New<Property<bool>>(false);
  auto make = [&] { return AddTo(game, New<TovnikMatchFirstFailEvent>({.IsLoadedFromOtherMiniGame = isBack})); };

  auto event = make();
  end(true);
  EXPECT_EQ(page(), "");
  end(false);
  // The default of -1 tells a missing key from the 0 that is expected here.
  EXPECT_EQ(The<Preferences>().Int("MATCH_FIRST_FAIL_STATUS", -1), 0);
  EXPECT_TRUE(isBack->Value());
  EXPECT_EQ(page(), "It happens!");

  // With the key gone, a second event that reacted to a loss would show itself by writing it
  // again.
  The<Preferences>().Remove("MATCH_FIRST_FAIL_STATUS");
  event->Dispose();
  make();
  end(false);
  EXPECT_FALSE(The<Preferences>().Has("MATCH_FIRST_FAIL_STATUS"));
}

}  // namespace legacy
