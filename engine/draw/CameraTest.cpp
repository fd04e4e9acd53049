/*
 * Checks how a camera turns world points into places on the screen, in the viewport and in the
 * picture, and back again. The fixture puts one camera at z = -10 that looks along +z at a screen
 * of 200 x 100, so a point at z = 0 has depth 10. Screen results carry that depth in z, which lets
 * the way back find the same point.
 */
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

MATCHER_P2(IsNear, expected, distance, "") { return glm::length(arg - expected) < distance; }

class CameraTest : public testing::Test {
 protected:
  CameraTest() {
    The<Screen>().SetSize({200, 100});
    _object->SetTag("MainCamera");
    _object->GetTransform().SetPosition({0, 0, -10});
    The<World>().ActiveScene().Add(_object);
  }

  // The order matters: the game is made first and goes last, and the object must exist before it
  // is given its camera.
  TestGame _game;
  Ref<SceneObject> _object = New<SceneObject>("Camera");
  Ref<Camera> _camera = _object->AddComponent<Camera>();
};

TEST_F(CameraTest, MainCameraIsTheFirstThatRuns) {
  auto other = New<SceneObject>("Other");
  other->SetTag("MainCamera");
  auto second = other->AddComponent<Camera>();
  The<World>().ActiveScene().Add(other);

  EXPECT_EQ(Camera::Main(), _camera);
  _object->SetActive(false);
  EXPECT_EQ(Camera::Main(), second);
  other->Destroy();
  _game.Frame();
  EXPECT_FALSE(Camera::Main());
}

TEST_F(CameraTest, WorldPointsHaveTheirPlaceOnTheScreen) {
  // At depth 10 this shows 10 units up and down and, on a screen twice as wide as high, 20 to each
  // side. So x = 10 lies at three quarters of the width, pixel 150.
  _camera->FieldOfView = 90;
  EXPECT_THAT(_camera->WorldToScreen({0, 0, 0}), IsNear(Vec3(100, 50, 10), 0.001f));
  EXPECT_THAT(_camera->WorldToScreen({10, 10, 0}), IsNear(Vec3(150, 100, 10), 0.001f)) << "Right is right, up is up";
  EXPECT_THAT(_camera->WorldToViewport({20, -10, 0}), IsNear(Vec3(1, 0, 10), 0.001f));

  _camera->IsOrthographic = true;
  _camera->HalfHeight = 5;
  EXPECT_THAT(_camera->WorldToScreen({10, 5, 30}), IsNear(Vec3(200, 100, 40), 0.001f));
}

TEST_F(CameraTest, ScreenPointsLeadBackToTheWorld) {
  _object->GetTransform().SetLocalAngles({40, 30, 10});
  for (bool isOrthographic : {false, true}) {
    _camera->IsOrthographic = isOrthographic;
    Vec3 point{3, -4, 25};
    Vec3 onScreen = _camera->WorldToScreen(point);

    EXPECT_THAT(_camera->ScreenToWorld(onScreen), IsNear(point, 0.001f));
    Ray ray = _camera->ScreenToRay(onScreen);
    EXPECT_NEAR(_camera->DepthOf(ray.Origin), _camera->NearClip, 0.001f);
    // Holds only if the ray's direction has length 1, as the distance is passed on as it is.
    EXPECT_THAT(ray.At(glm::length(point - ray.Origin)), IsNear(point, 0.001f));

    Vec4 inPicture = _camera->WorldToPicture() * Vec4(point, 1);
    // Dividing by w gives -1 to 1, which is brought to the viewport's 0 to 1.
    EXPECT_THAT(Vec2(inPicture) / inPicture.w * 0.5f + 0.5f, IsNear(Vec2(_camera->WorldToViewport(point)), 0.001f))
        << "It is drawn where it is said to be";
  }
}

TEST_F(CameraTest, StrangeSettingsGiveNumbersAllTheSame) {
  _camera->NearClip = -3;
  _camera->FarClip = -5;
  EXPECT_EQ(_camera->ScreenToWorld({50, 20, 0}), Vec3(0, 0, -10));
  // At the camera itself, where the depth is 0, then behind it, then before it.
  for (Vec3 point : {Vec3(0, 0, -10), Vec3(0, 0, -20), Vec3(4, 4, 4)}) {
    EXPECT_FALSE(glm::any(glm::isnan(_camera->WorldToScreen(point))));
    EXPECT_FALSE(glm::any(glm::isnan(_camera->WorldToPicture() * Vec4(point, 1))));
  }
}

}  // namespace

}  // namespace engine
