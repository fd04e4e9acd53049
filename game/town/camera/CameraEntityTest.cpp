/*
 * Drives the designed camera with simulated fingers, mouse and keys and judges it by what is seen
 * on the ground. Most checks compare Focus, the ground in the middle of the screen, and Distance,
 * from the eye to that point, before and after some time has run. The expected numbers start from
 * a camera at distance 220 over the origin, and depend on the loaded config and on the size of the
 * test's screen.
 */
#include "game/town/camera/CameraEntity.h"

#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"
#include "game/town/camera/CameraExtensions.h"

namespace town {

namespace {

// The camera as it is designed, over a town of 200 by 200.
struct TownCameraTest : testing::Test {
  TownCameraTest() {
    auto actions = AddTo(Game, New<Tovnik2InputActions>());
    actions->Enable();
    Control =
        AddTo(Game, New<CameraEntity>({Eye, Config, AddTo(Game, New<MultiTouchInput>(nullptr)),
                                       AddTo(Game, New<KeyboardInput>(actions)), Area, IsMapRendering, IsEditing}));
    Game.Frame();
  }

  Vec3 GroundAt(Vec2 point) const { return CameraExtensions::GroundAt(*Eye, point); }
  Vec3 Focus() const { return GroundAt(Vec2(The<Screen>().Size()) / 2.0f); }
  float Distance() const { return glm::distance(Eye->GetTransform().Position(), Focus()); }
  // How many pixels a place is away from a point of the screen.
  float Slip(Vec3 place, Vec2 point) const { return glm::distance(Vec2(Eye->WorldToScreen(place)), point); }

  // Leaves the finger down, so the caller has to release it. Counting from 1 makes the first move
  // a real step and lands the last exactly on the target.
  void Pull(Vec2 from, Vec2 to, int frames) {
    Game.Press(from);
    for (int frame = 1; frame <= frames; ++frame) Game.Move(glm::mix(from, to, float(frame) / float(frames)));
  }
  void Wheel(float notches, float seconds) {
    The<Input>().Turn({0, notches});
    Game.Run(seconds);
  }

