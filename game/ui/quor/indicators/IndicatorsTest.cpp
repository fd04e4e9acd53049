/*
 * Checks the lights of the dots by reading the alpha of their pictures, for grouped cards and for
 * a plain row of pages. The grouped tests run on a small list whose delegate makes the cells, and
 * the plain one wires pool, spawn logic and blend logic by hand. In both, a change of a property
 * must show in the lights at once, without a frame in between.
 */
#include "engine/assets/ObjectReader.h"
#include "engine/canvas/Image.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/ui/quor/indicators/IndexerGroupView.h"
#include "game/ui/quor/indicators/IndexersBlendLogic.h"
#include "game/ui/quor/indicators/IndexersGroupBlendLogic.h"
#include "game/ui/quor/indicators/IndexersSpawnLogic.h"

namespace ui::quor {

namespace {

// The fields Active and Inactive name the two children, and LightsIn finds the same children by
// these names.
Ref<SceneObject> MakeDot() {
  return ObjectReader("dot.json").ReadOne(ParseJson(R"({
    "name": "Dot", "RectTransform": {}, "ui.quor.IndexerView": {"Active": "Lit", "Inactive": "Unlit"},
    "children": [{"name": "Unlit", "Image": {}}, {"name": "Lit", "Image": {}}]})"));
}

using Lights = std::vector<float>;

// How much each dot is lit. Its other picture must have the rest.
Lights LightsIn(const Transform& row) {
  Lights lights;
  for (int i = 0; i < row.ChildCount(); ++i) {
    auto& dot = row.Child(i);
    // Dots that were cleared away are hidden but remain children until the frame ends. Without
    // this line they would be counted along with the new ones.
    if (!dot.Owner().IsActive()) continue;
    float lit = dot.Find("Lit")->Owner().GetComponent<Image>()->Alpha();
    EXPECT_EQ(dot.Find("Unlit")->Owner().GetComponent<Image>()->Alpha(), 1 - lit);
    lights.push_back(lit);
  }
  return lights;
}

// Groups of three, two and two cards, of which the window shows the first two.
struct Groups : Object, IListDelegate {
  int GetNumberOfCells(ListScroller&) override { return 3; }
  float GetCellViewSize(ListScroller&, int) override { return 200; }
  Ref<ListCellView> GetCellView(ListScroller& list, int group) override {
    auto cell = list.GetCellView(Model->GetComponent<IndexerGroupCellView>());
    // Gives group 0 the cards 0 to 2, group 1 the cards 3 and 4, and group 2 the cards 5 and 6.
    cell->SetData(group == 0 ? 3 : 2, group == 0 ? 0 : 1 + 2 * group);
    return cell;
  }

  Ref<SceneObject> Model = ObjectReader("group.json").ReadOne(ParseJson(R"({
    "name": "Group", "RectTransform": {}, "ui.quor.IndexerGroupCellView": {"IndexerGroupView": "."},
    "ui.quor.IndexerGroupView": {"Layout": "Dots", "IndexerTemplate": "Dot"},
    "children": [{"name": "Dots"}, {
      "name": "Dot", "ui.quor.IndexerView": {"Active": "Lit", "Inactive": "Unlit"},
      "children": [{"name": "Unlit", "Image": {}}, {"name": "Lit", "Image": {}}]}]})"));
};

struct GroupDotsTest : testing::Test {
  GroupDotsTest() {
    The<World>().ActiveScene().Add(Row);
    // Cells are 200 wide, so a window of 300 holds group 0 and part of group 1, while group 2
    // begins no earlier than 400.
    RectOf(*Row).SetSize({300, 20});
    List->Direction = AxisX;
    List->SetDelegate(New<Groups>());
    List->ReloadData();
  }

  // The group view sits on the same object as its cell, as the "." in the model says.
  Ref<IndexerGroupView> Group(int index) { return List->CellViewAt(index)->Owner().GetComponent<IndexerGroupView>(); }
  Lights LightsOf(int group) { return LightsIn(*List->CellViewAt(group)->GetTransform().Find("Dots")); }

