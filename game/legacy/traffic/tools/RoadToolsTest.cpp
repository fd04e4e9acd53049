/*
 * Tests the tools for roads one by one: the editing of splines, their conversion to lines of
 * points, branching paths of points, and traffic lights. Each part is made on an object of its own
 * in the scene and starts from its defaults, on which many of the expected numbers rest. Within a
 * test the steps build on each other, so their order matters.
 */
#include "engine/assets/ObjectReader.h"
#include "engine/collide/BoxCollider.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Layers.h"
#include "engine/test/TestGame.h"
#include "game/legacy/traffic/tools/Spline.h"
#include "game/legacy/traffic/tools/SplineCache.h"
#include "game/legacy/traffic/tools/VehicleTrafficLight.h"
#include "game/unused/legacy/PointPath.h"

namespace legacy {

using testing::ElementsAre;
using enum TrafficLightState;

namespace {

struct RoadToolsTest : testing::Test {
  template <class T>
  Ref<T> Make() {
    // The part is added first, so it is already there when the object enters the scene.
    auto object = New<SceneObject>("road");
    auto part = object->AddComponent<T>();
    PutIntoScene(object);
    return part;
  }
  static Vec3 PointOf(const Ref<Spline>& spline, int index) {
    return spline->GetControlPoint(index, Spline::Space::Self);
  }

