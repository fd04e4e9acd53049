/*
 * Plays small scenes through a `TestGame` and compares where bodies end up, how fast they are and
 * what contacts and triggers report with numbers worked out by hand. The fixture makes an object
 * with a collider, and a body where one is wanted; a test then runs frames or seconds and looks at
 * the transforms and velocities. Most results have a tolerance, because a solver only comes near
 * them. Where the same outcome is the point, as for a heap that falls twice, they must be equal.
 */
#include "engine/physics/Physics.h"

#include "engine/collide/BandCollider.h"
#include "engine/collide/BoxCollider.h"
#include "engine/collide/CapsuleCollider.h"
#include "engine/collide/HullCollider.h"
#include "engine/collide/SphereCollider.h"
#include "engine/frame/Clock.h"
#include "engine/frame/FixedSteps.h"
#include "engine/frame/FrameLoop.h"
#include "engine/models/Model.h"
#include "engine/physics/Contacts.h"
#include "engine/physics/Joint.h"
#include "engine/physics/Trigger.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

// GoogleTest makes a new fixture for each test, so each one begins with a `TestGame` of its own.
class PhysicsTest : public testing::Test {
 protected:
  // The parent is set before the position, so the position counts in the world even for a part: a
  // table leg is given as 5 - 1.5 = 3.5, not as -1.5 from the table.
  template <class T>
  Ref<T> Make(Vec3 position, Transform* parent = nullptr) {
    auto object = New<SceneObject>();
    auto collider = object->AddComponent<T>();
    object->GetTransform().SetParent(parent);
    object->GetTransform().SetPosition(position);
    return collider;
  }

  Ref<BoxCollider> MakeBox(Vec3 position, Vec3 size) {
    auto box = Make<BoxCollider>(position);
    box->SetSize(size);
    return box;
  }

  // The collider is there before the body, which finds it on its own object.
  template <class T>
  Ref<Body> MakeBody(Vec3 position) {
    return Make<T>(position)->Owner().template AddComponent<Body>();
  }

  // Its surface is at 0.
  Ref<BoxCollider> MakeFloor() { return MakeBox({0, -5, 0}, {100, 10, 100}); }

  static Vec3 PlaceOf(const Ref<Body>& body) { return body->GetTransform().Position(); }

  // One frame per fixed step, for what has to be counted in steps and not in seconds.
  void RunSteps(int steps) {
    for (int i = 0; i < steps; ++i) _game.Frame(The<FixedSteps>().Length());
  }

  TestGame _game;
};

// Each shape falls onto the floor at 0, so its height at the end is the distance from the object's
// origin to its lowest point.
TEST_F(PhysicsTest, EachShapeComesToRestOnWhatItIs) {
  MakeFloor();
  auto ball = MakeBody<SphereCollider>({-10, 2, 0}), capsule = MakeBody<CapsuleCollider>({-5, 3, 0});
  // Otherwise it might tip over and lie lower than the 1 that is expected of it upright.
  capsule->TurnsAbout = Vec3(0);

  ModelData wedge;
  // The lowest corners are at y = 0, so the object's origin ends up on the floor itself and not in
  // the middle of the hull.
  for (Vec3 corner : {Vec3(-1, 0, -1), Vec3(1, 0, -1), Vec3(0, 1, 1), Vec3(1, 0, 1), Vec3(-1, 0, 1)})
    wedge.Mesh.Vertices.push_back({.Position = corner});
  auto hull = MakeBody<HullCollider>({0, 1, 0});
  hull->Owner().GetComponent<HullCollider>()->SetModel(New<Model>(wedge));

  // Two boxes and a band below one body: a table.
  auto table = MakeBody<BoxCollider>({5, 3, 0});
  table->Owner().GetComponent<BoxCollider>()->SetSize({4, 0.2f, 2});
  // The legs have no body of their own and so become parts of the table's.
  for (float side : {-1.5f, 1.5f})
    Make<BoxCollider>({5 + side, 2.4f, 0}, &table->GetTransform())->SetSize({0.2f, 1, 2});
  auto band = Make<BandCollider>({5, 3.1f, 0}, &table->GetTransform());
  band->SetPoints({{-1, 0}, {0, 1}, {1, 0}});

  _game.Run(3);

  EXPECT_NEAR(PlaceOf(ball).y, 0.5f, 0.02);
  EXPECT_NEAR(PlaceOf(capsule).y, 1, 0.02);
  EXPECT_NEAR(PlaceOf(hull).y, 0, 0.02);
  // The legs reach down to 2.4 - 0.5 = 1.9 while the middle of the top is at 3, so it stands 3 -
  // 1.9 = 1.1 above the floor.
  EXPECT_NEAR(PlaceOf(table).y, 1.1f, 0.02);
}

