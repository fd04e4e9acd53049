/*
 * Writes two lists with one small level each into a folder under the persistent data, and adds
 * that folder to the assets.
 */
#include "game/minigames/match3earlier/test/TestLevels.h"

#include "engine/assets/Assets.h"
#include "engine/files/File.h"
#include "engine/files/PersistentData.h"

namespace minigames::match3earlier {

TestLevels::TestLevels() : _folder(The<PersistentData>().PathOf("assets")) {
  constexpr auto Level =
      R"({"Moves": 5, "Goals": [{"TaskType": "Candy", "Count": 3}], "Bag": "b c", "Board": ["b c"]})";
  Write("config/match3-earlier/Levels", R"({"Levels": ["levels/match3-earlier/01"]})");
  Write("config/match3-earlier/TestLevels", R"({"Levels": ["levels/match3-earlier/test/1"]})");
  Write("levels/match3-earlier/01", Level);
  Write("levels/match3-earlier/test/1", Level);
  Use();
}

void TestLevels::Use() const { The<Assets>().AddFolder(_folder); }

std::string TestLevels::Read(const std::string& key) const { return ReadFile(PathOf(key)); }

void TestLevels::Write(const std::string& key, std::string_view text) const {
  auto path = PathOf(key);
  // Two quick writes could bear the same time, and whoever goes by the time of change would miss
  // the second. So a file that is there already gets its former time plus a second, which moves it
  // forward with each write.
  auto later = Has(key) ? std::filesystem::last_write_time(path) + std::chrono::seconds(1)
                        : std::filesystem::file_time_type::clock::now();
  WriteFile(path, text);
  std::filesystem::last_write_time(path, later);
}

}  // namespace minigames::match3earlier