  TestGame Game;
  Ref<SceneObject> Row = New<SceneObject>("Row", New<RectTransform>());
  Ref<ListScroller> List = Row->AddComponent<ListScroller>();
};

}  // namespace

TEST_F(GroupDotsTest, AGroupKeepsItsDotsUntilThereAreMoreOrLess) {
  auto group = Group(0);
  EXPECT_EQ(LightsOf(0), (Lights{1, 0, 0}));
  // Quarters and halves are exact in a float, so the lights can be compared without a tolerance.
  // This uneven light also shows whether SetCount(3) made new dots, as those would start with 1,
  // 0, 0.
  group->SetBlend(1, 2, 0.25f);
  group->SetCount(3);
  EXPECT_EQ(LightsOf(0), (Lights{0, 0.75f, 0.25f}));
  group->SetCount(4);
  EXPECT_EQ(LightsOf(0), (Lights{1, 0, 0, 0}));
  // Left and right are the same dot, which is then fully lit whatever the blend is.
  group->SetBlend(3, 3, 0.25f);
  EXPECT_EQ(LightsOf(0), (Lights{0, 0, 0, 1}));
  // Four dots end at index 3, so 4 is out of range.
  EXPECT_THROW(group->SetBlend(3, 4, 0.25f), std::out_of_range);
  group->SetCount(0);
  // With no dots left there is no last one to light, and the call must do nothing.
  group->SetLastActive();
  EXPECT_EQ(LightsOf(0), Lights());
}

TEST_F(GroupDotsTest, TheLightFadesWithinAGroupAndLeapsBetweenTwo) {
  // The values are the blend, the left and right card, and the left and right group.
  auto blend = New<Property<ScrollBlend>>(ScrollBlend{0.5f, 0, 1, 0, 0});
  auto logic = New<IndexersGroupBlendLogic>({.ListScroller = List, .Blend = blend});
  EXPECT_EQ(LightsOf(0), (Lights{0.5f, 0.5f, 0}));
  blend->Set({0.25f, 3, 4, 1, 1});
  EXPECT_EQ(LightsOf(1), (Lights{0.75f, 0.25f}));
  // Cards 2 and 3 lie in different groups, so the 0.25 is ignored: the last dot of group 0 and the
  // first of group 1 are both fully lit.
  blend->Set({0.25f, 2, 3, 0, 1});
  EXPECT_EQ(LightsOf(0), (Lights{0, 0, 1}));
  EXPECT_EQ(LightsOf(1), (Lights{1, 0}));
  // Group 2 has no cell, so only the last dot of group 1 is lit and the right side is skipped.
  blend->Set({0.25f, 4, 5, 1, 2});
  EXPECT_EQ(LightsOf(1), (Lights{0, 1})) << "the other group isn't visible";
}

TEST(PageDots, ThereIsOneForEachPageAndTheLightGoesAlong) {
  TestGame game;
  auto row = New<SceneObject>("Row", New<RectTransform>());
  The<World>().ActiveScene().Add(row);
  auto original = MakeDot();
  auto pool =
      New<content::TemplatePool<IndexerView>>(original->GetComponent<IndexerView>(), &row->GetTransform(), false);
  auto count = New<Property<int>>(1);
  auto blend = New<Property<ScrollBlend>>();
  auto dots = New<Collection<Ref<IIndexerView>>>();
  auto spawn = New<IndexersSpawnLogic<IndexerView>>({.ViewPool = pool, .CellCount = count, .ActiveViews = dots});
  auto light = New<IndexersBlendLogic>({.ActiveViews = dots, .Blend = blend});
  auto lights = [&] { return LightsIn(row->GetTransform()); };
  EXPECT_EQ(lights(), Lights()) << "a single page needs none";

  count->Set(4);
  EXPECT_EQ(lights(), (Lights{1, 0, 0, 0}));
  // A quarter of the way from page 2 to page 3: dot 2 keeps 0.75 and dot 3 has 0.25.
  blend->Set({0.25f, 2, 3});
  EXPECT_EQ(lights(), (Lights{0, 0, 0.75f, 0.25f}));
  blend->Set({0, 3, 3});
  EXPECT_EQ(lights(), (Lights{0, 0, 0, 1}));

  // The blend still points at index 3, which three dots don't have, so the blend logic leaves the
  // row as it was spawned, with the first dot lit.
  count->Set(3);
  EXPECT_EQ(lights(), (Lights{1, 0, 0})) << "until the carousel has settled as well";
  // With five dots index 3 exists again, and the light goes there although the blend was not set
  // anew.
  count->Set(5);
  EXPECT_EQ(lights(), (Lights{0, 0, 0, 1, 0}));
}

}  // namespace ui::quor
