/*
 * Turns small outlines into meshes and checks their extent, the side an arc keeps, the order of
 * the quads, the direction of the texture and the course of a curve.
 */
#include "engine/draw/Lathe.h"

#include "engine/draw/Mesh.h"

namespace engine {

TEST(Lathe, TurnsAnOutlineRound) {
  Lathe lathe;
  lathe.Outline = {{1, 0}, {1, 3}};
  lathe.Sides = 8;
  auto pipe = lathe.Turn("pipe");
  EXPECT_NEAR(glm::distance(pipe->Bounds().Size(), {2, 3, 2}), 0, 1e-5);

  lathe.Arc = 180;
  EXPECT_NEAR(lathe.Turn("half")->Bounds().Max.z, 0, 1e-5) << "the half that the viewer sees";

  // The front comes last, and the picture on it reads from left to right.
  auto& front = pipe->Parts()[0].Vertices.end()[-1];
  // The last quad spans sides 4 to 5, and its last corner is at 45 degrees, where z is about
  // -0.707.
  EXPECT_LT(front.Position.z, -0.7f);
  for (auto& vertex : pipe->Parts()[0].Vertices) {
    // Only the columns at -45, 0 and 45 degrees are this far in front; their texture places are
    // 0.375, 0.5 and 0.625.
    if (vertex.Position.z < -0.5f) EXPECT_EQ(vertex.Position.x > 0.1f, vertex.Uv0.x > 0.51f);
  }
}

TEST(Lathe, CurvesThroughItsPoints) {
  Lathe lathe;
  lathe.Outline = {{1, 0}, {0.7f, 0.7f}, {0, 1}};
  lathe.IsSmooth = true;
  auto dome = lathe.Turn("dome");
  // The three points lie on the unit circle or within 0.011 of it; the rest of the tolerance is
  // for the curve between them.
  for (auto& vertex : dome->Parts()[0].Vertices) EXPECT_NEAR(glm::length(vertex.Position), 1, 0.06);
}

}  // namespace engine
