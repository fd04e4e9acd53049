/*
 * Builds an object 200 points wide from JSON settings and checks the positions, texture
 * coordinates and tints of the vertices it makes.
 */
#include "game/core/view/CanvasMesh.h"

#include "engine/assets/ObjectReader.h"
#include "engine/draw/Mesh.h"
#include "engine/scene/SceneObject.h"
#include "engine/test/TestGame.h"

namespace core {

namespace {

struct CanvasMeshTest : testing::Test {
  void Make(const char* settings) {
    Object =
        ObjectReader("mesh.json")
            .ReadOne(ParseJson(fmt::format(
                R"({{"name": "Mesh", "RectTransform": {{"Size": [200, 50]}}, "core.CanvasMesh": {}}})", settings)));
    Shown = Object->GetComponent<CanvasMesh>();
  }

  Bounds Extent() {
    Bounds bounds;
    for (auto& vertex : Shown->Mesh().Vertices) bounds.Add(vertex.Position);
    return bounds;
  }

  TestGame Game;
  Ref<SceneObject> Object;
  Ref<CanvasMesh> Shown;
};

}  // namespace

TEST_F(CanvasMeshTest, IsSizedByTheWidthOfItsRectangle) {
  Make(R"({"SourceMesh": "Cube"})");
  EXPECT_EQ(Extent().Size(), Vec3(200));
  // Six faces of two triangles with three corners each.
  EXPECT_EQ(Shown->Mesh().Indices.size(), 36);

  Make(R"({"SourceMesh": "Cube", "YScale": 0.5})");
  // The scale of one axis leaves the others alone: 200 times 0.5 is 100 in height only.
  EXPECT_EQ(Extent().Size(), Vec3(200, 100, 200));

  Shown->SetSourceMesh(nullptr);
  EXPECT_TRUE(Shown->Mesh().IsEmpty());
}

TEST_F(CanvasMeshTest, TurnsTheMeshBeforeItScalesIt) {
  Make(R"({"Rotation": [0, 90, 0], "YScale": 2, "ZScale": 3})");
  // The x of the three goes from -0.7 to 0.3, which makes the longest side 1 and the unit 200. The
  // division below takes that unit out again.
  Vertex corner{.Position = {0.1f, 0.2f, 0.3f}}, far{.Position = {-0.7f, 0, 0}}, near{.Position = {0.3f, 0, 0}};
  Shown->SetSourceMesh(New<Mesh>(Geometry{.Vertices = {corner, far, near}, .Indices = {0, 1, 2}}));
  Vec3 place = Shown->Mesh().Vertices[0].Position / 200.0f;
  // Turned by 90 degrees about y, the corner is at (0.3, 0.2, -0.1), and scaled by (1, 2, 3) at
  // (0.3, 0.4, -0.3). Scaling first would end at (0.9, 0.4, -0.1).
  EXPECT_NEAR(glm::distance(place, {0.3f, 0.4f, -0.3f}), 0, 1e-5);
}

TEST_F(CanvasMeshTest, IsCoveredWithTheSpriteInItsColour) {
  Make(R"({"SourceMesh": "Cube", "Color": "#FF0000"})");
  auto lastUv = [&] { return Shown->Mesh().Vertices[2].Uv0; };
  EXPECT_EQ(lastUv(), Vec4(1, 1, 0, 0));
  auto texture = New<Texture>(Picture({100, 100}));
  Shown->SetSprite(New<Sprite>(texture, Sprite::Layout{.Area = {{20, 40}, {40, 40}}}));
  // The far corner of the area is at (20 + 40, 40 + 40) of 100 pixels.
  EXPECT_NEAR(glm::distance(lastUv(), {0.6f, 0.8f, 0, 0}), 0, 1e-5);
  EXPECT_EQ(Shown->Mesh().Vertices[2].Tint.y, 0);
}

}  // namespace core
