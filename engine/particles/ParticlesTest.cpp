/*
 * Plays CanvasParticles through test frames and reads numbers and places from the finished mesh,
 * so that the simulation and the rebuilding of the canvas are tested together.
 */
#include "engine/particles/CanvasParticles.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

struct ParticlesTest : testing::Test {
  ParticlesTest() { The<World>().ActiveScene().Add(Object); }

  size_t Count() { return Effect->Mesh().Vertices.size() / 4; }

  // The middle of the first one.
  Vec2 Place() {
    // Corners 0 and 2 of a quad lie opposite each other, so their mean is its middle however it is
    // turned.
    auto& corners = Effect->Mesh().Vertices;
    return Vec2(corners[0].Position + corners[2].Position) / 2.0f;
  }

  TestGame Game;
  Ref<SceneObject> Object = New<SceneObject>("sparks", New<RectTransform>());
  Ref<CanvasParticles> Effect = Object->AddComponent<CanvasParticles>();
};

}  // namespace

TEST_F(ParticlesTest, ComeAllAtOnceAndOneByOneForAWhile) {
  Effect->Style = {.Burst = 5, .Rate = 20, .Duration = 0.5f, .Life = {1, 1}};
  Game.Frame();
  EXPECT_EQ(Count(), 0);

  Effect->Play();
  Game.Frame(0.001f);
  EXPECT_EQ(Count(), 5);
  Game.Run(0.4f);
  // 0.401 seconds at a rate of 20 make 8 more.
  EXPECT_EQ(Count(), 13);
  Game.Run(0.5f);
  // The half second of emission gives 10 in all beside the burst, and none has reached its life of
  // 1 yet.
  EXPECT_EQ(Count(), 15);
  Game.Run(0.7f);
  EXPECT_EQ(Count(), 0);
}

TEST_F(ParticlesTest, FlyOnWhenNoMoreCome) {
  Effect->Style = {.Burst = 1, .Rate = 100, .Spread = 0, .Speed = {50, 50}, .Life = {5, 5}, .Gravity = {0, -20}};
  Effect->Play();
  Effect->Stop();
  Game.Run(2);
  EXPECT_EQ(Count(), 1);
  EXPECT_NEAR(Place().x, 0, 0.01);
  // 50 * 2 up, less 20 * 2 * 2 / 2 down, is 60. The tolerance allows for the error of moving in
  // steps.
  EXPECT_NEAR(Place().y, 60, 1);

  Object->SetActive(false);
  Object->SetActive(true);
  EXPECT_EQ(Count(), 0);
}

}  // namespace engine
