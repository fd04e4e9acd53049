/*
 * Checks how placeholders become texts, how counts select a form, how prefixes select tables and
 * how locales are switched. A listener gathers the log messages of each test, so that a test can
 * demand silence or one exact message. Most expected texts are read from the string tables, so
 * rewording an entry leaves those tests intact; the counting cases spell theirs out.
 */
#include "engine/base/Failure.h"
#include "engine/base/Log.h"
#include "engine/test/TestGame.h"
#include "engine/text/StringTables.h"
#include "game/core/localization/Localization.h"
#include "game/core/localization/Localize.h"

namespace core {

namespace {

struct LocalizationTest : testing::Test {
  // The listener writes into `Logged`, so it is detached before the members are destroyed.
  ~LocalizationTest() override { _listening->Dispose(); }

  static std::string Days() { return The<StringTables>().Find("UILocalizationStringTable", "ui_days_short"); }
  static std::string Hours() { return The<StringTables>().Find("UILocalizationStringTable", "ui_hours_short"); }

  TestGame Game;
  std::vector<std::string> Logged;

 private:
  // Declared last, so `Logged` exists before a message can arrive. What the game logs while
  // starting isn't gathered.
  Ref<IDisposable> _listening = Log::Listen([this](const LogEntry& entry) { Logged.push_back(entry.Message); });
};

// The message of an argument error, or an empty string when nothing is thrown. Other exceptions
// pass through and fail the test.
template <class Action>
std::string FailureOf(Action&& action) {
  try {
    action();
  } catch (const ArgumentError& failure) {
    return failure.what();
  }
  return "";
}

}  // namespace

TEST_F(LocalizationTest, KeysBecomeTexts) {
  struct {
    std::string Text, Shown, LastKey;
  } cases[] = {
      {"5", "5", ""},
      {"5{@ui_days_short}!", "5" + Days() + "!", "ui_days_short"},
      {"{@ui_days_short}\n{@ui_hours_short}", Days() + "\n" + Hours(), "ui_hours_short"},
      {"{@ui_days_short} {@ui_days_short}", Days() + " " + Days(), "ui_days_short"},
      {"{@ui_days_short} {@ui_hours_short}", "{@ui_days_short} " + Hours(), "ui_hours_short"},
      {"{@ui_days_short} {@} {@not a key}", Days() + " {@} {@not a key}", "ui_days_short"},
      {"{@ui_no_such_text}", "ui_no_such_text", "ui_no_such_text"},
  };
  // A repeated key is replaced in both places, but of two different keys on a line only the last
  // is. Malformed placeholders are skipped while searching backwards, so a proper key before them
  // still counts.
  for (auto& [text, shown, lastKey] : cases) {
    auto result = Localize(text).GetLocalizedString();
    EXPECT_EQ(result.Text, shown);
    EXPECT_EQ(result.Key, lastKey);
  }
  // Holds for the missing entry too: it shows its key without logging anything.
  EXPECT_TRUE(Logged.empty());
}

TEST_F(LocalizationTest, AMissingEntryCanBeShownAsNothing) {
  EXPECT_EQ(Localize("{@ui_no_such_text}").ToString(true), "");
  EXPECT_EQ(Localize("{@ui_days_short}").ToString(true), Days());
}

TEST_F(LocalizationTest, ValuesTakeTheirPlacesInTheFormThatSuitsTheFirst) {
  struct {
    std::string Locale, Shown;
    int Days;
  } cases[] = {{"en", "1 day", 1},    {"en", "21 days", 21}, {"ru", "21 день", 21}, {"ru", "3 дня", 3},
               {"ru", "11 дней", 11}, {"ru", "0 дней", 0},   {"kk", "2 күн", 2}};
  // In Russian, 21 ends in 1 and takes the first form and 3 the second, while 11 takes the third
  // because its tens digit is 1, as does 0. Elsewhere only 1 is singular, so 2 takes the third
  // form in Kazakh.
  for (auto& [locale, shown, days] : cases) {
    The<StringTables>().SelectLocale(locale);
    EXPECT_EQ(Localize("{@ui_days}").With(days), shown);
  }
  // The inserted "{1}" isn't filled in again, because the result is built apart from the text
  // being read. "{2}" stays for want of a third value.
  EXPECT_EQ(Localize("{1} of {0}, {2} { {x}").With("{1}", 5), "5 of {1}, {2} { {x}") << "stray braces do no harm";
}

TEST_F(LocalizationTest, ThePrefixOfAKeyTellsItsTable) {
  EXPECT_EQ(Localization::GetStringTableName("item_merge_tree"), "Merge2ItemsLocalizationStringTable");
  EXPECT_EQ(Localization::GetStringTableName("merge_hint"), "Merge2LocalizationStringTable");
  EXPECT_TRUE(Logged.empty());

  EXPECT_EQ(Localization::GetStringTableName("strange"), "UILocalizationStringTable");
  // Falling back to the default table leaves one warning.
  EXPECT_EQ(Logged.size(), 1u);

  // The first prefix that fits stays the first when it gets another table.
  Localization::SetTable("ui_days", "Other");
  Localization::SetTable("ui_", "New");
  // "ui_days" was registered after "ui_", so being longer doesn't help it.
  EXPECT_EQ(Localization::GetStringTableName("ui_days_short"), "New");
}

TEST_F(LocalizationTest, KeysWithoutATableStay) {
  Game.ExpectError("lost_key");
  Localization::SetTable("lost_", "");
  // A key without a table doesn't stop the search: the next line is still translated.
  EXPECT_EQ(Localize("{@lost_key}\n{@ui_days_short}").ToString(), "{@lost_key}\n" + Days());
  EXPECT_EQ(Logged, std::vector<std::string>{"Found localization key lost_key that has no associated StringTable!"});
}

TEST_F(LocalizationTest, TextsFollowTheLocale) {
  Game.ExpectError("Unknown locale code kk");
  Localize text("{@ui_days_short}");
  std::string english = text;
  Localization::UpdateLocale("kk-KZ");
  // The same object gives another text, since it keeps the written form and not the translation.
  EXPECT_NE(std::string(text), english);

  // "kk" is an identifier and not a registered name, so it is refused even though that locale is
  // selected.
  Localization::UpdateLocale("kk");
  EXPECT_EQ(Logged, std::vector<std::string>{"Unknown locale code kk, ignoring."});
  EXPECT_EQ(The<StringTables>().Locale(), "kk");
}

TEST_F(LocalizationTest, BlankNamesAreRefused) {
  EXPECT_EQ(FailureOf([] { Localization::SetTable(" ", "Table"); }), "prefix can't be empty");
  // Both arguments are blank here; the name is checked first and is the one reported.
  EXPECT_EQ(FailureOf([] { Localization::SetLocale("", ""); }), "localeName can't be empty");
  EXPECT_EQ(FailureOf([] { Localization::SetLocale("ru-RU", ""); }), "localeId can't be empty");
}

}  // namespace core
