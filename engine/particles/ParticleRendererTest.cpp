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
  Ref<SceneObject> _eye = New<SceneObject>(), _chimney = New<SceneObject>();
  Ref<Camera> _camera = _eye->AddComponent<Camera>();
  Ref<ParticleRenderer> _smoke = _chimney->AddComponent<ParticleRenderer>();
};

TEST_F(WorldParticles, RiseAndAreRoundForAViewerWhoLooksDown) {
  _smoke->Play();
  _game.Frame(0.25f);
  _game.Frame(0.25f);

  Rect seen = _graphics->ReadPicture().VisibleArea();
  EXPECT_LT(glm::distance(seen.Center(), Vec2(16, 20)), 1);
  EXPECT_NEAR(seen.Size.x, seen.Size.y, 1);
}

TEST_F(WorldParticles, ABurstEndsAlsoWhereNobodySeesIt) {
  _chimney->GetTransform().SetLocalPosition({100, 0, -100});
  _smoke->Play();
  for (int i = 0; i < 9; ++i) _game.Frame(0.25f);

  EXPECT_EQ(The<Stage>().StepCount(), 0);
  EXPECT_FALSE(_smoke->IsPlaying());
}

}  // namespace

}  // namespace engine