// The boxes begin exactly on top of each other, with middles at 0.5, 1.5 and so on up to 11.5.
// After ten seconds none may be 0.1 away from there, which needs enough iterations of the solver
// in `Space`.
TEST_F(PhysicsTest, AStackStands) {
  MakeFloor();
  std::vector<Ref<Body>> stack;
  for (int i = 0; i < 12; ++i) stack.push_back(MakeBody<BoxCollider>({0, 0.5f + float(i), 0}));

  _game.Run(10);

  for (int i = 0; i < 12; ++i)
    EXPECT_LT(glm::distance(PlaceOf(stack[size_t(i)]), Vec3(0, 0.5f + float(i), 0)), 0.1f) << i;
}

// With steps of 0.02 seconds the ball gets 400 * 0.02 = 8 units further in each, far more than the
// wall's 0.05. It would be past the wall without touching it if `Solid` didn't have Bullet watch
// its way.
TEST_F(PhysicsTest, AFastBallDoesNotPassAThinWall) {
  MakeBox({0, 0, 20}, {10, 10, 0.05f});
  auto ball = MakeBody<SphereCollider>({0, 0, 0});
  ball->SetVelocity({0, 0, 400});

  _game.Run(0.5f);

  EXPECT_LT(PlaceOf(ball).z, 20);
}

TEST_F(PhysicsTest, ForcesLastOneStepAndTraitsTellWhatTheyDo) {
  float step = The<FixedSteps>().Length();
  auto body = MakeBody<BoxCollider>({0, 0, 0});
  body->HasGravity = false;
  body->Mass = 2;
  body->AddForce({6, 0, 0});
  RunSteps(5);
  // A force of 6 on a mass of 2 accelerates by 3, for one of the five steps only. If it lasted,
  // this would be 15 * step.
  EXPECT_NEAR(body->Velocity().x, 3 * step, 1e-5);

  body->AddImpulse({2, 0, 0});
  // An impulse counts at once, without a step in between: 2 / 2 = 1 is added.
  EXPECT_NEAR(body->Velocity().x, 1 + 3 * step, 1e-5);

  body->Drag = 1;
  _game.Run(1);
  // A drag of 1 leaves 1 / e of the speed after a second, however long the steps are.
  EXPECT_NEAR(body->Velocity().x, (1 + 3 * step) / std::numbers::e, 0.01);

  body->AddTorque({0, 1000, 0});
  RunSteps(1);
  EXPECT_NEAR(body->Spin().y, 7, 0.01) << "no more than its cap";

  body->Drag = 0;
  body->MovesAlong = {1, 1, 0};
  body->TurnsAbout = {0, 0, 1};
  body->SetVelocity({0, 0, 3});
  body->SetSpin({2, 0, 0});
  // The torque is (0, 1, 1) x (10, 0, 10) = (10, 10, -10). Only its last part may turn the body,
  // so the spin about z becomes negative, while the spin about x and the speed along z are held at
  // 0.
  body->AddForceAt({10, 0, 10}, body->GetTransform().Position() + Vec3(0, 1, 1));
  RunSteps(1);
  EXPECT_GT(body->Velocity().x, 0);
  EXPECT_EQ(body->Velocity().z, 0);
  EXPECT_NEAR(body->Spin().x, 0, 1e-6);
  EXPECT_LT(body->Spin().z, 0);
}

