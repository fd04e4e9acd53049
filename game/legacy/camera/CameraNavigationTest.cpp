/*
 * These tests drag, pinch, turn the wheel and double-tap on a simulated screen, then compare where
 * the camera looks and from how far. Many pick a point of the ground first and check that it is
 * still under the finger or the mouse afterwards. A pull leaves its finger down, so what the
 * bounds draw back shows only after a release and some seconds of running.
 */
#include "game/legacy/camera/CameraNavigation.h"

#include "engine/input/Input.h"
#include "game/legacy/camera/test/MapCamera.h"

namespace legacy {

namespace {

constexpr Vec2 Middle{187, 406};

struct MapNavigationTest : testing::Test {
  // How far the ground goes on in so many seconds.
  float Way(float seconds) {
    // This is the straight distance between start and end, so it tells a glide from standing still
    // but not its path.
    Vec3 from = Map.Focus();
    Game.Run(seconds);
    return glm::distance(from, Map.Focus());
  }
  void TapTwice(Vec2 point) {
    Game.Tap(point);
    Game.Tap(point);
    Game.Run(0.5f);
  }

  TestGame Game;
  MapCamera Map{Game};
};

}  // namespace

TEST_F(MapNavigationTest, TheGroundSticksToAFingerAndGlidesOnUntilTheNextTouch) {
  Vec3 held = Map.GroundAt({100, 300});
  Map.Pull({100, 300}, {280, 500}, 20);
  EXPECT_LT(glm::distance(held, Map.GroundAt({280, 500})), 0.5f);
  Game.Release();
  float first = Way(0.1f), second = Way(0.1f);
  // Two equal spans show the glide slowing down, and the second must still cover some ground, or
  // the tap below would have nothing to stop.
  EXPECT_GT(first, second);
  EXPECT_GT(second, 1);
  Game.Tap(Middle);
  EXPECT_LT(Way(0.5f), 0.01f) << "a tap stops it, however short";
}

TEST_F(MapNavigationTest, TheEdgeHoldsBackRunsAgainstTheFingerAndDrawsBack) {
  // The radius is 10 at either end of the zoom, so the result doesn't depend on the distance. A
  // pull across almost the whole screen gets past 25, and after the release the focus returns to
  // 10.
  Map.Bounds->Set({{0, 0}, 10, 10});
  auto pull = [this] { Map.Pull({187, 20}, {187, 800}, 60); };
  pull();
  float reached = glm::length(Map.Focus());
  EXPECT_GT(reached, 25);
  EXPECT_LT(reached, 40) << "the resistance ends at the outer radius";
  Game.Release();
  Game.Run(2);
  EXPECT_NEAR(glm::length(Map.Focus()), 10, 0.3f);

  // The camera is put 50 farther out in the direction it already went. The same pull outwards must
  // now end nearer to the middle than it began.
  Map.Control->SetPosition(Map.Eye->GetTransform().Position() + glm::normalize(Map.Focus()) * 50.0f);
  reached = glm::length(Map.Focus());
  pull();
  EXPECT_LT(glm::length(Map.Focus()), reached) << "so nobody gets lost out there";
}

TEST_F(MapNavigationTest, TheMapGrowsWithTheRegions) {
  EXPECT_EQ(Map.Bounds->Value(), (CameraDragBoundsSettings{{5, 5}, 120, 87}));
  Map.OpenedRegions->Set({"CENTER", "WEST2"});
  EXPECT_EQ(Map.Bounds->Value(), (CameraDragBoundsSettings{{40, 15}, 120, 110}));
  // Each list yields a circle of its own. This one leaves out the centre, and nothing of the
  // previous circle remains.
  Map.OpenedRegions->Set({"WEST2", "SOUTH2", "EAST2"});
  EXPECT_EQ(Map.Bounds->Value(), (CameraDragBoundsSettings{{0, 26}, 155, 145}));
}

TEST_F(MapNavigationTest, TwoFingersZoomAndNothingJumpsWhenOneComesOrGoes) {
  Map.Pull({187, 250}, {187, 300}, 5);
  Vec3 before = Map.Focus();
  // The second finger moves the held point from 300 to the middle, at 400. The focus must stay,
  // because the drag begins anew from there.
  Game.Press({187, 500}, 1);
  Game.Frame();
  EXPECT_LT(glm::distance(before, Map.Focus()), 0.01f);
  Vec3 between = Map.GroundAt({187, 400});
  // The last step is 790, which puts the middle of the fingers at (300 + 790) / 2 = 545, where the
  // same ground is looked for.
  for (float y = 510; y < 800; y += 10) Game.Move({187, y}, 1);
  EXPECT_LT(Map.Distance(), 200) << "closer than it may stay";
  EXPECT_GT(Map.Distance(), 160);
  EXPECT_LT(glm::distance(between, Map.GroundAt({187, 545})), 4) << "the ground stays between them";

  before = Map.Focus();
  // One finger remains and becomes the held point. Only the second release lets the distance
  // return to 200.
  Game.Release(0);
  EXPECT_LT(glm::distance(before, Map.Focus()), 0.01f);
  Game.Release(1);
  Game.Run(2);
  EXPECT_NEAR(Map.Distance(), 200, 0.5f);
}

TEST_F(MapNavigationTest, TheWheelZoomsAroundTheMouseAndFarAwayItHazes) {
  Game.Move({60, 700});
  Vec3 pointed = Map.GroundAt({60, 700});
  The<Input>().Turn({0, 2});
  Game.Run(1);
  EXPECT_NEAR(Map.Distance(), 302, 5);
  EXPECT_LT(glm::distance(pointed, Map.GroundAt({60, 700})), 1.5f);
  EXPECT_FALSE(Map.IsInteracting->Value());

  auto haze = [this] { return Map.Eye->Haze.Start / Map.Distance(); };
  float near = haze();
  auto turnBack = [this] {
    // Twenty turns in quick succession push the distance past 620 before it can be drawn back.
    for (int i = 0; i < 20; ++i) {
      The<Input>().Turn({0, -1});
      Game.Run(0.05f);
    }
  };
  turnBack();
  EXPECT_GT(Map.Distance(), 620);
  EXPECT_LT(haze(), near);
  Game.Run(3);
  EXPECT_NEAR(Map.Distance(), 620, 0.5f);
  Vec3 focus = Map.Focus();
  // The zoom is already at its limit, so these turns should change nothing lasting. The focus
  // would creep if the camera returned by another way than it went out.
  turnBack();
  Game.Run(3);
  EXPECT_LT(glm::distance(focus, Map.Focus()), 2) << "there is no farther away";
}

TEST_F(MapNavigationTest, ADoubleTapGoesCloserToItsPointButNeverTooClose) {
  Game.Tap(Middle);
  Game.Run(0.5f);
  EXPECT_NEAR(Map.Distance(), 400, 0.1f) << "one tap is none";
  // The taps are as quick as those of a double tap but 50 pixels apart, so no two of them make a
  // pair.
  for (float x : {100, 150, 200}) Game.Tap({x, 500});
  Game.Run(0.5f);
  EXPECT_NEAR(Map.Distance(), 400, 0.1f) << "neither are taps on several things";
  TapTwice(Middle);
  EXPECT_NEAR(Map.Distance(), 220, 1);
  Vec3 tapped = Map.GroundAt({100, 500});
  float before = glm::distance(tapped, Map.Focus());
  TapTwice({100, 500});
  // A second full share would bring the camera too close, so it stops near the limit, over the
  // tapped side.
  EXPECT_NEAR(Map.Distance(), 205, 6);
  EXPECT_LT(glm::distance(tapped, Map.Focus()), before);
  Vec3 focus = Map.Focus();
  TapTwice({300, 500});
  EXPECT_LT(glm::distance(focus, Map.Focus()), 0.5f) << "it is as close as it gets";
}

TEST_F(MapNavigationTest, NothingIsClippedAtAnyDistance) {
  constexpr float Tower = 30, SeaBed = -5;
  for (float distance : {160.0f, 400.0f, 720.0f, 2200.0f}) {
    Map.Control->SetPosition(Map.Focus() - Map.Eye->GetTransform().Forward() * distance);
    auto depthAt = [this](float y, float height) {
      // `Forward().y` is negative, so height shortens the depth and a sea bed lengthens it. At
      // -0.75, a tower of 30 comes 40 nearer.
      return Map.Eye->DepthOf(Map.GroundAt({0, y})) + height / Map.Eye->GetTransform().Forward().y;
    };
    // The bottom edge of the screen shows the nearest ground and the top edge, at 812, the
    // farthest. Each is tested with the height that strains its plane the most.
    EXPECT_LT(Map.Eye->NearClip, depthAt(0, Tower)) << distance;
    EXPECT_GT(Map.Eye->FarClip, depthAt(812, SeaBed)) << distance;
  }
}

}  // namespace legacy
