/*
 * Checks how grouped things are numbered as cells, and how the scroll position of one list becomes
 * a blend that a second list follows. The fixture fills both lists with cells of known sizes, so
 * that every expected blend can be worked out from the centres of the cells. The tests of the
 * logics put one on the cards, bring a place into the middle, run a frame and read the shared
 * Blend, which keeps its last value once the logic is gone.
 */
#include "engine/assets/ObjectReader.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/core/scroll/CellPlaces.h"
#include "game/ui/quor/scroll/ScrollBlendLogic.h"
#include "game/ui/quor/scroll/ScrollGroupBlendLogic.h"
#include "game/ui/quor/scroll/SlaveScrollPositionLogic.h"

namespace ui::quor {

namespace {

struct Letters final : MasterScrollBase<char> {};

// Cells that are nothing but room.
struct Room : Object, IListDelegate {
  // The list asks for as many cells as there are sizes. None gets a view, since only the places
  // matter here.
  explicit Room(std::vector<float> sizes) : Sizes(std::move(sizes)) {}
  int GetNumberOfCells(ListScroller&) override { return int(Sizes.size()); }
  float GetCellViewSize(ListScroller&, int index) override { return Sizes[size_t(index)]; }
  Ref<ListCellView> GetCellView(ListScroller&, int) override { return {}; }
  std::vector<float> Sizes;
};

// Seven things in groups that end with the third, the fifth and the last one, and a list that shows them.
struct BlendTest : testing::Test {
  // The cells are a b c _ d e _ f g, with the narrow ones of 30 as spacers. Their centres are 150,
  // 360, 570, 695, 820, 1030, 1155, 1280 and 1490. The padding of 50 lets the first and the last
  // card reach the middle of the window, which is 300 wide.
  BlendTest() {
    Things->SetData({'a', 'b', 'c', 'd', 'e', 'f', 'g'}, {2, 4, 6});
    Screen = ObjectReader("lists.json").ReadOne(ParseJson(R"({
      "name": "Screen", "RectTransform": {}, "Canvas": {}, "children": [
        {"name": "Cards", "RectTransform": {"Size": [300, 200]},
         "ListScroller": {"Direction": "AxisX", "Spacing": 10, "Padding": {"Left": 50, "Right": 50}}},
        {"name": "Titles", "RectTransform": {"Size": [300, 40]},
         "ListScroller": {"Direction": "AxisX", "Padding": {"Left": 20, "Right": 20}}}
      ]})"));
    The<World>().ActiveScene().Add(Screen);
    Fill(*List("Cards"), {200, 200, 200, 30, 200, 200, 30, 200, 200});
    // One title for each group, with centres 260 apart, so a whole step from title to title is a
    // scroll of 260.
    Fill(*List("Titles"), {260, 260, 260});
    // The lists need a frame before a test can rely on their layout.
    Game.Frame();
  }

  Ref<ListScroller> List(std::string_view name) {
    return Screen->GetTransform().Find(name)->Owner().GetComponent<ListScroller>();
  }

  void Fill(ListScroller& list, std::vector<float> sizes) {
    list.SetDelegate(New<Room>(std::move(sizes)));
    list.ReloadData();
  }

  // Brings a place of the cards into the middle of the window.
  ScrollBlend BlendAt(float place) {
    // Half the window is 150, so the centre of the last card, 1490, needs a scroll position of
    // 1340, which is just the end of the list.
    List("Cards")->SetScrollPosition(place - 150);
    Game.Frame();
    return Blend->Value();
  }
  ScrollBlend BlendAtCell(int cell) { return BlendAt(CenterOf(*List("Cards"), cell)); }

