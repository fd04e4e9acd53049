/*
 * Checks the collider questions against distances worked out by hand, and against asking each
 * collider in turn. The fixture runs a game, puts objects with one collider each into the active
 * scene, and mostly shoots rays along z from z = -100. A front at z = -1 is therefore met at 99.
 * Several tests move or reshape things between two questions, which also tests that the tree keeps
 * up.
 */
#include "engine/collide/Colliders.h"

#include "engine/collide/BoxCollider.h"
#include "engine/collide/MeshCollider.h"
#include "engine/collide/SphereCollider.h"
#include "engine/draw/Mesh.h"
#include "engine/random/Random.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/Allocations.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

struct CollidersTest : testing::Test {
  template <class T>
  Ref<T> Make(Vec3 position) {
    auto object = New<SceneObject>();
    auto collider = object->AddComponent<T>();
    object->GetTransform().SetPosition(position);
    The<World>().ActiveScene().Add(object);
    return collider;
  }

  // How far a ray from far in front gets at this place; -1 when it meets nothing.
  float Depth(float x, float y) {
    auto hit = Space.Cast({.Origin = {x, y, -100}});
    return hit ? hit->Distance : -1;
  }

  static Ref<Mesh> Triangle(Vec3 a, Vec3 b, Vec3 c) {
    return New<Mesh>(Geometry{.Vertices = {{.Position = a}, {.Position = b}, {.Position = c}}, .Indices = {0, 1, 2}});
  }

  TestGame Game;
  Colliders& Space = The<Colliders>();
};

}  // namespace

TEST_F(CollidersTest, ARayMeetsTheSurfaceOfEachShapeWhereverItIsAndHoweverItIsTurned) {
  auto box = Make<BoxCollider>({0, 0, 0});
  box->SetSize({2, 2, 2});
  EXPECT_FLOAT_EQ(Depth(0.9f, 0.9f), 99);
  EXPECT_FLOAT_EQ(Depth(1.1f, 0), -1);
  box->GetTransform().SetLocalAngles({0, 45, 0});
  // The turned box points an edge at the ray, which lies the square root of 2 before its middle.
  EXPECT_NEAR(Depth(0, 0), 100 - std::sqrt(2), 1e-4);
  box->GetTransform().SetLocalScale({3, 1, 1});
  // The ray meets the end of the long axis, where x - z is 3 times the square root of 2, about
  // 4.243. At x = 2 that is z = -2.243, so the depth is 97.757.
  EXPECT_NEAR(Depth(2, 0), 102 - 3 * std::sqrt(2), 1e-4);

  auto sphere = Make<SphereCollider>({10, 0, 0});
  sphere->GetTransform().SetLocalScale({2, 1, 1});
  // The sphere stays round and takes the largest scale: its radius is 1 towards the ray too,
  // though z isn't stretched.
  EXPECT_FLOAT_EQ(Depth(10, 0), 99);
  EXPECT_FLOAT_EQ(Depth(11.1f, 0), -1);

  auto mesh = Make<MeshCollider>({20, 0, 0});
  mesh->SetMesh(Triangle({0, 0, 0}, {0, 1, 0}, {1, 0, 1}));
  mesh->GetTransform().SetLocalScale({10, 10, 10});
  // The triangle rises with x, so 5 to the right of its corner it is 5 deeper. The second ray
  // passes within the triangle's bounding box but beyond its slanted edge, as 0.9 + 0.9 is more
  // than 1.
  EXPECT_NEAR(Depth(25, 1), 105, 1e-4);
  EXPECT_FLOAT_EQ(Depth(29, 9), -1);
}

TEST_F(CollidersTest, SeesWhatChangedAMomentAgo) {
  auto box = Make<BoxCollider>({0, 0, 0});
  EXPECT_GT(Depth(0, 0), 0);

  box->GetTransform().SetPosition({5, 0, 0});
  EXPECT_EQ(Depth(0, 0), -1);
  EXPECT_GT(Depth(5, 0), 0);

  box->SetSize({20, 1, 1});
  // Around x = 5 the box now spans -5 to 15, so it covers 0 again.
  EXPECT_GT(Depth(0, 0), 0);

  box->SetEnabled(false);
  EXPECT_EQ(Depth(5, 0), -1);
  box->SetEnabled(true);
  box->Owner().SetActive(false);
  EXPECT_EQ(Depth(5, 0), -1);
  box->Owner().SetActive(true);
  EXPECT_GT(Depth(5, 0), 0);

  // No question comes between the move and the end, so the collider is still listed as changed
  // when it is removed.
  box->GetTransform().SetPosition({6, 0, 0});
  box->Owner().DestroyNow();
  EXPECT_EQ(Depth(6, 0), -1);
}

