/*
 * Tests how props are scattered, with seed 3 throughout. Each case sets up a grid, decors and a
 * few props, runs the resolver and reads the text sketch, in which a prop shows as the first
 * letter of its key and a decor as #. The cases cover the population and the weights, the clear
 * view, and the history of the provider.
 */
#include "game/town/map/tiles/props/PropsResolver.h"

#include "game/town/map/tiles/test/TestGround.h"

namespace town::map {

namespace {

struct PropsTest : TestGround {
  Ref<DistrictPropsProvideLogic> Provider() const { return New<DistrictPropsProvideLogic>({Config, Tiles}); }

  std::string Scatter(Ref<DistrictPropsProvideLogic> provider, float completion) {
    Maps->ClearTiles();
    New<PropsResolver>({Maps, Config, provider, [] { return 3; }})->Resolve(completion);
    return fmt::format("{}", fmt::join(Sketch(), ""));
  }

  Ref<PropsConfig> Config = New<PropsConfig>();
};

}  // namespace

TEST_F(PropsTest, ADistrictHasMorePropsAndOthersAsItGrows) {
  MakeGrid({12, 12});
  Build(1, {4, 4}, {3, 3});
  Config->MinPopulation = 0.1f;
  Config->MaxPopulation = 0.6f;
  AddProp("a", 1, {1, 1}, {0, 0.5f});
  AddProp("b", 1, {1, 1}, {0.5f, 1});
  AddProp("B", 2, {2, 2}, {0.5f, 1});
  // Of 135 free cells about 121 stay empty at a chance of 0.1, and no more than some 54 at 0.6, so
  // the factor of 2 below leaves a margin.
  auto young = Scatter(Provider(), 0), grown = Scatter(Provider(), 1);
  EXPECT_THAT(young, testing::MatchesRegex("[ #]*a[ #a]*"));
  EXPECT_THAT(grown, testing::MatchesRegex("[ #b]*B[ #bB]*"));
  EXPECT_GT(std::ranges::count(young, ' '), 2 * std::ranges::count(grown, ' '));

  // One bias of 0 shuts out the large prop by its group, the other both small ones by their size.
  Config->GroupsBiases = {{"B", 0}};
  Config->SizeBiases = {{{1, 1}, 0}};
  EXPECT_THAT(Scatter(Provider(), 1), testing::MatchesRegex("[ #]*"));
}

TEST_F(PropsTest, NothingTallStandsBetweenTheCameraAndASmallDecorOrAStreet) {
  MakeGrid({8, 4});
  Build(1, {3, 0}, {1, 1});
  Build(2, {5, 0}, {3, 3});
  Config->MinPopulation = Config->MaxPopulation = 1;
  Config->ClearView = 2;
  AddProp("a", 1);
  // Without tall groups the view doesn't matter, and a chance of 1 fills every cell.
  EXPECT_EQ(Scatter(Provider(), 0.5f).find(' '), std::string::npos);

  // Now the decor of one cell clears columns 1 to 3 up to row 2. The one of 3 by 3 is too large to
  // be hidden, so a prop may stand right beside it.
  Config->TallGroups = {"a"};
  Scatter(Provider(), 0.5f);
  // There are streets on all sides, and the camera looks over those below and to the right from behind the props.
  EXPECT_THAT(Sketch(), testing::ElementsAre("aaaaaaa ",  //
                                             "a   a###",  //
                                             "a   a###",  //
                                             "   # ###"));
}

TEST_F(PropsTest, NothingTallStandsBetweenTheCameraAndASlimProp) {
  MakeGrid({14, 14});
  Config->MinPopulation = Config->MaxPopulation = 0.5f;
  Config->ClearView = 2;
  for (auto key : {"flower", "tree", "lamp"}) AddProp(key, 1);
  Config->TallGroups = {"tree"};
  Config->SlimGroups = {"lamp"};
  Scatter(Provider(), 0.5f);
  auto rows = Sketch();
  int lamps = 0, trees = 0;
  for (IntVec2 cell : map::Cells({0, 0}, {14, 14})) {
    // The sketch starts with the highest row, so a smaller index is nearer to the camera, and the
    // loops below look up and to the left.
    char look = rows[cell.y][cell.x];
    trees += look == 't';
    if (look != 'l') continue;
    ++lamps;
    for (int y = std::max(cell.y - 2, 0); y <= cell.y; ++y) {
      for (int x = std::max(cell.x - 2, 0); x <= cell.x; ++x)
        EXPECT_TRUE(IntVec2(x, y) == cell || rows[y][x] == 'f' || rows[y][x] == ' ') << x << ", " << y;
    }
  }
  // Without enough of both, the checks above could pass on an almost empty grid.
  EXPECT_GT(lamps, 3);
  EXPECT_GT(trees, 3);
}

TEST_F(PropsTest, WhatWasJustChosenIsHeldBackButNotInTheNextLayout) {
  MakeGrid({5, 1});
  Config->MinPopulation = Config->MaxPopulation = 1;
  Config->PropsHistorySize = 2;
  AddProp("a", 1);
  auto provider = Provider();
  // The only prop is chosen, then held back, which empties the history, and so on in turn.
  EXPECT_EQ(Scatter(provider, 0.5f), "a a a");
  // The first layout ends with the prop in the history. If Resolve didn't clear it, this one would
  // begin with a gap.
  EXPECT_EQ(Scatter(provider, 0.5f), "a a a");
}

}  // namespace town::map