// Tries a collider without a body next to a kinematic body, as both are moved only by their
// transforms and should push alike.
TEST_F(PhysicsTest, WhatIsMovedByItsTransformPushesAndCarries) {
  MakeFloor();
  auto plain = MakeBox({0, 0.5f, 0}, {1, 1, 1});
  auto kinematic = MakeBody<BoxCollider>({0, 0.5f, 10});
  kinematic->IsKinematic = true;
  auto first = MakeBody<BoxCollider>({1.1f, 0.5f, 0}), second = MakeBody<BoxCollider>({1.1f, 0.5f, 10});

  for (int i = 0; i < 60; ++i) {
    for (auto* place : {&plain->GetTransform(), &kinematic->GetTransform()})
      place->SetPosition(place->Position() + Vec3(0.05f, 0, 0));
    _game.Frame();
  }
  // 60 frames of 0.05 each make 3.
  EXPECT_NEAR(PlaceOf(kinematic).x, 3, 1e-4);
  // The pushed box can't be nearer than the two halves, 3 + 1 = 4, and may have slid a little
  // ahead.
  for (auto& pushed : {first, second}) EXPECT_NEAR(PlaceOf(pushed).x, 4.3f, 0.35f);

  // One that is put elsewhere at once pushes nobody on its way, and a free body takes its speed along.
  plain->GetTransform().SetPosition({20, 0.5f, 0});
  first->SetVelocity({0, 0, 1});
  // High above the floor, so that no friction takes away the speed it was given.
  first->GetTransform().SetPosition({-20, 5, 0});
  _game.Frame(0.1f);
  EXPECT_NEAR(PlaceOf(first).x, -20, 0.1);
  // At a speed of 1 it gets 0.1 far in this time. Less than half of that would mean that the new
  // place had cost it its speed.
  EXPECT_GT(PlaceOf(first).z, 0.05f);
}

// The body is let go, pushed and struck before any step has seen that it is free again. `Solid`
// has to keep the force until Bullet knows of the new traits.
TEST_F(PhysicsTest, WhatAHandHasHeldCanBeThrownInTheSameFrame) {
  auto held = MakeBody<BoxCollider>({0, 0, 0});
  held->HasGravity = false;
  held->MovesAlong = held->TurnsAbout = Vec3(0);
  _game.Run(0.5f);
  held->GetTransform().SetPosition({0, 2, 0});
  _game.Run(0.5f);
  EXPECT_EQ(PlaceOf(held), Vec3(0, 2, 0));

  held->MovesAlong = held->TurnsAbout = Vec3(1);
  // Divided by the length of the step, in which it makes a speed of 5 at a mass of 1.
  held->AddForce({5 / The<FixedSteps>().Length(), 0, 0});
  held->AddImpulse({0, 5, 0});
  _game.Run(1);
  EXPECT_LT(glm::distance(held->Velocity(), Vec3(5, 5, 0)), 0.01f);
}

TEST_F(PhysicsTest, BothHearOnceOfAContact) {
  auto floor = MakeFloor();
  auto ball = MakeBody<SphereCollider>({3, 5.5f, 0});
  std::vector<Contact> heardByFloor, heardByBall;
  auto listen = [&](SceneObject& object, auto& heard) {
    AddTo(_game, object.AddComponent<Contacts>()->Begun().Subscribe(
                     [&](const Contact& contact) { heard.push_back(contact); }));
  };
  listen(floor->Owner(), heardByFloor);
  listen(ball->Owner(), heardByBall);

  _game.Run(4);
  // The ball goes on touching for many steps, but only the beginning is told.
  ASSERT_EQ(heardByFloor.size(), 1);
  ASSERT_EQ(heardByBall.size(), 1);
  EXPECT_EQ(heardByFloor[0].Other, ball->Owner().GetComponent<SphereCollider>());
  EXPECT_EQ(heardByBall[0].Other, floor);
  EXPECT_LT(glm::distance(heardByBall[0].Point, Vec3(3, 0, 0)), 0.1f);
  // Its lowest point falls from 5 to 0, which gives sqrt(2 * 9.81 * 5), about 9.9. That is the
  // speed before the floor has stopped it.
  EXPECT_NEAR(heardByBall[0].Speed, std::sqrt(2 * 9.81f * 5), 0.3);

  // It goes up at 3 and is back after 2 * 3 / 9.81, about 0.6 seconds. It parted from the floor,
  // so this is a new contact.
  ball->SetVelocity({0, 3, 0});
  _game.Run(2);
  EXPECT_EQ(heardByBall.size(), 2);
}

TEST_F(PhysicsTest, BouncesAndSlidesAsTheBouncierAndTheSlippierOneWant) {
  MakeFloor();
  auto ball = MakeBody<SphereCollider>({0, 5.5f, 0});
  ball->Bounciness = 0.8f;
  _game.Run(1.1f);
  // It lands after about 1.01 seconds at 9.9 and leaves at 0.8 * 9.9, about 7.9. By now gravity
  // has taken a little of that, and about 7 is left.
  EXPECT_GT(ball->Velocity().y, 3);

  auto rough = MakeBody<BoxCollider>({0, 0.5f, 10}), slippery = MakeBody<BoxCollider>({0, 0.5f, 20});
  slippery->Friction = 0;
  for (auto& box : {rough, slippery}) box->SetVelocity({5, 0, 0});
  _game.Run(2);
  EXPECT_NEAR(rough->Velocity().x, 0, 1e-4);
  EXPECT_NEAR(slippery->Velocity().x, 5, 0.1);

  // Who sleeps notices that the floor has become slippery.
  slippery->SetVelocity({0, 0, 0});
  // Sideways it pulls with 3 / 9.81, about 0.31 of the weight. Friction holds the rough box, while
  // the slippery one gains nearly 3 in a second.
  The<Physics>().Gravity = {3, -9.81f, 0};
  _game.Run(1);
  EXPECT_NEAR(rough->Velocity().x, 0, 0.01);
  EXPECT_GT(slippery->Velocity().x, 2);
}