  // Stands first, so that the world is there before the constructor adds the screen to it.
  TestGame Game;
  Ref<SceneObject> Screen;
  Ref<Letters> Things = New<Letters>();
  Ref<Property<ScrollBlend>> Blend = New<Property<ScrollBlend>>();
};

}  // namespace

TEST_F(BlendTest, GroupsLieApartByOneCell) {
  EXPECT_EQ(Things->CellCount(), 9);
  EXPECT_EQ(Things->SpacerCellsIndexes(), (std::set{3, 6}));
  // A spacer counts as the thing before it, here c.
  EXPECT_EQ(Things->CellToDataId(3), 2);
  // Two spacers lie before f, so the thing 5 is the cell 7.
  EXPECT_EQ(Things->DataToCellId(5), 7);
  EXPECT_EQ(Things->DataIdToGroupId(4), 1);
  EXPECT_THROW(Things->DataToCellId(7), std::out_of_range);
  int left = 3, right = 3;
  Things->ExpandIdsIgnoringSpacers(left, right);
  // The spacer itself is no neighbour, so both ends move off it to the cards beside it.
  EXPECT_EQ(std::pair(left, right), std::pair(2, 4));

  Things->SetData({'a', 'b'}, {1});
  EXPECT_EQ(Things->CellCount(), 2) << "a single group needs no spacer";
  Things->SetData({'a', 'b'}, {0, 0, 1});
  // The empty group still has a spacer on either side: a _ _ b.
  EXPECT_EQ(std::pair(Things->DataToCellId(1), Things->DataIdToGroupId(1)), std::pair(3, 2)) << "the second is empty";
  Things->SetData({}, {});
  // Without things, any id leads to cell 0, where a filled list throws.
  EXPECT_EQ(Things->DataToCellId(5), 0);
  EXPECT_FALSE(Things->IsSpacerCell(0));
}

TEST_F(BlendTest, ThingsBehindTheLastGroupGetOne) {
  using enum GroupedCells::GroupsResolvePolicy;
  // Takes the groups by value, as ResolveGroups changes them in place.
  auto resolve = [](std::vector<int> groups, auto policy) {
    GroupedCells::ResolveGroups(groups, 7, policy);
    return groups;
  };
  // Append makes a new group of the things 5 and 6, while Expand lets the last group run on to 6.
  EXPECT_EQ(resolve({2, 4}, Append), (std::vector{2, 4, 6}));
  EXPECT_EQ(resolve({2, 4}, Expand), (std::vector{2, 6}));
  EXPECT_EQ(resolve({2, 6}, Append), (std::vector{2, 6}));
  // With no group to widen, there is one that holds everything.
  EXPECT_EQ(resolve({}, Expand), std::vector{6});
}

TEST_F(BlendTest, TellsBetweenWhichThingsAGroupedCarouselStands) {
  auto logic = New<ScrollGroupBlendLogic>({.ListScroller = List("Cards"), .MasterScroll = Things, .Blend = Blend});
  EXPECT_EQ(Blend->Value(), (ScrollBlend{0, 0, 0, 0, 0})) << "at once";

  // A card right in the middle is the right neighbour with the value 1, and the one before it is
  // the left. Across the gap these are the things 2 and 3, of different groups.
  EXPECT_EQ(BlendAtCell(4), (ScrollBlend{1, 2, 3, 0, 1})) << "the first card of the second group";
  // The spacer at 695 lies halfway between the cards at 570 and 820, so the value is 125 / 250.
  EXPECT_EQ(BlendAtCell(3), (ScrollBlend{0.5f, 2, 3, 0, 1})) << "a spacer";
  // Centres within a group are 210 apart, and 52.5 is a quarter of that.
  EXPECT_EQ(BlendAt(CenterOf(*List("Cards"), 1) + 52.5f), (ScrollBlend{0.25f, 1, 2, 0, 0}));
  EXPECT_EQ(BlendAtCell(8), (ScrollBlend{1, 5, 6, 2, 2}));

  logic->Dispose();
  // The list moves, but nobody writes the blend any more, so the last one stays.
  EXPECT_EQ(BlendAtCell(0), (ScrollBlend{1, 5, 6, 2, 2}));
}

TEST_F(BlendTest, TellsAnewWhenAskedAndWhenTheListIsBack) {
  auto force = New<Command<>>();
  auto logic = New<ScrollGroupBlendLogic>(
      {.ListScroller = List("Cards"), .MasterScroll = Things, .Blend = Blend, .ForceUpdate = Observable<>(force)});
  int told = 0;
  // Subscribes after the logic has told its first blend, so only later news counts.
  AddTo(Game, Blend->Changes().Subscribe([&] { ++told; }));
  Game.Run(0.1f);
  EXPECT_EQ(told, 0);
  force->Execute();
  // The list hasn't moved, so the blend is the same, and yet it is told.
  EXPECT_EQ(told, 1);

  auto& cards = List("Cards")->Owner();
  cards.SetActive(false);
  // An inactive list doesn't tell that it scrolls, so the blend stays at the first card until the
  // list is back.
  EXPECT_EQ(BlendAtCell(1).RightIndex, 0);
  cards.SetActive(true);
  Game.Frame();
  EXPECT_EQ(Blend->Value().RightIndex, 1);
}

TEST_F(BlendTest, TellsBetweenWhichPagesAPlainListStands) {
  Fill(*List("Cards"), {200, 200, 200});
  auto count = New<Property<int>>(3);
  auto logic = New<ScrollBlendLogic>({.ListScroller = List("Cards"), .Blend = Blend, .CellCount = count});
  // Unlike the grouped carousel, a plain list at its start has the value 1, with the first cell on
  // both sides.
  EXPECT_EQ(Blend->Value(), (ScrollBlend{1, 0, 0}));
  EXPECT_EQ(BlendAtCell(1), (ScrollBlend{1, 0, 1}));
  // Half of the 210 between two centres.
  EXPECT_EQ(BlendAt(CenterOf(*List("Cards"), 1) + 105), (ScrollBlend{0.5f, 1, 2}));

  int told = 0;
  AddTo(Game, Blend->Changes().Subscribe([&] { ++told; }));
  // Neither the reload nor the new count, which would force the news, gets past the check for an
  // empty list.
  Fill(*List("Cards"), {});
  count->Set(0);
  EXPECT_EQ(told, 0) << "an empty list is nowhere";
}

TEST_F(BlendTest, TheTitlesGoAlongFromGroupToGroup) {
  auto titles = List("Titles");
  auto master = New<ScrollGroupBlendLogic>({.ListScroller = List("Cards"), .MasterScroll = Things, .Blend = Blend});
  auto slave = New<SlaveScrollPositionLogic>({.SlaveScroller = titles, .Blend = Blend});
  BlendAtCell(2);
  // Both neighbours are in group 0, so the titles don't move from card to card.
  EXPECT_EQ(titles->ScrollPosition(), 0) << "still within the first group";
  BlendAtCell(3);
  // The spacer has the value 0.5 between the groups 0 and 1: half of 260.
  EXPECT_EQ(titles->ScrollPosition(), 130);
  BlendAtCell(5);
  EXPECT_EQ(titles->ScrollPosition(), 260);

  // Only one may lead the titles, so the first goes before the second comes.
  slave->Dispose();
  slave = New<SlaveScrollPositionLogic>(
      {.SlaveScroller = titles, .Blend = Blend, .BlendCurve = Curve({{0, 0}, {0.5f, 1}, {1, 1}})});
  BlendAtCell(3);
  // The curve makes 1 of 0.5, so the titles have arrived while the cards are still halfway.
  EXPECT_EQ(titles->ScrollPosition(), 260);
}

}  // namespace ui::quor
