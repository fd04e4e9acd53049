/*
 * Reads a ring from JSON, lets it build its mesh and compares single rows of vertices. The
 * rectangle is twice as wide as high, so mixed-up axes would show.
 */
#include "game/core/view/RoundedFiller.h"

#include "engine/assets/ObjectReader.h"
#include "engine/scene/SceneObject.h"
#include "engine/test/TestGame.h"

namespace core {

namespace {

struct RoundedFillerTest : testing::Test {
  // In a rectangle of 200 by 100 around (0, 0).
  Ref<RoundedFiller> Make(const char* settings) {
    // The doubled braces come out of the formatting as single ones; the lone pair takes the
    // settings.
    Object =
        ObjectReader("ring.json")
            .ReadOne(ParseJson(fmt::format(
                R"({{"name": "Ring", "RectTransform": {{"Size": [200, 100]}}, "core.RoundedFiller": {}}})", settings)));
    return Object->GetComponent<RoundedFiller>();
  }

  // The four vertices across the line after this number of steps.
  static std::string Across(RoundedFiller& ring, int step) {
    std::string text;
    for (int i = 4 * step; i < 4 * step + 4; ++i) {
      auto& vertex = ring.Mesh().Vertices[i];
      text += fmt::format("{:.0f},{:.0f}/{} ", vertex.Position.x, vertex.Position.y, vertex.Tint.w);
    }
    return text;
  }

  TestGame Game;
  Ref<SceneObject> Object;
};

}  // namespace

TEST_F(RoundedFillerTest, RunsClockwiseFromTheTop) {
  auto ring = Make(R"({"FillAmount": 0.25, "Thickness": 0.4, "Smoothness": 0.25, "Segments": 8})");
  EXPECT_EQ(Across(*ring, 0), "0,50/0 0,45/255 0,35/255 0,30/0 ");
  EXPECT_EQ(Across(*ring, 8), "100,0/0 90,0/255 70,0/255 60,0/0 ");
  // A quarter of 4 * 8 steps is 8 steps, and these need 9 rows.
  EXPECT_EQ(ring->Mesh().Vertices.size(), 9 * 4);
  // The point (100, 0) lies at the right edge, halfway up: 100 / 200 + 0.5 and 0 / 100 + 0.5.
  EXPECT_EQ(ring->Mesh().Vertices[4 * 8].Uv0, Vec4(1, 0.5, 0, 0));

  ring->SetFillAmount(0.75);
  EXPECT_EQ(Across(*ring, 24), "-100,0/0 -90,0/255 -70,0/255 -60,0/0 ");
  ring->SetFillAmount(0.76);
  EXPECT_EQ(ring->Mesh().Vertices.size(), 26 * 4) << "it ends exactly at the amount";

  ring->SetFillAmount(0);
  EXPECT_TRUE(ring->Mesh().IsEmpty());
}

TEST_F(RoundedFillerTest, EndsAreRoundUntilTheyMeet) {
  auto ring = Make(R"({"FillAmount": 0.5, "Thickness": 0.4, "CapStart": true, "CapEnd": true, "CapSegments": 2})");
  auto& vertices = ring->Mesh().Vertices;
  // With the default of 16 segments a half turn has 32 steps, thus 33 rows.
  size_t line = 4 * 33;
  ASSERT_EQ(vertices.size(), line + 4);
  // Both bulge to the left: one against the way of the line from the top, one along it at the bottom.
  EXPECT_NEAR(vertices[line].Position.x, -8, 0.01);
  // The solid vertices at the bottom lie at -48 and -32, so the cap turns around -40 with an arm
  // of 8. Two segments leave one new pair of vertices per cap, and the end's pair comes before the
  // start's.
  EXPECT_NEAR(vertices[line].Position.y, -40, 0.01);
  EXPECT_NEAR(vertices[line + 2].Position.x, -8, 0.01);
  EXPECT_NEAR(vertices[line + 2].Position.y, 40, 0.01);

  ring->SetFillAmount(1);
  // A full turn has 65 rows and no cap vertices, though both caps are still switched on.
  EXPECT_EQ(ring->Mesh().Vertices.size(), 4 * 65);
}

}  // namespace core
