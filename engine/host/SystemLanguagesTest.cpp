/*
 * Sets the environment's language variables and checks which locale the string tables choose from
 * the resulting list.
 */
#include "engine/host/SystemLanguages.h"

#include "engine/test/TestGame.h"
#include "engine/text/StringTables.h"

namespace engine {

TEST(SystemLanguages, CountInTheSystemsOrder) {
  // The sixth case shows how a language without a table is passed over: "de:ru_RU.UTF-8" becomes
  // "de" and "ru", and "ru" is chosen.
  struct Case {
    std::map<const char*, const char*> Variables;
    std::string Locale;
  } cases[] = {
      {{}, "en"},
      {{{"LANG", "kk_KZ.UTF-8"}}, "kk"},
      {{{"LANG", "ru_RU.UTF-8"}, {"LC_MESSAGES", "kk_KZ"}}, "kk"},
      {{{"LANG", "ru_RU.UTF-8"}, {"LC_MESSAGES", "kk_KZ"}, {"LC_ALL", "de_DE@euro"}}, "en"},
      {{{"LANG", "ru_RU.UTF-8"}, {"LANGUAGE", "de:kk_KZ:en"}}, "kk"},
      {{{"LANG", "ru_RU.UTF-8"}, {"LANGUAGE", "de"}}, "ru"},
      {{{"LANG", "ru_RU.UTF-8"}, {"LANGUAGE", "ru"}, {"LC_ALL", "C"}}, "en"},
  };
  auto variables = {"LANG", "LC_MESSAGES", "LC_ALL", "LANGUAGE"};
  for (auto& [set, locale] : cases) {
    TestGame game;
    // Clears what the shell or the case before has set, as a leftover "LC_ALL" would outrank the
    // others.
    for (auto variable : variables) unsetenv(variable);
    for (auto [name, value] : set) setenv(name, value, true);
    The<StringTables>().SelectPreferred(SystemLanguages());
    EXPECT_EQ(The<StringTables>().Locale(), locale) << testing::PrintToString(set);
  }
  for (auto variable : variables) unsetenv(variable);
}

}  // namespace engine
