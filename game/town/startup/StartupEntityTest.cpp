/*
 * Tells what the entity does as a list of words, `Story`, into which the camera, the commands and
 * the callbacks all write. A test therefore checks the order between them as well as the calls
 * themselves. Frames are run by `After`, while the end of the flight is called by hand through
 * `Flight`.
 */
#include "game/town/startup/StartupEntity.h"

#include "engine/test/TestGame.h"
#include "game/town/camera/ICameraControl.h"
#include "game/town/ui/routing/RouteState.h"

namespace town {

namespace {

using testing::ElementsAre;

// `Fly` isn't overridden here: the flight arrives through `SetTweenControl`, whose config is kept
// so that a test can complete or interrupt it.
struct ToldCamera final : Object, ICameraControl {
  explicit ToldCamera(std::vector<std::string>& story) : Story(story) {}

  void SetNoControl() override { Story.push_back("still"); }
  void SetNavigationControl() override { Story.push_back("free"); }
  void SetFollowControl(FollowControlConfig) override {}
  void SetDistance(float distance) override { Story.push_back(fmt::format("at {}", distance)); }
  void SetTweenControl(TweenControlConfig config) override {
    Story.push_back(fmt::format("to {}", config.DistanceTween->Target));
    Flight = std::move(config);
  }

  std::vector<std::string>& Story;
  TweenControlConfig Flight;
};

struct Startup : testing::Test {
  Ref<StartupEntity> Make(std::vector<RouteState> screens = {}) {
    auto hideUi = New<Command<>>();
    auto setLocked = New<Command<bool>>();
    AddTo(Game, hideUi->Subscribe([this] { Story.push_back("hide"); }));
    AddTo(Game, setLocked->Subscribe([this](bool isLocked) { Story.push_back(isLocked ? "lock" : "unlock"); }));
    auto startup =
        AddTo(Game, New<StartupEntity>({
                        .Config = {.StartDelayFrames = 3},
                        .CameraControl = Camera,
                        .HideUi = hideUi,
                        .SetInputLocked = setLocked,
                        .TovnikStartZoomConfig = {.ZoomDurationSec = 1800, .StartDistance = 300, .EndDistance = 200},
                        .HandleStartupComplete = [this] { Story.push_back("shown"); },
                        .RouteUi = [this](auto& states) { Story.push_back(states.back().Widgets.at(0)); },
                        .InitialUiState = std::make_shared<std::vector<RouteState>>(screens),
                    }));
    // As the queue does.
    AddTo(Game, startup->Complete().Subscribe([this, startup] {
      Story.push_back("complete");
      // Disposing right at completion checks that "shown" is still told afterwards.
      startup->Dispose();
    }));
    return startup;
  }

  std::vector<std::string> After(int frames) {
    for (int i = 0; i < frames; ++i) Game.Frame();
    // Leaves an empty list behind, so each call returns only what is new. `After(0)` runs no frame
    // and returns what has happened at once.
    return std::exchange(Story, {});
  }

  // Declared first and so destroyed last, because the camera and the handlers keep referring to
  // it.
  std::vector<std::string> Story;
  TestGame Game;
  Ref<ToldCamera> Camera = New<ToldCamera>(Story);
};

}  // namespace

TEST_F(Startup, LocksAllUntilTheCameraHasLanded) {
  Make()->Run();
  // The delay is 3 frames, so after 2 of them only the constructor's words are there.
  EXPECT_THAT(After(2), ElementsAre("lock", "hide", "still", "at 300"));
  EXPECT_THAT(After(2), ElementsAre("to 200"));
  // The config asks for 1800 seconds, which the entity cuts to 5.
  EXPECT_LE(Camera->Flight.DistanceTween->Duration, 5) << "as long as anybody likes to wait";
  Camera->Flight.OnComplete();
  EXPECT_THAT(After(0), ElementsAre("free", "unlock", "complete", "shown"));
}

TEST_F(Startup, OpensTheTownAlsoWhenTheFlightIsOvertaken) {
  Make()->Run();
  After(4);
  Camera->Flight.OnInterrupted();
  // There is no "free" this time: an interrupted flight doesn't give the player the camera, yet
  // the input is unlocked.
  EXPECT_THAT(After(2), ElementsAre("unlock", "complete", "shown"));
}

TEST_F(Startup, RestoresScreensInsteadOfFlying) {
  Make({{.Widgets = {"Hud"}}, {.Widgets = {"Games"}}})->Run();
  // `RouteUi` tells the last state, hence "Games" and not "Hud". Neither a lock nor a camera word
  // appears, and "shown" belongs to the glide alone.
  EXPECT_THAT(After(5), ElementsAre("Games", "complete"));
}

TEST_F(Startup, FliesWhenScreensCannotBeRestoredAndGivesBackNoLockOfOthers) {
  // `Widgets.at(0)` throws `std::out_of_range` for the empty state, which the entity logs before
  // it glides.
  Game.ExpectError("range");
  Make({RouteState::Empty()})->Run();
  EXPECT_THAT(After(4), ElementsAre("to 200"));
  Camera->Flight.OnComplete();
  // No "unlock" is told, since the constructor saw a state to restore and took no lock.
  EXPECT_THAT(After(0), ElementsAre("free", "complete", "shown"));
}

}  // namespace town
