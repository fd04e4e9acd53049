/*
 * Pins down how windows of completion weigh, how tiles are read from JSON, and which tile a
 * collection gives for a type and a size. The first two tests bring all their data along. The last
 * one adds tiles to the ground of the fixture before it asks for the collection.
 */
#include "game/town/map/tiles/test/TestGround.h"

namespace town::map {

using TileTest = TestGround;

TEST_F(TileTest, AWindowOfCompletionFadesOutFadesInOrPeaks) {
  struct Case {
    DistrictCompletion Window;
    // OfPath is the answer of the bare window, OfProp that of a prop with this window. They differ
    // only in the last case, where the window has no width.
    float Completion, OfPath, OfProp;
  };
  // The window from 0.5 to 2 is clamped to end at 1, so 0.75 gives (0.75 - 0.5) / (1 - 0.5) = 0.5.
  // In the one from 0.2 to 0.6, 0.55 lies past the peak: (0.55 - 0.6) / (0.4 - 0.6) = 0.25.
  for (auto [window, completion, ofPath, ofProp] : std::initializer_list<Case>{{{0, 0.5f}, 0, 1, 1},
                                                                               {{0, 0.5f}, 0.25f, 0.5f, 0.5f},
                                                                               {{0, 0.5f}, 0.5f, 0, 0},
                                                                               {{0.5f, 2}, 0.5f, 0, 0},
                                                                               {{0.5f, 2}, 0.75f, 0.5f, 0.5f},
                                                                               {{0.5f, 2}, 1, 1, 1},
                                                                               {{0.2f, 0.6f}, 0.1f, 0, 0},
                                                                               {{0.2f, 0.6f}, 0.3f, 0.5f, 0.5f},
                                                                               {{0.2f, 0.6f}, 0.4f, 1, 1},
                                                                               {{0.2f, 0.6f}, 0.55f, 0.25f, 0.25f},
                                                                               {{0, 1}, 1, 0, 0},
                                                                               {{0.3f, 0.3f}, 0.3f, 0, 1}}) {
    SCOPED_TRACE(fmt::format("{} in {} to {}", completion, window.Min, window.Max));
    EXPECT_NEAR(window.WeightAt(completion), ofPath, 1e-5);
    EXPECT_NEAR(PropConfig{.Completion = window}.CalculateItemWeight(completion), ofProp, 1e-5);
  }
  // Without the exclusion these would weigh 0.6, 0.55 and 0.5. Both ends of the excluded window
  // count as inside.
  PropConfig pausing{.Completion = {0, 1}, .ExcludeCompletion = {{0.4f, 0.5f}}};
  for (float completion : {0.4f, 0.45f, 0.5f}) EXPECT_EQ(pausing.CalculateItemWeight(completion), 0);
}

TEST_F(TileTest, TileDataHasTypesByNameOrNumber) {
  // Type 4 is SIDEWALK_CORNER, as the enum counts from 0. The first tile has no size and keeps the
  // default of 1x1.
  auto tiles = TilesData::Read(TextAsset("", R"({"tiles": [
    {"key": "bend", "type": 4, "decorAt": {"x": 1, "y": -1}, "mergeSizes": null, "propConfig": null},
    {"key": "oak", "type": "PROP_2x2", "size": {"x": 2, "y": 2},
     "propConfig": {"group": "trees", "tileWeight": 2, "exclude": [{"min": 0, "max": 0.5}]}}]})"))
                   .Tiles;
  EXPECT_EQ(tiles.at(0)->Type, TileType::SIDEWALK_CORNER);
  EXPECT_EQ(tiles[0]->DecorAt, IntVec2(1, -1));
  EXPECT_EQ(tiles[0]->Size, IntVec2(1, 1));
  EXPECT_FALSE(tiles[0]->MergeSizes || tiles[0]->PropConfig);
  EXPECT_EQ(tiles.at(1)->Type, TileType::PROP_2x2);
  EXPECT_EQ(tiles[1]->PropConfig->ExcludeCompletion.at(0).Max, 0.5f);
}

TEST_F(TileTest, GrassStandsInForAMissingTypeButNotForAMissingSize) {
  AddTile("other", TileType::SIDEWALK, {1, 1}, "brick");
  AddTile("wide corner", TileType::SIDEWALK_CORNER, {3, 3});
  auto tiles = Collection();
  EXPECT_EQ(tiles->GetTile(TileType::PROP_2x2, {2, 2})->Key, ":");
  EXPECT_FALSE(tiles->TryGetTile(TileType::PROP_2x2, {2, 2}));
  // Ten rounds, as a draw among the sidewalks of this size could hit the default by luck.
  for (int i = 0; i < 10; ++i) EXPECT_EQ(tiles->GetTile(TileType::SIDEWALK, {1, 1})->Key, "s");
  // Corners are not filed by size, so even the one added above can't be had this way.
  EXPECT_THROW(tiles->GetTile(TileType::SIDEWALK_CORNER, {3, 3}), ArgumentError);
  EXPECT_THROW(tiles->GetTile(TileType::TREE, {2, 1}), ArgumentError);
}

}  // namespace town::map