// Goes through the ways in and out of a trigger: being put there by the transform, falling
// through, being switched off and being destroyed. Another trigger is noticed as well.
TEST_F(PhysicsTest, ATriggerNoticesOnceWhateverMovesIntoIt) {
  auto place = MakeBox({0, 0, 0}, {2, 2, 2});
  auto trigger = place->Owner().AddComponent<Trigger>();
  std::vector<Ref<Collider>> entered, left;
  AddTo(_game, trigger->Entered().Subscribe([&](const Ref<Collider>& collider) { entered.push_back(collider); }));
  AddTo(_game, trigger->Left().Subscribe([&](const Ref<Collider>& collider) { left.push_back(collider); }));

  auto plain = MakeBox({5, 0, 0}, {1, 1, 1}), zone = MakeBox({-5, 0, 0}, {1, 1, 1});
  zone->Owner().AddComponent<Trigger>();
  auto ball = MakeBody<SphereCollider>({0, 10, 0});
  _game.Frame(0.1f);
  EXPECT_TRUE(entered.empty());

  // The place reaches from -1 to 1, so a box of size 1 whose middle is at 1 is half inside.
  plain->GetTransform().SetPosition({1, 0, 0});
  zone->GetTransform().SetPosition({-1, 0, 0});
  _game.Run(0.2f);
  EXPECT_EQ(entered, (std::vector<Ref<Collider>>{plain, zone}));

  // The ball touches the place after 8.5 units of its fall and is out again after 11.5, at about
  // 1.3 and 1.5 seconds. Both lie within this run.
  _game.Run(2);
  ASSERT_EQ(entered.size(), 3);
  EXPECT_LT(PlaceOf(ball).y, -5) << "a place is not solid";
  EXPECT_EQ(left, std::vector<Ref<Collider>>{entered[2]});

  plain->SetEnabled(false);
  zone->Owner().Destroy();
  _game.Run(0.1f);
  // The collider that was switched off is told of as having left, the destroyed one isn't. Neither
  // is inside any longer.
  EXPECT_EQ(left, (std::vector<Ref<Collider>>{entered[2], plain}));
  EXPECT_TRUE(trigger->Inside().empty());

  trigger->SetEnabled(false);
  auto landing = MakeBody<SphereCollider>({0, 2, 0});
  _game.Run(2);
  // The top of the box is at 1, and the ball's radius adds 0.5.
  EXPECT_NEAR(PlaceOf(landing).y, 1.5f, 0.02) << "solid again";
}

TEST_F(PhysicsTest, ShapesMayChangeWhileTheyAreLeantOn) {
  auto floor = MakeFloor();
  auto box = MakeBody<BoxCollider>({0, 0.5f, 0}), upper = MakeBody<SphereCollider>({0, 1.5f, 0});
  // Keeps the ball from rolling off the box.
  upper->TurnsAbout = Vec3(0);
  _game.Run(3);

  box->GetTransform().SetLocalScale({2, 2, 2});
  _game.Run(3);
  // Twice as large, its middle is 1 above the floor and not 0.5, so it had to be lifted out of it.
  EXPECT_NEAR(PlaceOf(box).y, 1, 0.03);

  box->Owner().Destroy();
  _game.Run(2);
  EXPECT_NEAR(PlaceOf(upper).y, 0.5f, 0.02) << "it noticed that its support is gone";

  floor->SetEnabled(false);
  _game.Run(1);
  EXPECT_LT(PlaceOf(upper).y, -2);
}