TEST_F(CollidersTest, FillsTheCallersRoomWithTheNearest) {
  std::vector<Ref<BoxCollider>> boxes;
  for (float z : {30, 10, 50, 20, 40}) boxes.push_back(Make<BoxCollider>({0, 0, z}));
  Ray ray;

  std::array<RayHit, 3> few;
  // Fronts lie half a unit before the middles, at 9.5, 19.5 and 29.5 for the nearest three. They
  // were made out of order, so the result can't come from the order of making.
  ASSERT_EQ(Space.Cast(ray, few), 3);
  EXPECT_EQ(few[0].Collider, boxes[1]);
  EXPECT_EQ(few[1].Collider, boxes[3]);
  EXPECT_EQ(few[2].Collider, boxes[0]);
  EXPECT_EQ(few[2].Point, Vec3(0, 0, 29.5f));

  std::array<RayHit, 9> many;
  EXPECT_EQ(Space.Cast(ray, many), 5);
  // The fourth front is at 39.5, beyond the limit of 35.
  EXPECT_EQ(Space.Cast(ray, many, 35), 3);
  EXPECT_EQ(Space.Cast({.Origin = {0, 0, 30}}, many), 2) << "the box it starts in doesn't count";
}

TEST_F(CollidersTest, OnlyTheLayersOfTheMaskAreMet) {
  auto near = Make<BoxCollider>({0, 0, 10});
  auto far = Make<BoxCollider>({0, 0, 20});
  far->Owner().SetLayer(The<Layers>().Find("Clickable"));

  EXPECT_EQ(Space.Cast({}, Colliders::Endless, LayerMask::Of({"Clickable"}))->Collider, far);
  EXPECT_EQ(Space.Cast({}, Colliders::Endless, LayerMask::Of({"Default", "Clickable"}))->Collider, near);
  EXPECT_FALSE(Space.Cast({}, Colliders::Endless, LayerMask::Of({"Road"})));

  auto around = [&](const char* layer, const Ref<BoxCollider>& except) {
    return Space.BoundsOfAllIn({{-1, -1, 9}, {1, 1, 20}}, LayerMask::Of({layer}), except->Owner());
  };
  EXPECT_TRUE(around("Clickable", near).Contains(far->WorldBounds().Min));
  EXPECT_FALSE(around("Clickable", near).Contains({0, 0, 10}));
  // The only collider on that layer belongs to the excepted object, so the box stays empty.
  EXPECT_TRUE(around("Clickable", far).IsEmpty());
}

TEST_F(CollidersTest, ABoxFindsWhatItTouchesOfEveryShape) {
  auto box = Make<BoxCollider>({0, 0, 0});
  auto sphere = Make<SphereCollider>({10, 0, 0});
  auto mesh = Make<MeshCollider>({20, 0, 0});
  mesh->SetMesh(Triangle({-1, -1, 0}, {-1, 1, 0}, {1, -1, 0}));
  Quat upright(1, 0, 0, 0), turned = FromEuler({0, 0, 45});

  struct Case {
    Vec3 Center;
    Quat Rotation;
    Ref<Collider> Found;
  };
  // The probe is 1 wide. Upright at (0.9, 0.9) its corner is at 0.4, inside the box that ends at
  // 0.5. Turned by 45 degrees it shows a flat side 0.5 from its middle, but the box's corner is
  // 0.566 away. At (1.1, 0) it is the other way round: the turned probe's tip reaches 1.1 - 0.707
  // = 0.393.
  for (auto& [center, rotation, found] : std::initializer_list<Case>{
           {{0.9f, 0.9f, 0}, upright, box},
           {{0.9f, 0.9f, 0}, turned, {}},
           {{1.1f, 0, 0}, upright, {}},
           {{1.1f, 0, 0}, turned, box},
           {{1.1f, 1.1f, 0}, turned, {}},
           {{10.9f, 0, 0}, upright, sphere},
           {{10.9f, 0.9f, 0}, upright, {}},
           {{19.6f, 0, 0.4f}, upright, mesh},
           {{19.6f, 0, 0.6f}, upright, {}},
           {{20.9f, 0.9f, 0}, upright, {}},
       }) {
    auto touched = Space.InBox(center, {1, 1, 1}, rotation);
    EXPECT_EQ(touched, found ? std::vector{found} : std::vector<Ref<Collider>>{}) << center.x << ", " << center.y;
  }
}

