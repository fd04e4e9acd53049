/*
 * Tests the ground of one district from outside: commands go in, and the tiles on show are counted
 * or compared. Start can be called repeatedly within a test to replace the district by one with
 * other decors. The stored seeds outlast such a replacement, and the test of the unchanged ground
 * relies on that.
 */
#include "engine/models/ModelRenderer.h"
#include "engine/random/Random.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/town/map/tiles/test/TestDistrict.h"

namespace town::map {

namespace {

struct TilesEntityTest : testing::Test {
  // A block on a terrace, with decors side by side that are put there in this order.
  void Start(std::vector<int64_t> decors, bool isGenerated = true) {
    // ShownTiles is not bound to a district, so the old ground has to be gone before the next is
    // built.
    if (District) District->Tiles->Dispose();
    Game.Frame();
    District.emplace(std::vector<BoundRect>{{2, 0, 0, 11, 11}});
    // Decor 1 starts at (2, 4) and decor 2 at (5, 4). Each is 3 wide, so they touch without a gap.
    for (int64_t id : decors) District->Build(id, {3 * id - 1, 4}, {3, 2});
    District->Settings.DistrictGenerationEnabled = isGenerated;
    District->Settings.OnTilesRefreshed = [this] { ++TimesRefreshed; };
    District->Start();
  }
  void Refresh(float completion = 0.5f) { District->RefreshTiles->Execute(TestDistrict::Id, completion); }

  // Counts the tiles whose name begins with one of the kinds, each tile once. An empty kind
  // matches them all and so gives the total.
  static int CountShown(std::initializer_list<std::string> kinds) {
    return int(std::ranges::count_if(ShownTiles(), [&](auto& tile) {
      return std::ranges::any_of(kinds, [&](auto& kind) { return tile.starts_with(kind); });
    }));
  }

  // Declared before District, so that it is destroyed after it.
  TestGame Game;
  std::optional<TestDistrict> District;
  int TimesRefreshed = 0;
};

}  // namespace

TEST_F(TilesEntityTest, TwoPathsOfOneNameAreAnError) {
  TestDistrict district({{2, 0, 0, 11, 11}});
  auto dirt = district.Settings.PathsConfig->TryGetTileset("dirt");
  district.Settings.PathsConfig = New<PathsConfig>();
  district.Settings.PathsConfig->TileSets = {dirt, dirt};
  EXPECT_THROW(district.Start(), ArgumentError);
}

TEST_F(TilesEntityTest, TheGroundIsTheSameUntilADecorChanges) {
  Start({1, 2});
  auto first = ShownTiles();
  EXPECT_THAT(first, testing::Contains("flagstone-left 15 2 -13"));
  // Drawn after a layout, to compare with the draw after the next one. Had the layout left its
  // stored seed in the generator, both would be equal.
  int luck = The<Random>().Int(0, 1 << 30);
  Refresh();
  EXPECT_EQ(ShownTiles(), first);
  EXPECT_NE(The<Random>().Int(0, 1 << 30), luck);
  // One layout by Start and one by Refresh.
  EXPECT_EQ(TimesRefreshed, 2);

  // The order in which the same decors were built makes no difference.
  Start({2, 1});
  EXPECT_EQ(ShownTiles(), first);
  // One decor less replaces the stored seed. Going back to both decors then gives new ground,
  // since the earlier arrangement is not remembered.
  Start({1});
  Start({1, 2});
  EXPECT_NE(ShownTiles(), first);
}

TEST_F(TilesEntityTest, EveryCompletionHasPathsAndProps) {
  Start({});
  // Goes beyond 100 on purpose, as a completion of 1.05 must work like 1.
  for (int percent = 0; percent <= 105; percent += 5) {
    Refresh(percent / 100.0f);
    int paths = CountShown({"dirt", "gravel", "paving"});
    EXPECT_GT(paths, 0) << percent;
    // What remains of the total after paths, lawn and navigation markers counts as props here.
    EXPECT_GT(CountShown({""}), paths + CountShown({"lawn", "navigation"})) << percent;
  }
}

TEST_F(TilesEntityTest, OnABeachTheSamePlacesHaveOtherPlants) {
  auto countOfTheBeach = [] {
    return std::ranges::count_if(The<World>().FindAll<ModelRenderer>(),
                                 [](auto& tile) { return tile->GetModel()->Name().starts_with("beach/"); });
  };
  Start({1});
  auto usual = ShownTiles();
  EXPECT_EQ(countOfTheBeach(), 0);
  District->Tiles->Dispose();
  Game.Frame();
  // Set between Dispose and Start because the looks are read when the grid entity is constructed.
  // The fixture's own Start would build a new district and lose them.
  District->Grid->View()->TileLooks = "beach/";
  District->Start();
  EXPECT_EQ(ShownTiles(), usual);
  EXPECT_GT(countOfTheBeach(), 10);
}

TEST_F(TilesEntityTest, WalkableTilesHaveSurfacesWhichOutlastAClearing) {
  Start({1});
  Refresh();
  int walkable = CountShown({"flagstone", "dirt", "gravel", "paving"});
  EXPECT_GE(walkable, 8);
  // One surface for each walkable tile.
  EXPECT_EQ(std::ssize(District->Tiles->GetAllNavSurfaces()), walkable);
  District->ClearMap->Execute(TestDistrict::Id);
  EXPECT_EQ(CountShown({"navigation"}), walkable);
  // The total equals the number of markers, so nothing else is left on show.
  EXPECT_EQ(CountShown({""}), walkable);
}

TEST_F(TilesEntityTest, TheBasicLayoutIsHiddenAndEndsLikeAnyOther) {
  Start({1}, false);
  EXPECT_GT(CountShown({"grass"}), 0);
  EXPECT_THAT(District->Tiles->GetAllNavSurfaces(), testing::IsEmpty());
  // Another district's id must leave this one visible.
  District->SetTilesVisible->Execute(false, TestDistrict::Id + 1);
  EXPECT_FALSE(ShownTiles().empty());
  District->SetTilesVisible->Execute(false, std::nullopt);
  EXPECT_TRUE(ShownTiles().empty());

  District->Tiles->Dispose();
  // The district holds references of its own, so it has to go before the survivors are counted.
  District.reset();
  EXPECT_THAT(Game.Survivors(), testing::IsEmpty());
}

}  // namespace town::map
