/*
 * Plays a ParticleRenderer through whole frames into a headless picture of 32 by 32 pixels and
 * judges it by the area that is covered. The camera is orthographic and shows 8 units from bottom
 * to top, so a unit is 4 pixels. The expected numbers follow from that.
 */
#include "engine/particles/ParticleRenderer.h"

#include "engine/draw/Camera.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

class WorldParticles : public testing::Test {
 protected:
  WorldParticles() {
    _camera->IsOrthographic = true;
    _camera->HalfHeight = 4;
    _camera->Background = {0, 0, 0, 0};
    PutIntoScene(&_camera->Owner(), FromEuler({40, 225, 0}) * Vec3(0, 0, -20), FromEuler({40, 225, 0}));
    _smoke->Style = {.Burst = 1, .Rate = 0, .Spread = 0, .Speed = {2, 2}, .Life = {2, 2}, .Size = {1, 1}};
    PutIntoScene(&_smoke->Owner());
  }

  TestGame _game;
  std::unique_ptr<GraphicsContext> _graphics = GraphicsContext::Headless({32, 32});
  // Members are made in the order of their declaration, so the objects must stand before the
  // components that are added to them.
  Ref<SceneObject> _eye = New<SceneObject>(), _chimney = New<SceneObject>();
  Ref<Camera> _camera = _eye->AddComponent<Camera>();
  Ref<ParticleRenderer> _smoke = _chimney->AddComponent<ParticleRenderer>();
};

TEST_F(WorldParticles, RiseAndAreRoundForAViewerWhoLooksDown) {
  _smoke->Play();
  _game.Frame(0.25f);
  _game.Frame(0.25f);

  Rect seen = _graphics->ReadPicture().VisibleArea();
  // Half a second at speed 2 lifts the particle by 1 unit, about 4 pixels up from the middle at
  // 16.
  EXPECT_LT(glm::distance(seen.Center(), Vec2(16, 20)), 1);
  EXPECT_NEAR(seen.Size.x, seen.Size.y, 1);
}

TEST_F(WorldParticles, ABurstEndsAlsoWhereNobodySeesIt) {
  _chimney->GetTransform().SetLocalPosition({100, 0, -100});
  _smoke->Play();
  // Nine frames make 2.25 seconds, just more than the life of 2.
  for (int i = 0; i < 9; ++i) _game.Frame(0.25f);

  EXPECT_EQ(The<Stage>().StepCount(), 0);
  EXPECT_FALSE(_smoke->IsPlaying());
}

TEST_F(WorldParticles, StartAnywhereInABoxThatTurnsWithTheObjectAndTellWhenTheyAreOver) {
  _smoke->Style = {.Burst = 400, .Rate = 0, .Speed = {0, 0}, .Life = {1, 1}, .Size = {0.3f, 0.3f}};
  _smoke->Box = {4, 0, 0.1f};
  _eye->GetTransform().SetLocalAngles({0, 0, 0});
  _eye->GetTransform().SetPosition({0, 0, -20});
  int stops = 0;
  AddTo(_game, _smoke->Stopped().Subscribe([&] { ++stops; }));
  _smoke->Play();
  _game.Frame();
  Rect seen = _graphics->ReadPicture().VisibleArea();
  // The box is 4 units wide, which is 16 pixels, and a size of 0.3 adds about one more. It takes
  // many particles, here 400, to come close to both ends.
  EXPECT_NEAR(seen.Size.x, 16, 2);
  EXPECT_LT(seen.Size.y, 4);

  // The camera now looks along z, so a quarter turn about z makes the width of the box its height.
  _chimney->GetTransform().SetLocalAngles({0, 0, 90});
  _game.Frame();
  EXPECT_NEAR(_graphics->ReadPicture().VisibleArea().Size.y, 16, 2);

  _game.Run(0.5f);
  EXPECT_EQ(stops, 0);
  _game.Run(1);
  EXPECT_EQ(stops, 1);
}

}  // namespace

}  // namespace engine