TEST_F(CollidersTest, AmongThousandsARayMeetsTheSameAsWhenEachIsAsked) {
  Random random(3);
  std::vector<Ref<BoxCollider>> boxes;
  for (int i = 0; i < 2000; ++i) {
    boxes.push_back(Make<BoxCollider>(random.InUnitSphere() * 100.0f));
    boxes.back()->SetSize(Vec3(random.Float(1, 5)));
    boxes.back()->GetTransform().SetLocalAngles(random.InUnitSphere() * 180.0f);
  }
  int met = 0;
  for (int i = 0; i < 100; ++i) {
    // One box moves before each ray, so a tree that lags behind would give another answer than the
    // boxes themselves, which are asked directly.
    boxes[size_t(random.Int(0, 2000))]->GetTransform().SetPosition(random.InUnitSphere() * 100.0f);
    Ray ray{.Origin = random.InUnitSphere() * 150.0f, .Direction = glm::normalize(random.InUnitSphere())};
    float nearest = Colliders::Endless;
    for (auto& box : boxes) nearest = std::min(nearest, box->DistanceAlong(ray).value_or(nearest));

    auto hit = Space.Cast(ray);
    EXPECT_EQ(hit ? hit->Distance : Colliders::Endless, nearest);
    met += hit.has_value();
  }
  // Guards against a run in which nearly all rays miss and the comparison shows little.
  EXPECT_GT(met, 10);
}

TEST_F(CollidersTest, ABallMeetsThingsBeforeItsMiddleDoesAndGoesRoundCorners) {
  auto box = Make<BoxCollider>({0, 0, 0});
  box->SetSize({2, 2, 2});
  auto way = [this](float x, float y, float z = -100) {
    auto hit = Space.CastBall({.Origin = {x, y, z}}, 0.5f, 200);
    return hit ? hit->Distance : -1;
  };
  EXPECT_NEAR(way(0.9f, 0), 98.5f, 1e-3);
  // The ball's middle is 0.3 beyond the edge, so it touches when it is 0.4 before the front: 0.3,
  // 0.4 and 0.5 make a right triangle.
  EXPECT_NEAR(way(1.3f, 0), 99 - 0.4f, 1e-3) << "it touches the edge with its side";
  // At 0.4 beyond both sides the corner is 0.566 away, more than the radius, though the middle
  // passes through the box grown by 0.5.
  EXPECT_EQ(way(1.4f, 1.4f), -1) << "the corner is rounder than the box";
  EXPECT_EQ(way(0, 0, -1.2f), -1) << "it touches that already";
  // The start lies within the grown box, yet the edge is 0.566 away, so 0.066 remains to go.
  auto diagonal = Space.CastBall({.Origin = {-1.4f, 0, -1.4f}, .Direction = glm::normalize(Vec3(1, 0, 1))}, 0.5f, 9);
  EXPECT_NEAR(diagonal.value().Distance, 0.4f * std::sqrt(2) - 0.5f, 0.01f) << "off an edge, it doesn't touch yet";
  box->GetTransform().SetLocalScale({2, 1, 1});
  EXPECT_NEAR(way(2.2f, 0), 99 - std::sqrt(0.21f), 0.01f);
  EXPECT_FALSE(Space.CastBall({.Origin = {0, 0, -100}}, 0.5f, 98));

  auto place = Make<SphereCollider>({0, 0, -2});
  auto mask = LayerMask::Of({"Default"});
  EXPECT_FALSE(Space.IsTouched(*place, mask));
  // From z = -2 the sphere now reaches -0.9, past the box's front at -1; before, it ended at -1.5.
  place->SetRadius(1.1f);
  EXPECT_TRUE(Space.IsTouched(*place, mask));
  EXPECT_FALSE(Space.IsTouched(*place, LayerMask::Of({"Elsewhere"})));
  // A first run outside the count, so that memory taken only once doesn't show. This way leads
  // past an edge, which takes the longer path through the convex cast.
  Space.CastBall({.Origin = {2.2f, 0, -9}}, 0.5f, 100);
  EXPECT_EQ(CountAllocations([&] { Space.CastBall({.Origin = {2.2f, 0, -9}}, 0.5f, 100); }), 0);
}

}  // namespace engine