  TestGame Game;
};

}  // namespace

TEST_F(RoadToolsTest, AChainOfCurvesIsBentByItsKnotsAndHandles) {
  auto spline = Make<Spline>();
  spline->AddCurve({10, 0, 6});
  // The default curve runs from x 1 to 4. With a second one behind it, half of the whole is the
  // knot between them, and values outside 0 to 1 stop at the ends.
  EXPECT_EQ(spline->GetPoint(0.5f), Vec3(4, 0, 0));
  EXPECT_EQ(spline->GetPoint(1.5f), Vec3(10, 0, 6));
  EXPECT_EQ(spline->GetPoint(-1), Vec3(1, 0, 0));

  spline->SetControlPoint(3, {4, 0, 2}, Spline::Space::Self);
  EXPECT_EQ(PointOf(spline, 2), Vec3(3, 0, 2)) << "the handles go along";
  spline->SetControlPoint(2, {4, 0, 0}, Spline::Space::Self);
  // The moved handle is now 2 below the knot. The other one turns to the opposite side but keeps
  // its own length of 1, so it lands at z 3; mirrored, it takes over the length of 2 and lands at
  // 4.
  EXPECT_EQ(PointOf(spline, 4), Vec3(4, 0, 3)) << "and stay on one line";
  spline->SetControlPointMode(3, BezierPointMode::Mirrored);
  EXPECT_EQ(PointOf(spline, 4), Vec3(4, 0, 4));

  spline->InsertPoint(1, {2, 0, 5});
  EXPECT_EQ(spline->CurveCount(), 3);
  // The new knot pushes the old one from index 3 to 6, and its removal brings it back.
  EXPECT_EQ(PointOf(spline, 3), Vec3(2, 0, 5));
  spline->RemovePoint(3);
  EXPECT_EQ(PointOf(spline, 3), Vec3(4, 0, 2));
  spline->RemovePoint(0);
  EXPECT_EQ(PointOf(spline, 0), Vec3(4, 0, 2));
  spline->RemovePoint(0);
  // The last curve stays, so this removal did nothing.
  EXPECT_EQ(spline->CurveCount(), 1);

  spline->AddCurve({0, 0, 0});
  spline->SetLoop(true);
  spline->SetControlPoint(0, {7, 0, 7}, Spline::Space::Self);
  // In a loop the first and last knots are one, so moving the first moves the end too.
  EXPECT_EQ(spline->GetPoint(1), Vec3(7, 0, 7));
}

TEST_F(RoadToolsTest, ARoadIsKeptAsALineOnTheGroundWithoutNeedlessPoints) {
  auto spline = Make<Spline>();
  auto cache = spline->Owner().AddComponent<SplineCache>();
  cache->CacheCurve();
  // A straight road needs no points besides its ends.
  EXPECT_THAT(cache->Points(), ElementsAre(Vec3(1, 0, 0), Vec3(4, 0, 0)));

  spline->SetControlPoint(1, {1, 0, 3}, Spline::Space::Self);
  cache->CacheCurve();
  EXPECT_GT(cache->Points().size(), 4u);
  EXPECT_LT(cache->Points().size(), 20u);

  // The road begins only after a while.
  auto ground = Make<BoxCollider>();
  ground->Owner().SetLayer(The<Layers>().Find("Road"));
  ground->GetTransform().SetPosition({3, -5, 0});
  // This spans x from 1.5 to 4.5, while the spline starts at 1. Its top is at -4, so with the
  // offset of 0.5 every point, even one before the edge, should be at -3.5.
  ground->SetSize({3, 2, 9});
  auto object = ObjectReader("road").ReadOne(
      Json::parse(R"({"legacy.Spline": {}, "legacy.SplineCache": {"Project": true, "ProjectResultOffset": 0.5}})"));
  PutIntoScene(object);
  cache = object->GetComponent<SplineCache>();
  cache->CacheCurve();
  for (Vec3 point : cache->Points()) EXPECT_FLOAT_EQ(point.y, -3.5f);
}

TEST_F(RoadToolsTest, PathsOfPointsBranch) {
  auto a = Make<PointPath>(), b = Make<PointPath>(), c = Make<PointPath>();
  a->Points = {{0, 0, 0}, {4, 0, 0}, {4, 0, 2}};
  a->Branches = {b, c};
  b->Branches = {c};
  EXPECT_FLOAT_EQ(a->Length(), 6);
  // Four along the first piece and one along the second.
  EXPECT_EQ(a->GetPosition(5), Vec3(4, 0, 1));
  EXPECT_EQ(a->GetPosition(-1), Vec3(0, 0, 0));
  EXPECT_EQ(a->GetPosition(9), Vec3(4, 0, 2));
  EXPECT_EQ(a->GetEndDirection(), Vec3(0, 0, 1));
  // Takes the direct branch, not the detour over b.
  EXPECT_EQ(a->PathFind(c), (PointPath::Route{a, c}));
  EXPECT_TRUE(c->PathFind(a).empty());
  // Both branches lead to c, where nothing goes on, so any draw ends there.
  EXPECT_EQ(a->GetRandomRoute().back(), c);
  c->Branches = {a};
  EXPECT_GT(a->GetRandomRoute().size(), 50u) << "a circle ends some time";
}

TEST_F(RoadToolsTest, ALightGoesThroughItsColoursUntilASwitcherHasIt) {
  auto light = Make<VehicleTrafficLight>(), other = Make<VehicleTrafficLight>();
  std::vector<TrafficLightState> states;
  for (float seconds : {4.9f, 0.2f, 1.0f, 5.0f, 1.0f}) {
    Game.Run(seconds);
    states.push_back(light->State());
  }
  // The looks are at 4.9, 5.1, 6.1, 11.1 and 12.1 seconds in all; the first is just before the end
  // of red and the second just after it.
  EXPECT_THAT(states, ElementsAre(Red, YellowToGreen, Green, YellowToRed, Red));

  auto junction = New<SceneObject>("junction");
  auto switcher = junction->AddComponent<VehicleCrossLightSwitcher>();
  switcher->TrafficLights = {light, other};
  switcher->GreenTime = 3;
  PutIntoScene(junction);
  // The switcher takes over as soon as it is in the scene, and the first light is green without a
  // wait.
  EXPECT_EQ(light->State(), Green);
  Game.Run(3.1f);
  EXPECT_EQ(light->State(), Red);
  EXPECT_EQ(other->State(), Green);
}

}  // namespace legacy
