/*
 * Reads texts and writes them back in their normal form, which differs from the input where zone,
 * precision or units do. Further lists hold texts that must give nothing.
 */
#include "engine/base/DateTime.h"

namespace engine {

TEST(DateTime, IsReadInAnyZoneAndWrittenInUtc) {
  EXPECT_EQ(ParseDateTime("2001-09-09T01:46:40Z"), DateTime(std::chrono::seconds(1'000'000'000)));
  for (auto [text, written] : std::initializer_list<std::pair<std::string_view, std::string_view>>{
           {"2025-02-14T09:30:00.25+03:00", "2025-02-14T06:30:00.25Z"},
           {"2024-02-28T23:00:00-0130", "2024-02-29T00:30:00Z"},
           {"2025-01-01T00:00:00.123456789Z", "2025-01-01T00:00:00.123456Z"},
           {"2025-01-01 10:15+05", "2025-01-01T05:15:00Z"},
           {"0001-01-01T00:00:00", "0001-01-01T00:00:00Z"},
           {"1969-12-31", "1969-12-31T00:00:00Z"},
       }) {
    EXPECT_EQ(ToIsoText(ParseDateTime(text).value()), written);
  }
  // Among these are a day that February lacks, a month of one digit, the hour 24, a point without
  // digits and text left over.
  for (auto text : {"", "soon", "2025-02-30", "2025-2-3", "2025-02-14T24:00:00Z", "2025-02-14T09:30:00.Z",
                    "2025-02-14T09:30:00Z and more", "2025-02-14T09:30:00+3"}) {
    EXPECT_FALSE(ParseDateTime(text)) << text;
  }
}

TEST(TimeSpan, IsReadAndWrittenAsADurationOfXmlSchema) {
  EXPECT_EQ(ParseTimeSpan("PT2M"), std::chrono::seconds(120));
  // The second case adds up 365, 30 and 1 days.
  for (auto [text, written] : std::initializer_list<std::pair<std::string_view, std::string_view>>{
           {"PT90M", "PT1H30M0S"},
           {"P1Y1M1D", "P396DT0H0M0S"},
           {"-P1DT2H1.5S", "-P1DT2H0M1.5S"},
           {"PT0S", "PT0H0M0S"},
       }) {
    EXPECT_EQ(ToIsoText(ParseTimeSpan(text).value()), written);
  }
  // "PT1S2M" has its units out of order and "PT1M1M" has one twice. The long row of nines exceeds
  // the digits taken for a count, so no letter follows them.
  for (auto text : {"", "P", "PT", "P1DT", "120", "PT5", "PT1S2M", "PT1M1M", "P1H", "PT1.5H", "P999999999999Y",
                    "PT99999999999999999999S"}) {
    EXPECT_FALSE(ParseTimeSpan(text)) << text;
  }
}

}  // namespace engine
