/*
 * Checks how rectangles derive size and place from what is above them: when that is resized, when
 * they are moved or given offsets, when they change parents, and when their settings come from
 * JSON. The fixture holds on to the objects, as Make hands out bare references.
 */
#include "engine/canvas/RectTransform.h"

#include "engine/assets/ObjectReader.h"
#include "engine/base/Failure.h"
#include "engine/scene/SceneObject.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

struct RectTransformTest : testing::Test {
  // Makes a square of 100. The size is set before there is a parent, where it equals the size
  // delta, and LocalPlace then keeps the settings.
  RectTransform& Make(RectTransform* parent = nullptr) {
    Objects.push_back(New<SceneObject>("rect", New<RectTransform>()));
    auto& rect = RectOf(*Objects.back());
    rect.SetSize({100, 100});
    if (parent) rect.SetParent(parent, Transform::Keep::LocalPlace);
    return rect;
  }

  TestGame Game;
  std::vector<Ref<SceneObject>> Objects;
};

}  // namespace

TEST_F(RectTransformTest, FollowsItsParentByItsAnchors) {
  auto& parent = Make();
  parent.SetSize({200, 100});
  parent.SetPivot({0, 0});

  struct Case {
    Vec2 AnchorMin, AnchorMax, Pivot, Position, SizeDelta;
    Vec2 Size, PivotInParent;
  };
  for (auto& c : {
           Case{{0.5, 0.5}, {0.5, 0.5}, {0.5, 0.5}, {10, 0}, {50, 20}, {50, 20}, {210, 100}},
           Case{{0, 0}, {1, 1}, {0.5, 0.5}, {0, 0}, {-20, -40}, {380, 160}, {200, 100}},
           Case{{0, 1}, {1, 1}, {0, 1}, {5, -5}, {-10, 30}, {390, 30}, {5, 195}},
           Case{{0.25, 0}, {0.75, 0}, {1, 0}, {0, 0}, {0, 10}, {200, 10}, {300, 0}},
       }) {
    // Back to the first size, so that each case has to follow the growth to 400 x 200 below.
    parent.SetSize({200, 100});
    auto& rect = Make(&parent);
    rect.SetAnchors(c.AnchorMin, c.AnchorMax);
    rect.SetPivot(c.Pivot);
    rect.SetAnchoredPosition(c.Position);
    rect.SetSizeDelta(c.SizeDelta);
    parent.SetSize({400, 200});

    EXPECT_EQ(rect.Size(), c.Size);
    EXPECT_EQ(Vec2(rect.LocalPosition()), c.PivotInParent);
    EXPECT_EQ(rect.OffsetMax() - rect.OffsetMin(), c.SizeDelta);
  }
}

TEST_F(RectTransformTest, KeepsItsAnchorsWhenItIsMovedOrResized) {
  auto& parent = Make();
  parent.SetSize({200, 100});
  auto& rect = Make(&parent);
  rect.SetAnchors({0, 0}, {1, 0});

  rect.SetSize(AxisX, 120);
  rect.SetSize(AxisY, 30);
  rect.SetPosition({-10, 20, 0});

  // The anchors are 200 apart, so a width of 120 is a delta of -80. Halfway between them is (0,
  // -50) from the parent's middle, and y 20 is 70 above that.
  EXPECT_EQ(rect.SizeDelta(), Vec2(-80, 30));
  EXPECT_EQ(rect.AnchoredPosition(), Vec2(-10, 70));

  rect.SetOffsets({10, 5}, {-10, 25});
  EXPECT_EQ(rect.Size(), Vec2(180, 20));
  EXPECT_EQ(rect.WorldCorners()[0], Vec3(-90, -45, 0));
  EXPECT_EQ(rect.WorldCorners()[2], Vec3(90, -25, 0));
}

TEST_F(RectTransformTest, LandsInANewParentAsItWasLaidOutOrWhereItWas) {
  auto& small = Make();
  auto& large = Make();
  large.SetSize({500, 500});
  auto& rect = Make(&small);
  rect.SetAnchors({1, 1});
  rect.SetAnchoredPosition({-10, -10});

  rect.SetParent(&large, Transform::Keep::LocalPlace);
  EXPECT_EQ(rect.AnchoredPosition(), Vec2(-10, -10));
  // The large square's corner is 250 from its middle, and 10 back from there is 240.
  EXPECT_EQ(rect.Position(), Vec3(240, 240, 0));

  rect.SetParent(&small);
  EXPECT_EQ(rect.Position(), Vec3(240, 240, 0));
  // This time the place in the world is kept: the small one's corner is at 50, and 240 - 50 = 190.
  EXPECT_EQ(rect.AnchoredPosition(), Vec2(190, 190));
}

TEST_F(RectTransformTest, APlainTransformAboveIsAPointAndHasNoRectangle) {
  auto plain = New<SceneObject>("bubble");
  auto& rect = Make();
  rect.SetAnchors({0, 0}, {1, 1});
  rect.SetParent(&plain->GetTransform());

  // Stretched over a point, it has its size delta alone.
  EXPECT_EQ(rect.Size(), Vec2(100, 100));
  EXPECT_THROW(RectOf(*plain), InvalidOperation);
}

TEST_F(RectTransformTest, IsPlacedByNamesInData) {
  auto read = [](std::string_view fields) {
    auto data = ParseJson(fmt::format(R"([{{"name": "Card", "RectTransform": {}}}])", fields));
    return ObjectReader("card.json").Read(data)[0];
  };
  auto corner = read(R"({"Anchors": "TopRight", "Position": [-16, -8], "Size": [50, 40]})");
  EXPECT_EQ(RectOf(*corner).AnchorMin(), Vec2(1, 1));
  EXPECT_EQ(RectOf(*corner).OffsetMax(), Vec2(-16, -8)) << "the pivot is in the same corner";
  EXPECT_EQ(RectOf(*corner).Size(), Vec2(50, 40));

  auto half = read(R"({"Anchors": [0, 0, 0.5, 1], "Pivot": [0, 0]})");
  EXPECT_EQ(RectOf(*half).AnchorMax(), Vec2(0.5, 1));
  EXPECT_EQ(RectOf(*half).Pivot(), Vec2(0, 0));
}

}  // namespace engine
