/*
 * Checks where rows, columns and grids put their children, by running frames of a test game and
 * reading the rectangles afterwards. The fixture hangs a screen into the active scene, and the
 * tests build their groups below it, apart from the one that lays out a template. A change to a
 * group takes effect with the next frame or with an explicit rebuild, so places are read after one
 * of these. They are compared as text of the form "begin..end", in the order of the children.
 */
#include "engine/canvas/GridGroup.h"

#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/LinearGroup.h"
#include "engine/canvas/SizeFitter.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

// Like a text: so many letters of ten by ten, which wrap.
class Letters : public Component, public ILayoutElement {
 public:
  // The height depends on the width that the rectangle has by then, so widths must be arranged
  // before heights are measured. With 25 letters in a width of 100, 10 fit in a line, and 2.5
  // lines are rounded up to 3, which makes 30. At least one letter counts per line, or a width
  // below 10 would divide by zero.
  LayoutNeeds Needs(Axis axis) override {
    if (axis == AxisX) return {10, 10 * Count, -1};
    float inLine = std::max(1.0f, std::floor(RectOf(*this).Size().x / 10));
    return {10, std::ceil(Count / inLine) * 10, -1};
  }

  float Count = 0;
};

struct LayoutTest : testing::Test {
  LayoutTest() { The<World>().ActiveScene().Add(Screen); }

  // With no other component the rectangle tells no needs, so a row or column that does not expand
  // works with the size given here.
  RectTransform& Make(SceneObject& parent, Vec2 size) {
    auto object = New<SceneObject>("rect", New<RectTransform>());
    auto& rect = RectOf(*object);
    rect.SetParent(&parent.GetTransform(), Transform::Keep::LocalPlace);
    rect.SetSize(size);
    return rect;
  }

  template <class Group>
  Ref<Group> MakeGroup(SceneObject& parent, Vec2 size) {
    return Make(parent, size).Owner().AddComponent<Group>();
  }

  // Where a rectangle begins and ends along an axis, seen from the upper left of its parent.
  static std::string Span(const Transform& child, Axis axis) {
    auto& rect = dynamic_cast<const RectTransform&>(child);
    auto& parent = *rect.ParentRect();
    auto from = rect.ToWorld({rect.GetRect().Min, 0}), to = rect.ToWorld({rect.GetRect().Max(), 0});
    auto corner = parent.ToWorld({parent.GetRect().Min.x, parent.GetRect().Max().y, 0});
    // World heights grow upwards while spans count downwards, so y is subtracted from the corner
    // and the upper edge comes first.
    return axis == AxisX ? fmt::format("{}..{}", from.x - corner.x, to.x - corner.x)
                         : fmt::format("{}..{}", corner.y - to.y, corner.y - from.y);
  }

  static std::string Spans(const Component& group, Axis axis) {
    std::string spans;
    auto& rect = group.GetTransform();
    for (int i = 0; i < rect.ChildCount(); ++i) spans += (i ? " " : "") + Span(rect.Child(i), axis);
    return spans;
  }

  // Members are made in this order and go in the opposite one, so the game outlives the reference
  // to the screen.
  TestGame Game;
  Ref<SceneObject> Screen = New<SceneObject>("screen", New<RectTransform>());
};

}  // namespace

TEST_F(LayoutTest, AHiddenGroupKeepsNoDestroyedChildInMemory) {
  auto row = MakeGroup<HorizontalGroup>(*Screen, {300, 50});
  Make(row->Owner(), {40, 20});
  Game.Frame();
  // By now the row has laid out its child and may hold a reference to it. A hidden row is not laid
  // out again, so it must have let go by the time the child is destroyed.
  row->Owner().SetActive(false);
  row->GetTransform().Child(0).Owner().Destroy();
  EXPECT_THAT(Game.Survivors(), testing::IsEmpty());
}

TEST_F(LayoutTest, ARowGivesEachWhatItNeedsAndSharesTheRest) {
  auto row = MakeGroup<HorizontalGroup>(*Screen, {300, 50});
  row->SetPadding({.Left = 10, .Right = 10, .Top = 5, .Bottom = 5});
  row->SetSpacing(10);
  Make(row->Owner(), {40, 20});
  auto element = Make(row->Owner(), {1, 1}).Owner().AddComponent<LayoutElement>();
  element->SetMin(AxisX, 20);
  element->SetPreferred(AxisX, 60);
  element->SetPreferred(AxisY, 30);

  auto after = [&](auto&& change) {
    change();
    Game.Frame();
    return Spans(*row, AxisX);
  };
  EXPECT_EQ(after([] {}), "10..50 60..120");
  EXPECT_EQ(Spans(*row, AxisY), "5..25 5..35");
  // The children prefer 40 and 60, which with the spacing and 20 of padding makes 130 of 300. The
  // 170 left over move the start from 10 to 180.
  EXPECT_EQ(after([&] { row->SetChildAlignment(Alignment::Right); }), "180..220 230..290");
  EXPECT_EQ(Spans(*row, AxisY), "15..35 10..40");
  // The one flexible child takes all 170, so it grows from 60 to 230.
  EXPECT_EQ(after([&] { element->SetFlexible(AxisX, 1); }), "10..50 60..290");
  // The row needs at least 90 and prefers 130, so 110 is halfway, and the element gets 40, halfway
  // between 20 and 60.
  EXPECT_EQ(after([&] { RectOf(*row).SetSize({110, 50}); }), "10..50 60..100") << "shrinks when there is less room";
  EXPECT_EQ(after([&] { RectOf(*row).SetSize({50, 50}); }), "10..50 60..80") << "but not below its minimum";
}

