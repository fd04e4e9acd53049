/*
 * Films a hero with an operator on the camera's object and a shot on a tripod, and checks after
 * simulated frames where the camera stands and where in the picture the hero is. The expected
 * numbers follow from the defaults of `CameraShot` and from the damping, so changing those changes
 * the tests.
 */
#include "engine/camera/CameraOperator.h"

#include "engine/scene/Instantiate.h"
#include "engine/scene/SceneObject.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

class CameraOperatorTest : public testing::Test {
 protected:
  CameraOperatorTest() {
    _near->Follow = _near->LookAt = &_hero->GetTransform();
    // Runs after all members are made, so the objects enter the scene with their components on and
    // the shot aimed.
    for (auto& object : {_eye, _hero, _tripod}) PutIntoScene(object);
  }

  // Where the hero is in the picture.
  Vec2 Seen() { return _camera->WorldToViewport(_hero->GetTransform().Position()); }
  Vec3 Eye() { return _eye->GetTransform().Position(); }
  // Goes in whole frames of 1/60 second and drops the rest: 0.25 seconds are 15 frames, 0.02
  // seconds are one.
  void Walk(float seconds, Vec3 speed) {
    for (int i = 0; i < int(seconds * 60); ++i) {
      _hero->GetTransform().SetPosition(_hero->GetTransform().Position() + speed / 60.0f);
      _game.Frame();
    }
  }

  TestGame _game;
  Ref<SceneObject> _eye = New<SceneObject>("eye"), _hero = New<SceneObject>("hero"),
                   _tripod = New<SceneObject>("tripod");
  Ref<Camera> _camera = _eye->AddComponent<Camera>();
  Ref<CameraOperator> _operator = _eye->AddComponent<CameraOperator>();
  Ref<CameraShot> _near = _tripod->AddComponent<CameraShot>();
};

TEST_F(CameraOperatorTest, StaysBehindTheHeroWhoIsWhereThePictureWantsHim) {
  _near->ScreenPlace = {0.4f, 0.25f};
  _game.Frame();
  // The first frame cuts, so the full default offset is reached without damping.
  EXPECT_LT(glm::distance(Eye(), Vec3(0, 3, -6)), 1e-3f);
  EXPECT_LT(glm::distance(Seen(), Vec2(0.4f, 0.25f)), 1e-3f);

  _hero->GetTransform().SetLocalAngles({0, 90, 0});
  _game.Frame();
  // The new place is about 8.5 away. One frame closes 1 - exp(-4.6 / 60 / 0.5), about 14 percent
  // of that, or 1.2.
  EXPECT_LT(glm::distance(Eye(), Vec3(0, 3, -6)), 2);
  _game.Run(3);
  EXPECT_LT(glm::distance(Eye(), Vec3(-6, 3, 0)), 0.01f);
  EXPECT_LT(glm::distance(Seen(), Vec2(0.4f, 0.25f)), 0.01f);

  Walk(3, {4, 0, 0});
  // Following at a steady speed leaves a gap of about speed * damping / 4.6, here 0.43.
  EXPECT_NEAR(Eye().x, _hero->GetTransform().Position().x - 6 - 4 * 0.5f / 4.6f, 0.1) << "a little late";
}

TEST_F(CameraOperatorTest, TurnsOnlyForWhatLeavesTheDeadZoneAndLosesNothing) {
  _near->Follow = nullptr;
  // Around the middle this gives a dead zone from 0.25 to 0.75 and a soft one from 0.2 to 0.8.
  _near->DeadZone = {0.5f, 0.5f};
  _near->SoftZone = {0.6f, 0.6f};
  _near->GetTransform().SetPosition({0, 0, -10});
  _game.Frame();
  Quat start = _eye->GetTransform().Rotation();

  Walk(0.25f, {4, 0, 0});
  EXPECT_GT(Seen().x, 0.55f);
  EXPECT_LT(glm::length(_eye->GetTransform().Rotation() - start), 1e-3f);
  for (int i = 0; i < 20; ++i) {
    // One frame each time, with a leap of 1.67, too fast for the damping alone; the soft zone has
    // to hold the hero at 0.8.
    Walk(0.02f, {100, 0, 0});
    EXPECT_LE(Seen().x, 0.801f);
  }
  _game.Run(2);
  // Damping only leads back to the edge of the dead zone, not to the middle.
  EXPECT_NEAR(Seen().x, 0.75f, 0.01);
}

TEST_F(CameraOperatorTest, GoesOverToTheShotThatMattersMost) {
  // Makes the near shot live first. Without a live shot the crane's would be cut to, not blended
  // to.
  _game.Frame();
  auto crane = New<SceneObject>("crane");
  auto finale = crane->AddComponent<CameraShot>();
  finale->Priority = 11;
  PutIntoScene(crane, {0, 10, 0}, FromEuler({90, 0, 0}));

  _game.Run(0.5f);
  EXPECT_EQ(_operator->Live(), finale);
  // Half of the blend time gives a share of 0.5, midway between (0, 3, -6) and (0, 10, 0).
  EXPECT_LT(glm::distance(Eye(), Vec3(0, 6.5f, -3)), 0.3f) << "half of the way";
  _game.Run(1);
  EXPECT_LT(glm::distance(Eye(), Vec3(0, 10, 0)), 1e-3f);

  finale->SetEnabled(false);
  // Without this the change back to the near shot would take another second of blending.
  _operator->Cut();
  _game.Frame();
  EXPECT_LT(glm::distance(Eye(), Vec3(0, 3, -6)), 1e-3f);
}

}  // namespace

}  // namespace engine
