/*
 * Gives a grid its random seed. A debug seed wins, then a stored seed whose hash still matches the
 * grid; otherwise a new one is taken from the clock and saved with the current hash.
 */
#include "game/town/map/tiles/seeds/GenerationSeedProvideLogic.h"

#include "engine/frame/Calendar.h"
#include "game/town/map/grid/GridUtils.h"

namespace town::map {

namespace {

// In tenths of a microsecond since the year 1.
int64_t LocalTicks() {
  using namespace std::chrono;
  return (The<Calendar>().LocalNow() - local_days(year(1) / January / 1)).count() * 10;
}

}  // namespace

int32_t GenerationSeedProvideLogic::GetSeed() const {
  if (_ctx.DebugSeed != 0) return _ctx.DebugSeed;
  int32_t hash = GridUtils::GetStableHashCode(_ctx.GridId, *_ctx.Grid);
  if (auto stored = _ctx.Records->Load(_ctx.GridId); stored && stored->HashCode == hash) return stored->Seed;
  // The cast keeps the low 32 bits, so a seed may be negative.
  auto seed = int32_t(LocalTicks());
  _ctx.Records->Save(_ctx.GridId, {.HashCode = hash, .Seed = seed});
  return seed;
}

}  // namespace town::map
