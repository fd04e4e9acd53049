/*
 * Sends data through `Gzip` and `Gunzip` and back, and checks that damaged, empty or too large
 * input ends in a `GzipFailure`.
 */
#include "engine/files/Gzip.h"

namespace engine {

TEST(Gzip, BringsBackWhatItMadeSmall) {
  std::string text;
  for (int i = 0; i < 20000; ++i) text += fmt::format("Қала {} ", i);
  std::string compressed = Gzip(text);
  EXPECT_LT(compressed.size(), text.size() / 2);
  EXPECT_EQ(Gunzip(compressed), text);
  EXPECT_EQ(Gunzip(Gzip("")), "");
}

TEST(Gzip, RefusesDamagedData) {
  std::string compressed = Gzip("a text that is long enough to be cut");
  // The beginning is valid, so only the missing end can give it away.
  EXPECT_THROW(Gunzip(compressed.substr(0, 20)), GzipFailure);
  EXPECT_THROW(Gunzip("no gzip"), GzipFailure);
  EXPECT_THROW(Gunzip(""), GzipFailure);
}

TEST(Gzip, RefusesWhatWouldBeTooLarge) {
  std::string compressed = Gzip(std::string(100'000, 'a'));
  // The limit itself is still allowed: 100,000 bytes pass at 100,000 and fail at 99,999.
  EXPECT_EQ(Gunzip(compressed, 100'000).size(), 100'000);
  EXPECT_THROW(Gunzip(compressed, 99'999), GzipFailure);
}

}  // namespace engine
