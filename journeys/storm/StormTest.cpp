#include "journeys/storm/Storm.h"

namespace journeys {

// `./storm 7` plays others, and longer ones ten times as fast as here.
TEST(Storm, LeavesNothingBehindForASettler) {
  LiveThrough({.Seed = 1, .Length = 30s, .Sunbath = 15s, .Who = "settler"});
}
TEST(Storm, LeavesNothingBehindForAMayor) { LiveThrough({.Seed = 2, .Length = 30s, .Sunbath = 15s, .Who = "mayor"}); }

}  // namespace journeys
