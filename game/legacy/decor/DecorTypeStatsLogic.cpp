/*
 * Publishes the count for the chosen region and decor type. Changes of the region, the type or the
 * mining data only raise a flag; the next frame lowers it, counts and sets the result in Stats.
 */
#include "game/legacy/decor/DecorTypeStatsLogic.h"

#include "engine/streams/Timers.h"
#include "game/legacy/decor/DecorConfigPack.h"
#include "game/legacy/districts/DistrictMining.h"

namespace legacy {

namespace {

// A type that isn't listed here has no count, even if the config knows it.
constexpr std::pair<std::string_view, DistrictStat DistrictMiningStats::*> StatsByType[] = {
    {"TOVNIK", &DistrictMiningStats::TovnikProgress},
    {"SERVICE", &DistrictMiningStats::ServiceProgress},
    {"EXCLUSIVE", &DistrictMiningStats::ExclusiveProgress},
};

}  // namespace

DecorTypeStatsLogic::DecorTypeStatsLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, Merge({_ctx.Region->Changes(), _ctx.DecorType->Changes(), _ctx.Mining->Changed()}).Subscribe([this] {
    _needUpdate = true;
  }));
  AddTo(this, EveryFrame().Subscribe([this] {
    // The flag is lowered before Set, so a change made by a listener of Stats is counted in the
    // next frame instead of being lost.
    if (std::exchange(_needUpdate, false)) _ctx.Stats->Set(Count());
  }));
}

std::optional<DecorTypeStats> DecorTypeStatsLogic::Count() const {
  auto& type = _ctx.DecorType->Value();
  auto* region = _ctx.Mining->Find(_ctx.Region->Value());
  auto config = _ctx.Configs->DecorTypeToConfig(type);
  auto* counted = std::ranges::find(StatsByType, type, [](auto& entry) { return entry.first; });
  // The region has to be checked before its stat is read through the member pointer below.
  if (!region || !config.SimpleIcon || counted == std::end(StatsByType)) return {};
  auto& stat = region->*counted->second;
  return DecorTypeStats{stat.Current, stat.Max, config.SimpleIcon, config.Color};
}

}  // namespace legacy
