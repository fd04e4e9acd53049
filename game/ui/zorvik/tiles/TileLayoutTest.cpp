/*
 * Checks the cutting of tiles, the choice of a mosaic and the layout built on both. The first two
 * compare frames as text, through Describe and FramesOf, while the last rebuilds a real object
 * with children and looks at their places.
 */
#include "game/ui/zorvik/tiles/TileLayout.h"

#include "engine/test/TestGame.h"
#include "game/ui/zorvik/common/UIElement.h"
#include "game/ui/zorvik/tiles/TileSplits.h"

namespace ui::zorvik {

namespace {

using enum Tile::SplitOrientation;

std::string Describe(const Rect& rect) {
  // Two decimals hide the rounding of floats, so frames can be compared as strings.
  return fmt::format("{:.2f},{:.2f} {:.2f}x{:.2f}", rect.Min.x, rect.Min.y, rect.Size.x, rect.Size.y);
}

std::vector<std::string> FramesOf(const std::vector<Tile>& tiles) {
  std::vector<std::string> frames;
  for (auto& tile : tiles) frames.push_back(Describe(tile.Frame));
  return frames;
}

using Frames = std::vector<std::string>;

// The frames of a mosaic of 300 by 300 points.
Frames Mosaic(int count, int seed) {
  return FramesOf(ShopPreviewAlgo::PatternFor(count, seed)->Split.Apply(Tile({{0, 0}, {300, 300}}), 0));
}

}  // namespace

TEST(Tile, SplitsBySpacingPaddingAndWeights) {
  Tile area({{0, 0}, {300, 100}});
  EXPECT_EQ(FramesOf(area.Split(3, Vertical, 10)),
            (Frames{"0.00,0.00 93.33x100.00", "103.33,0.00 93.33x100.00", "206.67,0.00 93.33x100.00"}));

  // The first gets two thirds of 300 + 10, less the spacing: 196.67. Its canvas knows no spacing,
  // so the second canvas starts at 200.
  auto weighted = area.Split(2, Vertical, 10, {}, {2, 1});
  EXPECT_EQ(FramesOf(weighted), (Frames{"0.00,0.00 196.67x100.00", "206.67,0.00 93.33x100.00"}));
  EXPECT_EQ(weighted[1].Canvas, (Rect{{200, 0}, {100, 100}}));

  Padding padding{.Left = 5, .Right = 15, .Top = 20, .Bottom = 40};
  // The padding leaves 280 by 40 from (5, 40). Each row is (40 + 10) / 2 - 10 = 15 high, and the
  // upper one comes first.
  EXPECT_EQ(FramesOf(area.Split(2, Horizontal, 10, padding)),
            (Frames{"5.00,65.00 280.00x15.00", "5.00,40.00 280.00x15.00"}));
  EXPECT_EQ(FramesOf(area.Split(1, Horizontal, 10, padding)), Frames{"0.00,0.00 300.00x100.00"});
  EXPECT_TRUE(area.Split(0, Horizontal, 10).empty());
}

TEST(ShopPreviewAlgo, TheSeedChoosesAmongTheMosaicsForACount) {
  EXPECT_EQ(Mosaic(3, 2),
            (Frames{"0.00,0.00 200.00x300.00", "200.00,150.00 100.00x150.00", "200.00,0.00 100.00x150.00"}));
  // The lower row takes 1.42 of 2.42 parts, which is 176.03 of 300.
  EXPECT_EQ(Mosaic(3, 5),
            (Frames{"0.00,0.00 300.00x176.03", "0.00,176.03 150.00x123.97", "150.00,176.03 150.00x123.97"}))
      << "the large one comes first";
  // The sign is dropped and 3 picks the last of four.
  EXPECT_EQ(Mosaic(6, -3),
            (Frames{"0.00,200.00 100.00x100.00", "100.00,200.00 100.00x100.00", "0.00,0.00 200.00x200.00",
                    "200.00,200.00 100.00x100.00", "200.00,100.00 100.00x100.00", "200.00,0.00 100.00x100.00"}));
  // 9 modulo the six mosaics for three things is 3, the one with five tiles.
  EXPECT_EQ(Mosaic(3, -9).size(), 5u) << "two of them stay empty";
  // The lowest int has no positive counterpart, yet it must pick a mosaic: 2147483648 is even, so
  // the first of two.
  EXPECT_EQ(ShopPreviewAlgo::PatternFor(4, std::numeric_limits<int>::min())->Aspect, 1.168f);
  EXPECT_FALSE(ShopPreviewAlgo::PatternFor(7, 0));
}

TEST(TileLayout, ArrangesItsChildrenAndIsAsHighAsLooksBest) {
  TestGame game;
  auto object = New<SceneObject>("Mosaic", New<RectTransform>());
  RectOf(*object).SetSize({600, 100});
  auto layout = object->AddComponent<TileLayout>();
  layout->SetPadding({.Left = 10, .Right = 10, .Top = 10, .Bottom = 10});
  layout->ResizeLayout = true;
  auto add = [&] {
    auto child = New<SceneObject>("Tile", New<RectTransform>());
    child->GetTransform().SetParent(&object->GetTransform(), Transform::Keep::LocalPlace);
    return child;
  };
  auto first = add();
  struct Element : UIElement {
    // Keeps the size at the moment of the call, to show that the place was given before.
    void Refresh() override { Seen = RectOf(*this).Size(); }
    Vec2 Seen{0, 0};
  };
  auto element = first->AddComponent<Element>();
  layout->RefreshUIElements = true;
  for (int i = 0; i < 3; ++i) add();

  RectOf(*object).RebuildLayout();
  // Four children at seed 0 have the aspect 1.168, and 600 * 1.168 = 700.8.
  EXPECT_NEAR(RectOf(*object).Size().y, 700.8f, 0.01f);
  // Half of the 580 that the padding leaves.
  EXPECT_NEAR(RectOf(*first).Size().x, 290, 0.01f);
  EXPECT_NEAR(RectOf(*first).OffsetMax().y, -10, 0.01f);
  EXPECT_EQ(RectOf(*first).AnchoredPosition(), Vec2(10, -10)) << "it hangs by its upper left corner";
  EXPECT_EQ(element->Seen, RectOf(*first).Size()) << "it is told when it has its place";

  Rect before = {RectOf(*first).AnchoredPosition(), RectOf(*first).Size()};
  // Seven children now, for which neither the size nor the places may change.
  for (int i = 0; i < 3; ++i) add();
  RectOf(*object).RebuildLayout();
  EXPECT_EQ(before, (Rect{RectOf(*first).AnchoredPosition(), RectOf(*first).Size()})) << "there is no mosaic of seven";
}

}  // namespace ui::zorvik