TEST_F(LayoutTest, ARowPassesOverWhoTakesNoPart) {
  auto row = MakeGroup<HorizontalGroup>(*Screen, {300, 50});
  Make(row->Owner(), {40, 20});
  auto floating = Make(row->Owner(), {40, 20}).Owner().AddComponent<LayoutElement>();
  auto& last = Make(row->Owner(), {50, 20});
  Game.Frame();
  EXPECT_EQ(Span(last, AxisX), "80..130");

  floating->SetIgnoresLayout(true);
  Game.Frame();
  EXPECT_EQ(Span(last, AxisX), "40..90");
  EXPECT_EQ(Span(floating->GetTransform(), AxisX), "40..80") << "stays where it was";

  row->GetTransform().Child(0).Owner().SetActive(false);
  Game.Frame();
  EXPECT_EQ(Span(last, AxisX), "0..50");

  last.MoveToFirstSibling();
  last.SetLocalScale({0.5, 1, 1});
  row->SetHeedsScale(true);
  // The hidden child has moved from index 0 to 1, since the last one now stands before it.
  row->GetTransform().Child(1).Owner().SetActive(true);
  Game.Frame();
  // At half scale the first takes 25 of its 50, and the next begins there. The floating one still
  // keeps its old place, even though it overlaps.
  EXPECT_EQ(Spans(*row, AxisX), "0..25 25..65 40..80");
}

TEST_F(LayoutTest, HeightsFollowWidths) {
  auto column = MakeGroup<VerticalGroup>(*Screen, {100, 10});
  column->Owner().AddComponent<SizeFitter>()->SetFit(SizeFitter::Fit::None, SizeFitter::Fit::Preferred);
  auto letters = Make(column->Owner(), {1, 1}).Owner().AddComponent<Letters>();
  Make(column->Owner(), {30, 30});

  letters->Count = 25;
  Game.Frame();
  // The letters would like a width of 250 but get the 100 of the column, hence three lines. At a
  // width of 50 they need five, which pushes the other child down to 50.
  EXPECT_EQ(Spans(*column, AxisY), "0..30 30..60");
  EXPECT_EQ(RectOf(*column).Size(), Vec2(100, 60));

  RectOf(*column).SetSize(AxisX, 50);
  Game.Frame();
  EXPECT_EQ(Spans(*column, AxisY), "0..50 50..80");
}

TEST_F(LayoutTest, ARebuildIsCompleteWhenItReturnsAlsoInATemplate) {
  auto card = New<SceneObject>("template", New<RectTransform>());
  card->AddComponent<VerticalGroup>();
  card->AddComponent<SizeFitter>()->SetFit(SizeFitter::Fit::Preferred, SizeFitter::Fit::Preferred);
  card->SetActive(false);
  auto row = MakeGroup<HorizontalGroup>(*card, {1, 1});
  Make(row->Owner(), {30, 20});
  Make(row->Owner(), {40, 25});

  // No frame runs in this test, so the sizes must be final when this call returns.
  RectOf(*card).RebuildLayout();

  EXPECT_EQ(RectOf(*card).Size(), Vec2(70, 25));
  EXPECT_EQ(Spans(*row, AxisX), "0..30 30..70");
}

TEST_F(LayoutTest, AGridFillsItsRowsFromTheTopLeft) {
  auto grid = MakeGroup<GridGroup>(*Screen, {100, 100});
  grid->SetCellSize({30, 20});
  grid->SetSpacing({5, 10});
  for (int i = 0; i < 4; ++i) Make(grid->Owner(), {1, 1});
  Game.Frame();
  // Three cells and two gaps fill the width exactly, 3 * 30 + 2 * 5 = 100, so the fourth cell
  // starts a new row at 20 + 10.
  EXPECT_EQ(Spans(*grid, AxisX), "0..30 35..65 70..100 0..30");
  EXPECT_EQ(Spans(*grid, AxisY), "0..20 0..20 0..20 30..50");

  grid->SetColumns(2);
  grid->SetChildAlignment(Alignment::Center);
  Game.Frame();
  // Two columns take 65, and half of the remaining 35 lies before them.
  EXPECT_EQ(Spans(*grid, AxisX), "17.5..47.5 52.5..82.5 17.5..47.5 52.5..82.5");
}

TEST_F(LayoutTest, AGridOfCellsWithoutASizeHasAllInOneRow) {
  auto grid = MakeGroup<GridGroup>(*Screen, {100, 100});
  // The width divided by this cell size is about 1e22, far more columns than an int can hold.
  grid->SetCellSize({1e-20f, 20});
  for (int i = 0; i < 2; ++i) Make(grid->Owner(), {1, 1});
  Game.Frame();
  EXPECT_EQ(Spans(*grid, AxisY), "0..20 0..20");
}

TEST_F(LayoutTest, TellsOfNewSizesOnceTheyAreFinal) {
  struct Listener : Component, ISizeListener {
    void OnSizeChanged() override { Seen.push_back(RectOf(*this).Size().x); }
    std::vector<float> Seen;
  };
  auto row = MakeGroup<HorizontalGroup>(*Screen, {200, 50});
  row->SetExpands(AxisX, true);
  auto listener = Make(row->Owner(), {40, 20}).Owner().AddComponent<Listener>();
  Game.Frame();
  Make(row->Owner(), {40, 20});
  RectOf(*row).SetSize({500, 50});
  RectOf(*row).SetSize({600, 50});
  Game.Frame();
  Game.Frame();

  // Alone, the child gets all 200; with a second one it gets half of 600. The width of 500 in
  // between is never told, and the last frame adds nothing.
  EXPECT_EQ(listener->Seen, (std::vector<float>{200, 300}));
}

}  // namespace engine
