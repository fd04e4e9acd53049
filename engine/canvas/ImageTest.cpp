/*
 * Checks the meshes of an image by the extent, number and texture coordinates of their vertices.
 * Each test changes settings on one picture of 100 by 60 and asks for `Mesh` again, so it also
 * relies on every setter marking the mesh as dirty. Settings add up within a test, which makes the
 * order of its steps matter.
 */
#include "engine/canvas/Image.h"

#include "engine/scene/SceneObject.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

struct ImageTest : testing::Test {
  ImageTest() { RectOf(*Picture).SetSize({100, 60}); }

  static Ref<Sprite> MakeSprite(IntVec2 size, Margins border = {}) {
    return New<Sprite>(New<Texture>(engine::Picture(size)), Sprite::Layout{.Border = border});
  }

  // From the lower left to the upper right of all that it draws.
  std::string Extent() {
    // Starts inside out, so that the first vertex replaces both. An empty mesh would leave these
    // values, which is why the tests ask `IsEmpty` for that.
    Vec2 low{1e9f}, high{-1e9f};
    for (auto& vertex : Picture->Mesh().Vertices) {
      low = glm::min(low, Vec2(vertex.Position));
      high = glm::max(high, Vec2(vertex.Position));
    }
    return fmt::format("{},{}..{},{}", std::lround(low.x), std::lround(low.y), std::lround(high.x),
                       std::lround(high.y));
  }

  // Declared first, so it is constructed before the object and destroyed after it.
  TestGame Game;
  Ref<SceneObject> Object = New<SceneObject>("Picture", New<RectTransform>());
  Ref<Image> Picture = Object->AddComponent<Image>();
};

}  // namespace

TEST_F(ImageTest, KeepsItsProportionsAndStandsWhereThePivotSays) {
  EXPECT_EQ(Extent(), "-50,-30..50,30");
  Picture->SetSprite(MakeSprite({100, 20}));
  EXPECT_EQ(Extent(), "-50,-10..50,10");
  RectOf(*Picture).SetPivot({0.5, 1});
  // With the pivot at the top the rectangle goes from -60 to 0, and all 40 units left over lie
  // below the picture.
  EXPECT_EQ(Extent(), "-50,-20..50,0");
  Picture->SetKeepsAspect(false);
  EXPECT_EQ(Extent(), "-50,-60..50,0");

  Picture->SetAlpha(0);
  EXPECT_TRUE(Picture->Mesh().IsEmpty()) << "what can't be seen isn't drawn";
}

TEST_F(ImageTest, SlicesKeepTheWidthOfTheirBorders) {
  Picture->SetKind(Image::Kind::Sliced);
  Picture->SetSprite(MakeSprite({40, 40}, {10, 10, 10, 10}));
  auto columns = [&] {
    // The set sorts the columns from left to right and drops the vertices that parts have in
    // common.
    std::set<std::pair<float, float>> columns;
    for (auto& vertex : Picture->Mesh().Vertices) columns.emplace(vertex.Position.x, vertex.Uv1.x);
    std::string text;
    for (auto [x, share] : columns) text += fmt::format("{}({:.2f}) ", x, share);
    return text;
  };

  EXPECT_EQ(columns(), "-50(0.00) -40(0.10) 40(0.90) 50(1.00) ");
  // Nine parts with four vertices each, as neighbours share none; without the middle there are
  // eight.
  EXPECT_EQ(Picture->Mesh().Vertices.size(), 36);
  Picture->SetFillsCenter(false);
  EXPECT_EQ(Picture->Mesh().Vertices.size(), 32);

  Picture->SetPixelsPerUnitMultiplier(0.1f);
  EXPECT_EQ(columns(), "-50(0.00) 0(0.50) 50(1.00) ") << "borders that are too wide meet in the middle";
}

TEST_F(ImageTest, WhatIsNotSlicedHasItsTextureCoordinatesTwice) {
  Picture->SetSprite(New<Sprite>(New<Texture>(engine::Picture({40, 40})), Sprite::Layout{.Area = {{10, 0}, {20, 40}}}));
  for (bool usesMesh : {false, true}) {
    Picture->SetUsesSpriteMesh(usesMesh);
    for (auto& vertex : Picture->Mesh().Vertices) {
      EXPECT_EQ(vertex.Uv1, vertex.Uv0);
      // The sprite covers 10 to 30 of a texture 40 wide, hence 0.25 and 0.75.
      EXPECT_EQ(vertex.Uv0.x, vertex.Position.x < 0 ? 0.25f : 0.75f);
    }
  }
}

TEST_F(ImageTest, FillsUpToItsAmount) {
  Picture->SetKind(Image::Kind::Filled);
  Picture->SetFillAmount(0.25);
  EXPECT_EQ(Extent(), "-50,-30..-25,30");
  Picture->SetFillsBackwards(true);
  EXPECT_EQ(Extent(), "25,-30..50,30");
  Picture->SetFillMethod(Image::FillMethod::Vertical);
  // A quarter of the height is 15, and backwards it hangs from the top.
  EXPECT_EQ(Extent(), "-50,15..50,30");
  Picture->SetFillMethod(Image::FillMethod::Radial);
  Picture->SetFillsBackwards(false);
  EXPECT_EQ(Extent(), "0,0..50,30") << "a quarter of an hour";
}

TEST_F(ImageTest, ARoundedBarBeginsWithNothingAndStaysWithinItsRoundEnds) {
  Picture->SetCornerRadius(30);
  Picture->SetKind(Image::Kind::Filled);
  EXPECT_EQ(Extent(), "-51,-31..51,31") << "with its soft edge";
  Picture->SetFillAmount(0.2);
  // The bar is 20 long, but its round ends need 60. The 40 lacking are taken off its height too,
  // which leaves 20 by 20 and the soft edge around it.
  EXPECT_EQ(Extent(), "-51,-11..-29,11") << "a dot";
  Picture->SetFillAmount(0);
  EXPECT_TRUE(Picture->Mesh().IsEmpty());
}

}  // namespace engine
