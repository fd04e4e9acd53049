/*
 * Tests the byte layout of the seed file, what becomes of damaged files, and when a grid gets a
 * new seed. Each call of `Open` makes a store on the same path, so a later one reads what an
 * earlier one wrote.
 */
#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "engine/host/Application.h"
#include "game/town/map/tiles/seeds/GenerationSeedProvideLogic.h"
#include "game/town/map/tiles/test/TestGround.h"

namespace town::map {

namespace {

struct GenerationSeedsTest : TestGround {
  static Ref<TilesConfigurationSaveLogic> Open() {
    return New<TilesConfigurationSaveLogic>({"anna", "Seeds", "seeds.bin"});
  }
  // Four bytes with the lowest first, so `Count(0)` in a record is the upper half of the grid's
  // id.
  static std::string Count(char count) { return std::string{count, 0, 0, 0}; }
  static std::string Record(char id, char hash, char seed) { return Count(id) + Count(0) + Count(hash) + Count(seed); }

  std::filesystem::path File = The<PersistentData>().PathOf("Seeds/anna/seeds.bin");
};

}  // namespace

TEST_F(GenerationSeedsTest, RecordsAreWrittenInTheirFirstOrderOnAPauseAndAtTheEnd) {
  auto records = Open();
  records->Save(9, {1, 2});
  records->Save(3, {3, 4});
  // Replaces the value of 9, which keeps its place before 3.
  records->Save(9, {5, 6});
  EXPECT_FALSE(std::filesystem::exists(File));
  The<Application>().SetPaused(true);
  EXPECT_EQ(ReadFile(File), Count(2) + Record(9, 5, 6) + Record(3, 3, 4));

  // The pause is over and done with, so it takes `Dispose` to get this record into the file.
  records->Save(-1, {-7, -8});
  records->Dispose();
  EXPECT_EQ(Open()->Load(-1), (TilesConfiguration{-7, -8}));
}

TEST_F(GenerationSeedsTest, AFileThatBeliesItsCountIsDropped) {
  std::string record = Record(9, 1, 2);
  // In turn: one byte too many, a count of 3 with two records, counts of 2147483647 and -1 with
  // one record, and no bytes at all.
  for (auto& bytes : {Count(1) + record + "x", Count(3) + record + Record(8, 1, 2), "\xff\xff\xff\x7f" + record,
                      "\xff\xff\xff\xff" + record, std::string()}) {
    WriteFile(File, bytes);
    EXPECT_FALSE(Open()->Load(9));
  }
  // The second record fails after the first was taken in, and that one stays.
  WriteFile(File, Count(2) + record + Record(9, 3, 4));
  EXPECT_EQ(Open()->Load(9), (TilesConfiguration{1, 2}));
  Game.ExpectError("twice");
}

TEST_F(GenerationSeedsTest, ASeedLastsUntilADecorMoves) {
  MakeGrid({4, 4});
  auto records = Open();
  // The debug seed is returned before the store is touched, so nothing is saved for the grid.
  EXPECT_EQ(GenerationSeedProvideLogic({7, Cells, records, 42}).GetSeed(), 42);
  EXPECT_FALSE(records->Load(7));

  GenerationSeedProvideLogic seeds({7, Cells, records});
  int32_t first = seeds.GetSeed();
  Game.Frame();
  EXPECT_EQ(seeds.GetSeed(), first);
  Build(1, {1, 1}, {1, 1});
  EXPECT_NE(seeds.GetSeed(), first);
}

}  // namespace town::map
