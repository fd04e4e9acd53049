#include "engine/base/Utf8.h"

namespace engine {

TEST(Utf8, GoesToCodePointsAndBack) {
  EXPECT_EQ(ToCodePoints("Aя₸🎉"), U"Aя₸🎉");
  EXPECT_EQ(ToUtf8(U"Aя₸🎉"), "Aя₸🎉");
}

TEST(Utf8, BrokenBytesReadAsReplacementsAndTheRestSurvives) {
  struct {
    const char* Text;
    std::u32string CodePoints;
  } cases[] = {
      {"a\xFFz", U"a\uFFFDz"},
      {"a\xD0", U"a\uFFFD"},                    // cut off
      {"\xD0я", U"\uFFFDя"},                    // broken by the start of another
      {"\xC0\xAF", U"\uFFFD\uFFFD"},            // longer than it need be
      {"\xED\xA0\x80", U"\uFFFD\uFFFD\uFFFD"},  // half of a pair from another encoding
      {"\xF4\x90\x80\x80", U"\uFFFD\uFFFD\uFFFD\uFFFD"},
  };
  for (auto& [text, codePoints] : cases) EXPECT_EQ(ToCodePoints(text), codePoints) << text;
}

TEST(Utf8, KnowsTheCasesOfRussianAndKazakhLetters) {
  std::u32string upper = U"ЁЖЩӘҒҚҢӨҰҮҺІ", lower = U"ёжщәғқңөұүһі";
  for (size_t i = 0; i < upper.size(); ++i) {
    EXPECT_EQ(ToLower(upper[i]), lower[i]);
    EXPECT_EQ(ToUpper(lower[i]), upper[i]);
  }
  EXPECT_EQ(ToUpper(U'5'), U'5');
}

}  // namespace engine
