/*
 * Checks the choice of a locale, and then the game's own text files, so that a forgotten
 * translation fails here.
 */
#include "engine/text/StringTables.h"

#include "engine/data/Json.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/test/TestGame.h"

namespace engine {

TEST(StringTables, ThePlayersLanguageDecidesAndElseItIsEnglish) {
  TestGame game;
  // An unknown language is passed over; if none fits, or the list is empty, it is en.
  std::pair<std::vector<std::string>, std::string> cases[] = {
      {{"kk", "ru"}, "kk"}, {{"la"}, "en"}, {{"la", "ru", "en"}, "ru"}, {{}, "en"}};
  for (auto& [preferred, chosen] : cases) {
    The<StringTables>().SelectPreferred(preferred);
    EXPECT_EQ(The<StringTables>().Locale(), chosen);
  }
}

TEST(StringTables, EveryTextIsInEveryLanguageWithTheSamePlaceholders) {
  TestGame game;
  // Compares how many signs there are, not their names or order: "{0} of {1}" counts 2.
  auto placeholders = [](const std::string& text) {
    return std::ranges::count_if(text, [](char letter) { return letter == '{' || letter == '$'; });
  };
  for (auto& file : std::filesystem::directory_iterator(GameFolder() / "assets/texts")) {
    Json table = ParseJson(ReadFile(file.path()));
    // The list of locales is an array and has no entries to check.
    if (!table.is_object()) continue;
    for (auto& [key, entry] : table.items()) {
      for (auto& locale : The<StringTables>().Locales()) {
        // A locale that the entry lacks reads as empty and so fails the next line.
        std::string text = entry.value(locale, "");
        EXPECT_NE(text, "") << key << " in " << locale;
        EXPECT_EQ(placeholders(text), placeholders(entry.value("en", ""))) << key << " in " << locale;
      }
    }
  }
}

}  // namespace engine