// Three kinds of joint, each between a kinematic body and a free one: a hinge that lets its wheel
// turn, a fixed joint that is carried along, and a spring that gives way.
TEST_F(PhysicsTest, JointsHoldUntilTheyLetGo) {
  auto car = MakeBody<BoxCollider>({0, 0, 0}), wheel = MakeBody<SphereCollider>({1, 0, 0});
  car->IsKinematic = true;
  auto hinge = wheel->Owner().AddComponent<HingeJoint>();
  hinge->Connect(car);
  wheel->AddTorque({0, 0, -100});

  auto hook = Make<BoxCollider>({10, 0, 0})->Owner().AddComponent<Body>(), load = MakeBody<BoxCollider>({10, -2, 0});
  hook->IsKinematic = true;
  auto fixed = hook->Owner().AddComponent<FixedJoint>();
  fixed->Connect(load);

  auto gum = MakeBody<BoxCollider>({20, 0, 0}), food = MakeBody<SphereCollider>({20, -0.5f, 0});
  gum->IsKinematic = true;
  auto spring = gum->Owner().AddComponent<SpringJoint>();
  spring->Strength = 50;
  spring->Damping = 5;
  spring->Connect(food);

  for (int i = 0; i < 60; ++i) {
    hook->GetTransform().SetPosition({10 + float(i) * 0.05f, 0, 0});
    _game.Frame();
  }
  _game.Run(3);
  EXPECT_LT(glm::distance(PlaceOf(wheel), Vec3(1, 0, 0)), 0.05f);
  EXPECT_LT(wheel->Spin().z, -1);
  // The last place of the hook is 10 + 59 * 0.05 = 12.95, and the load stays 2 below it.
  EXPECT_LT(glm::distance(PlaceOf(load), Vec3(12.95f, -2, 0)), 0.05f);
  // The spring is stretched until it carries the weight: 9.81 / 50, about 0.2. The damping has it
  // at rest by now.
  EXPECT_NEAR(PlaceOf(food).y, -0.5f - 9.81f / 50, 0.03);

  // Three ways for a joint to end: it is connected to nobody, the other body goes, or its own
  // object does.
  hinge->Connect({});
  load->Owner().Destroy();
  gum->Owner().Destroy();
  _game.Run(1);
  EXPECT_LT(PlaceOf(wheel).y, -2);
  EXPECT_LT(PlaceOf(food).y, -2);
}

// The three sides differ, so that free spinning would wobble. Turned by 90 degrees, the long side
// lies along the world's x axis, the only one it may turn about, and has to stay there for 2000
// steps.
TEST_F(PhysicsTest, AWheelNeverLeansHoweverLongItTurns) {
  auto wheel = MakeBody<BoxCollider>({0, 0, 0});
  wheel->Owner().GetComponent<BoxCollider>()->SetSize({0.3f, 0.1f, 1.6f});
  wheel->GetTransform().SetLocalAngles({0, 90, 0});
  wheel->TurnsAbout = {1, 0, 0};
  wheel->HasGravity = false;
  wheel->SpinDrag = 0;
  RunSteps(1);
  wheel->SetSpin({7, 0, 0});
  RunSteps(2000);
  EXPECT_NEAR(wheel->Spin().x, 7, 0.1f);
  EXPECT_GT(std::abs(wheel->GetTransform().Forward().x), 0.9999f);
}

TEST_F(PhysicsTest, IgnoredPairsPassThroughEachOther) {
  MakeFloor();
  auto shelf = MakeBox({0, 2, 0}, {10, 0.5f, 10});
  auto plain = MakeBody<BoxCollider>({0, 3, 0}), passing = MakeBody<BoxCollider>({3, 3, 0});
  // Of a body with several parts only the named one.
  Make<SphereCollider>({3, 3, 0}, &passing->GetTransform())->SetRadius(0.1f);
  _game.Run(1);
  EXPECT_GT(PlaceOf(passing).y, 2);

  // The box lies on the shelf already, so contacts that exist have to be dropped too. Its little
  // ball isn't named and still stops at 2.25 + 0.1 = 2.35.
  The<Physics>().Ignore(*passing->Owner().GetComponent<BoxCollider>(), *shelf);
  _game.Run(3);
  EXPECT_NEAR(PlaceOf(plain).y, 2.75f, 0.03);
  EXPECT_NEAR(PlaceOf(passing).y, 2.35f, 0.03) << "its little ball lies on the shelf";

  // A new start forgets what steps have left behind, but not which pairs are ignored.
  The<Physics>().StartAnew();
  _game.Run(1);
  EXPECT_NEAR(PlaceOf(passing).y, 2.35f, 0.03);
}