  TestGame Game;
  Ref<CameraConfig> Config = The<Assets>().Load<CameraConfig>("config/town/CameraConfig");
  // Relies on the order in the asset: the usual preset comes first and the one for editing
  // districts second. Config is declared above because members are initialised in the order of
  // declaration.
  const ZoomBoundsConfig& Zoom = Config->Presets[0]->ZoomBoundsConfig;
  Ref<Camera> Eye = Instantiate(Config->CameraTemplate);
  Ref<Property<Rect>> Area = New<Property<Rect>>(Rect{{-100, -100}, {200, 200}});
  Ref<Property<bool>> IsMapRendering = New<Property<bool>>(true), IsEditing = New<Property<bool>>(false);
  Ref<CameraEntity> Control;
};

}  // namespace

TEST_F(TownCameraTest, TheGroundSticksToTheFingerAllOverTheScreen) {
  // About 3.6 pixels in all, which is too short to count as a drag.
  Pull({100, 100}, {103, 102}, 2);
  Game.Release();
  Game.Run(0.2f);
  EXPECT_LT(glm::length(Focus()), 0.01f) << "a tap moves nothing";

  Vec3 held = GroundAt({20, 30});
  Pull({20, 30}, {350, 790}, 20);
  EXPECT_LT(Slip(held, {350, 790}), 0.5f);
  // A frame without movement before the release: a glide depends on the step in the drag's last
  // frame, which is now zero.
  Game.Frame();
  Game.Release();
  Game.Run(0.5f);
  EXPECT_LT(Slip(held, {350, 790}), 0.5f) << "a finger that has come to rest leaves no glide";
}

TEST_F(TownCameraTest, AFlingGlidesOnEverSlowerUntilAFingerStopsIt) {
  // 15 pixels a frame, released with no frame of rest, so the speed of the last step carries on.
  Pull({300, 400}, {150, 400}, 10);
  Game.Release();
  auto way = [this] {
    Vec3 from = Focus();
    Game.Run(0.1f);
    return glm::distance(from, Focus());
  };
  float first = way(), second = way();
  EXPECT_GT(first, second);
  EXPECT_GT(second, 1);
  Game.Tap({187, 400});
  EXPECT_LT(way(), 0.001f);
}

TEST_F(TownCameraTest, TheEdgeResistsAndSpringsBack) {
  Area->Set({{-2, -2}, {4, 4}});
  // How far the focus lies outside the square from -2 to 2. A focus at x 5 and z 1 gives (3, 0)
  // and so 3; inside it is 0.
  auto beyond = [this] { return glm::length(glm::max(glm::abs(Vec2(Focus().x, Focus().z)) - 2.0f, 0.0f)); };
  Pull({187, 20}, {187, 800}, 40);
  EXPECT_GT(beyond(), 5);
  EXPECT_LT(beyond(), Config->Presets[0]->DragBoundsConfig.Padding);
  Game.Release();
  Game.Run(1);
  EXPECT_LT(beyond(), 0.05f);
}

TEST_F(TownCameraTest, TwoFingersZoomWithoutAJumpWhenOneComesOrGoes) {
  Pull({187, 250}, {187, 300}, 5);
  Vec3 before = Focus();
  // The middle between the fingers leaps from y 300 to y 400 here, yet the focus must not move.
  Game.Press({187, 500}, 1);
  Game.Frame();
  EXPECT_EQ(Focus(), before);
  Game.Move({187, 520}, 1);
  EXPECT_NEAR(Distance(), 220 - 21.9f, 0.1f);

  // Spreads the fingers from 220 to 500 pixels apart, which pushes the distance below MinDist into
  // the near padding. It may stay there while a finger is down, and springs back after the last
  // release.
  for (float y = 530; y < 810; y += 10) Game.Move({187, y}, 1);
  EXPECT_LT(Distance(), Zoom.MinDist);
  EXPECT_GE(Distance(), Zoom.OuterMin());
  before = Focus();
  Game.Release(1);
  Game.Frame();
  EXPECT_LT(glm::distance(Focus(), before), 0.01f);
  Game.Release(0);
  Game.Run(1);
  EXPECT_NEAR(Distance(), Zoom.MinDist, 0.1f);
}

TEST_F(TownCameraTest, TheWheelZoomsAroundTheMouseAndTheKeysAroundTheMiddle) {
  Game.Move({60, 700});
  Vec3 pointed = GroundAt({60, 700});
  Wheel(2, 1);
  // From 220 to 167 is a division by about 1.32 for two notches, so by about 1.15 for each. Two
  // notches back multiply by the same and restore 220.
  EXPECT_NEAR(Distance(), 167, 1);
  EXPECT_LT(Slip(pointed, {60, 700}), 0.5f);
  Wheel(-2, 1);
  EXPECT_NEAR(Distance(), 220, 0.2f);

  The<Input>().SetDown(Key::Q, true);
  Game.Run(3);
  EXPECT_NEAR(Control->GetCameraTransform()->NormDistance()->Value(), 1, 0.01f);
  The<Input>().SetDown(Key::Q, false);
  Game.Run(2);
  EXPECT_NEAR(Distance(), Zoom.MaxDist, 0.1f);
  // The mouse still rests at (60, 700), so a focus near the origin shows that the keys don't zoom
  // around it.
  EXPECT_LT(glm::length(Focus()), 0.1f);

  IsEditing->Set(true);
  Game.Run(3);
  // The distance left by the keys lies below the second preset's range, so the spring lifts it to
  // that preset's MinDist.
  EXPECT_NEAR(Distance(), Config->Presets[1]->ZoomBoundsConfig.MinDist, 0.5f);
}

TEST_F(TownCameraTest, NothingIsClippedInAWindowOfAnyShape) {
  constexpr float Tower = 30, RiverBed = -5;
  for (IntVec2 size : {IntVec2(375, 812), IntVec2(5120, 720)}) {
    The<Screen>().SetSize(size);
    for (float distance : {95.0f, 430.0f, 1180.0f}) {
      Control->SetDistance(distance);
      Vec3 forward = Eye->GetTransform().Forward();
      // Depth of the ground seen in a row of the screen, shifted for something of the given
      // height. The camera looks down, so forward.y is negative: at -0.8 the tower of 30 takes
      // 37.5 off the depth, and the river bed at -5 adds 6.25.
      auto depthAt = [&](float y, float height) { return Eye->DepthOf(GroundAt({0, y})) + height / forward.y; };
      EXPECT_LT(Eye->NearClip, depthAt(0, Tower)) << size.x << " " << distance;
      EXPECT_GT(Eye->FarClip, depthAt(float(size.y), RiverBed)) << size.x << " " << distance;
    }
  }
  IsMapRendering->Set(false);
  EXPECT_EQ(Eye->CullingMask, LayerMask::Of({"UI"}));
}

TEST_F(TownCameraTest, AFlightIgnoresFingersAndEndsAlsoWhenItIsOvertaken) {
  std::vector<bool> ends;
  // Everything comes in as parameters, because a coroutine keeps copies of those, whereas a
  // lambda's captures live only as long as the lambda itself.
  auto fly = [](Ref<ICameraControl> control, CameraFlight flight, std::vector<bool>* ends) -> Task<> {
    ends->push_back(co_await control->Fly(flight));
  };
  fly(Control, {{50, 0, 0}, 300, 1}, &ends);
  Game.Run(0.5f);
  EXPECT_NEAR(Focus().x, 25, 2);
  // Starts halfway through the first flight, which thereby ends with false. The drag that follows
  // must not divert the second one.
  fly(Control, {{0, 0, 40}, 150, 1}, &ends);
  Pull({100, 100}, {300, 300}, 10);
  Game.Release();
  Game.Run(1);
  EXPECT_THAT(ends, testing::ElementsAre(false, true));
  EXPECT_LT(glm::distance(Focus(), Vec3(0, 0, 40)), 0.01f);
  Wheel(-1, 1);
  EXPECT_GT(Distance(), 160) << "the player has it back";

  // Without a duration the flight is over before any frame has run. As it doesn't hand control
  // back, the wheel then does nothing.
  fly(Control, {.Position = {5, 0, 5}, .Distance = 200, .ThenNavigate = false}, &ends);
  EXPECT_EQ(ends.size(), 3u);
  Wheel(-1, 1);
  EXPECT_NEAR(Distance(), 200, 0.01f);
}

TEST_F(TownCameraTest, ATouchMayCutATweenShort) {
  int completions = 0;
  Control->SetTweenControl({.DistanceTween = CameraTween<float>{320, Ease::Linear, 1},
                            .CompleteByTouch = true,
                            .OnComplete = [&] { ++completions; }});
  Game.Run(0.5f);
  Game.Press({100, 100});
  Game.Run(1);
  EXPECT_EQ(completions, 1);
  // Half of the way from 220 to 320: the touch ends the tween where it is instead of jumping to
  // its goal.
  EXPECT_NEAR(Distance(), 270, 2);
}

TEST_F(TownCameraTest, AChaseEndsInEachOfItsWays) {
  EXPECT_THROW(Control->SetFollowControl({}), NullReference);
  auto car = New<SceneObject>("Car");
  PutIntoScene(car);
  struct Case {
    FollowControlConfig Config;
    std::function<void()> Happens;
  };
  // One case for each ending: time, a touch, a target beyond the camera's rectangle, and a target
  // that is switched off. The first has run 1.5 of its 2 seconds when the loop checks that nothing
  // has ended yet.
  for (auto& [config, happens] : std::vector<Case>{
           {{.Duration = 2}, [&] { Game.Run(1); }},
           {{.CompleteByTouch = true}, [&] { Game.Tap({9, 9}); }},
           {{.CompleteByDragBounds = true}, [&] { car->GetTransform().SetPosition({900, 0, 0}); }},
           {{}, [&] { car->SetActive(false); }},
       }) {
    int completions = 0;
    car->GetTransform().SetPosition({30, 9, -20});
    config.Target = &car->GetTransform();
    // Nearer than the bounds allow, so the chase has to stop at MinDist.
    config.Distance = 50;
    config.Speed = 8;
    config.LimitByZoomBounds = true;
    config.OnComplete = [&] { ++completions; };
    Control->SetFollowControl(config);
    Game.Run(1.5f);
    EXPECT_LT(glm::distance(Focus(), Vec3(30, 0, -20)), 0.1f);
    EXPECT_NEAR(Distance(), Zoom.MinDist, 0.01f);
    EXPECT_EQ(completions, 0);
    happens();
    Game.Run(0.2f);
    EXPECT_EQ(completions, 1);
    // The car that leaps to x 900 must not drag the view past the rectangle's edge at 100.
    EXPECT_LE(Focus().x, 100.01f);
  }
}

}  // namespace town
