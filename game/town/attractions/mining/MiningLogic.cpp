/*
 * Joins two sources for each district: its completion, which fills the gauge, and its mining
 * record from the backend, which decides the star. Records are fetched together at the start, and
 * later on request or when a completion event crosses a tier. An answer goes into _districtMining
 * first and is drawn from there, so a completion refresh can redraw the gauges without waiting for
 * the backend.
 */
#include "game/town/attractions/mining/MiningLogic.h"

#include "engine/tasks/UntilAnswered.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/attractions/mining/MiningRequests.h"

namespace town::attractions {

// Rounds rather than truncates, so a product that float error leaves just under a whole level
// still counts as that level.
int ConstructionLevelOf(float completion) { return int(std::nearbyint(completion * FullConstruction)); }

MiningLogic::MiningLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  SetIndicators();
  AddTo(this, _ctx.Completions->Refreshed().Subscribe([this] { SetIndicators(); }));
  // Read once, here: if mining is off at this moment, neither the first fetch nor the
  // subscriptions below are made.
  if (!_ctx.MiningEnabled->Value()) return;

  RefreshMining(std::nullopt);
  AddTo(this, _ctx.RefreshMining.Subscribe([this](std::optional<int64_t> districtId) { RefreshMining(districtId); }));
  AddTo(this, _ctx.Completions->Refreshed().Subscribe(
                  [this](const std::vector<map::IndicatorRefreshEvent>& events) { FollowTiers(events); }));
}

std::optional<Mining> MiningLogic::MiningOf(int64_t districtId) const {
  auto found = _districtMining.find(districtId);
  return found == _districtMining.end() ? std::nullopt : std::optional(found->second);
}

// Failures end here in the log, because the calls within this class drop the task and nobody would
// see them.
Task<> MiningLogic::RefreshMining(std::optional<int64_t> districtId) {
  try {
    co_await (districtId ? RefreshOne(*districtId) : RefreshAll());
  } catch (const std::exception& failure) {
    Log::Warning("Something went wrong in RefreshMining()\n{}", failure.what());
  }
}

Task<> MiningLogic::RefreshOne(int64_t districtId) {
  auto mining = co_await UntilAnswered(
      *this, [=, this] { return GetMiningRequest(Quietly(_ctx.NetworkClient)).GetAsync(districtId); });
  // The object may have been disposed during the wait, so this is checked before the records or
  // views are touched.
  if (IsDisposed() || !mining) co_return;
  _districtMining[districtId] = *mining;
  SetIndicators(districtId);
}

Task<> MiningLogic::RefreshAll() {
  auto all =
      co_await UntilAnswered(*this, [this] { return GetMiningsRequest(Quietly(_ctx.NetworkClient)).GetAsync(); });
  if (IsDisposed() || !all) co_return;
  // Emptied first, so that a district which the answer leaves out loses its old record and is
  // drawn as collected.
  _districtMining.clear();
  for (auto& mining : *all) _districtMining[mining.DistrictId] = mining;
  SetIndicators();
}

// The building that completes a quarter brings its star at once.
void MiningLogic::FollowTiers(const std::vector<map::IndicatorRefreshEvent>& events) {
  for (auto& event : events) {
    if (TierOf(ConstructionLevelOf(event.ProgressFrom)) == TierOf(ConstructionLevelOf(event.ProgressTo))) continue;
    RefreshMining(event.DistrictId);
  }
}

void MiningLogic::SetIndicators() {
  for (auto& [districtId, completion] : *_ctx.Completions->Completions()) SetIndicators(districtId);
}

void MiningLogic::SetIndicators(int64_t districtId) {
  auto view = TryInvoke(_ctx.GetIndicatorViewByDistrictId, districtId);
  if (!view) return;
  // Progress goes first, because SetStar may redraw the district's glow from the progress that the
  // view holds.
  view->SetProgress(_ctx.Completions->CompletionOf(districtId));
  if (!_ctx.MiningEnabled->Value()) return;

  auto mining = MiningOf(districtId).value_or(Mining{.MiningStatus = Mining::Status::REWARD_COLLECTED});
  view->SetStar({mining.MiningStatus, mining.DistrictConstructionLevel, districtId});
}

}  // namespace town::attractions