// Bullet compares the parts of two compounds by another route than those of a compound and a
// single shape, so this has a test of its own. The upper hoop must end as low as the lower one.
TEST_F(PhysicsTest, IgnoredPairsMayBothHaveManyParts) {
  MakeFloor();
  auto hoop = [this](float height) {
    auto body = MakeBody<BandCollider>({0, height, 0});
    body->Owner().GetComponent<BandCollider>()->SetPoints({{-1, 0}, {0, 0}, {1, 0}});
    return body;
  };
  auto lower = hoop(0.5f), upper = hoop(2);
  The<Physics>().Ignore(*lower->Owner().GetComponent<BandCollider>(), *upper->Owner().GetComponent<BandCollider>());
  _game.Run(2);
  EXPECT_NEAR(PlaceOf(upper).y, PlaceOf(lower).y, 0.02f);
}

// The boxes are shifted against each other so that they topple, where the smallest difference in
// order or rounding would grow. The places are therefore compared without a tolerance.
TEST_F(PhysicsTest, TheSameTouchesHaveTheSameOutcome) {
  MakeFloor();
  auto play = [&] {
    std::vector<Ref<Body>> heap;
    for (int i = 0; i < 30; ++i)
      heap.push_back(MakeBody<BoxCollider>({float(i % 3) * 0.3f, 1 + float(i) * 1.1f, float(i % 4) * 0.2f}));
    The<Physics>().StartAnew();
    _game.Run(2);
    heap[7]->AddImpulse({5, 3, 0});
    _game.Run(2);
    std::vector<Vec3> places;
    for (auto& body : heap) {
      places.push_back(PlaceOf(body));
      // The next round has to begin with nothing but the floor.
      body->Owner().Destroy();
    }
    return places;
  };
  auto first = play();
  // Something else happens in the meantime, and the next round begins at another moment of a step.
  auto other = MakeBody<SphereCollider>({0, 4, 0});
  _game.Run(0.77f);
  other->Owner().Destroy();
  _game.Frame(0.013f);

  EXPECT_EQ(play(), first);
}

TEST_F(PhysicsTest, StandsStillWhenSwitchedOffOrPaused) {
  auto body = MakeBody<BoxCollider>({0, 0, 0});
  The<Physics>().IsRunning = false;
  _game.Run(1);
  EXPECT_EQ(PlaceOf(body).y, 0);
  The<Physics>().IsRunning = true;
  _game.Run(0.5f);
  float speed = body->Velocity().y;
  EXPECT_LT(speed, -4);

  // Without time there are no steps, so the speed must stay exactly as it was.
  The<Clock>().SetTimeScale(0);
  _game.Run(1);
  EXPECT_EQ(body->Velocity().y, speed);
}

// At a speed of 10 and steps of 0.02, the frames add up to 0.05 seconds: two steps and half of a
// third. The body has reached 0.4. Halfway from the place before it is 0.2 + 0.1 = 0.3, and half a
// step ahead it is 0.4 + 0.1 = 0.5.
TEST_F(PhysicsTest, SmoothBodiesAreSeenBetweenTheSteps) {
  struct Case {
    Smoothing How;
    float Seen;
  };
  for (auto [how, seen] :
       {Case{Smoothing::None, 0.4f}, {Smoothing::Interpolate, 0.3f}, {Smoothing::Extrapolate, 0.5f}}) {
    auto body = MakeBody<BoxCollider>({0, 0, 0});
    body->HasGravity = false;
    body->Smoothing = how;
    body->SetVelocity({10, 0, 0});
    The<FixedSteps>().Restart();
    // A little longer than a step, so that rounding can't put the step off to the next frame.
    _game.Frame(0.0201f);
    _game.Frame(0.02f);
    float shown = 0;
    auto look = The<FrameLoop>().On(FramePhase::Update, [&] { shown = PlaceOf(body).x; });
    _game.Frame(0.0099f);
    look->Dispose();
    EXPECT_NEAR(shown, seen, 0.005) << int(how);
    // At once, as the next body begins at the same place and would be pushed away.
    body->Owner().DestroyNow();
  }
}

// A second has 1 / 0.005 = 200 steps, and the speed of a fall mustn't depend on their length.
TEST_F(PhysicsTest, StepsMayHaveAnotherLength) {
  int steps = 0;
  The<FrameLoop>().Always(FramePhase::FixedUpdate, [&] { ++steps; });
  The<FixedSteps>().SetLength(0.005f);
  auto body = MakeBody<BoxCollider>({0, 0, 0});
  _game.Run(1);
  EXPECT_NEAR(steps, 200, 1);
  EXPECT_NEAR(body->Velocity().y, -9.81f, 0.1);
}

}  // namespace

}  // namespace engine
