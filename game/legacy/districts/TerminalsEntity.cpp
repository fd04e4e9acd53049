/*
 * Keeps the terminals and their stars in step with the mining stats, and turns taps into a card or
 * a claim. Changes of stats, regions or build mode all lead to Update, which gives or takes the
 * star of each terminal. A tapped star goes through Claim and then Show. `_stars` holds the stars
 * in use, and `_claimedRegion` keeps Update from putting one back while its claim is pending.
 */
#include "game/legacy/districts/TerminalsEntity.h"

#include "game/analytics/older/AnalyticsApi.h"
#include "game/content/TransformContent.h"
#include "game/legacy/districts/TerminalView.h"
#include "game/legacy/mining/MiningStarView.h"

namespace legacy {

namespace {

// Over the ground, and so above the terminal.
constexpr Vec3 StarOffset(0, 12.1f, 0);
// Also for all greater rewards.
constexpr int GreatestLook = 4;

}  // namespace

TerminalsEntity::TerminalsEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  auto container = AddTo(this, New<content::TransformContent>("Terminal Stars"))->Get();
  _pool = AddTo(this, New<content::TemplatePool<MiningStarView>>(_ctx.StarView, container.Get(), false));
  for (auto& terminal : _ctx.Terminals) terminal->Owner().SetActive(true);
  AddTo(this, _ctx.TapPerform.Subscribe([this](const Ref<Object>& tapped) { OnTapped(tapped); }));
  AddTo(this, Merge({_ctx.Mining->Changed(), _ctx.RegionsChanged}).Subscribe([this] { Update(); }));
  AddTo(this, _ctx.BuildMode->Subscribe([this] { Update(); }));
}

void TerminalsEntity::Update() {
  for (auto& terminal : _ctx.Terminals) {
    auto* stats = _ctx.Mining->Find(terminal->RegionId());
    terminal->SetProgress(stats ? stats->ProgressToVector() : Vec4(0));
    terminal->SetClickable(!IsMapEdited());
    UpdateStar(*terminal, stats);
  }
}

void TerminalsEntity::UpdateStar(const TerminalView& terminal, const DistrictMiningStats* stats) {
  auto& regionId = terminal.RegionId();
  // That of a closed region isn't there.
  bool hasStar = terminal.IsRunning() && stats && stats->HasRewardToClaim() && regionId != _claimedRegion;
  if (!hasStar) return HideStar(regionId);
  auto& star = _stars[regionId];
  bool isNew = !star;
  if (isNew) star = _pool->Get();
  // Looks count from 1: tier 1 gives "2", while tier 4 would give 5 and is held at "4".
  star->SetCategory(fmt::to_string(std::min(stats->ProgressToTier(stats->Reward->Progress) + 1, GreatestLook)));
  star->SetClickable(!IsMapEdited());
  star->GetTransform().SetPosition(terminal.GetTransform().Position() + StarOffset);
  // Update comes here on every change, so a star that already stands must not play its entrance
  // again.
  if (isNew) star->PlayShow();
}

void TerminalsEntity::HideStar(const std::string& regionId) {
  auto found = _stars.find(regionId);
  if (found == _stars.end()) return;
  auto star = found->second;
  // The entry goes before the animation starts, so a star needed meanwhile is a fresh one from the
  // pool. The old one returns there only after it has hidden.
  _stars.erase(found);
  star->PlayHide(OnBehalfOf(this, [this, star = star.Get()] { _pool->Release(star); }));
}

void TerminalsEntity::OnTapped(const Ref<Object>& tapped) {
  if (IsMapEdited() || _ctx.Mining->Stats().empty() || !_ctx.TapAllowed->Value()) return;
  if (auto terminal = tapped.As<TerminalView>()) {
    The<analytics::AnalyticsApi>().ReportEvent("terminal_clicked", ToText({{"region_id", terminal->RegionId()}}));
    return TryInvoke(_ctx.ShowDistrict, terminal->RegionId());
  }
  auto star = tapped.As<MiningStarView>();
  // Anything else that was tapped casts to null and matches no entry, and neither does a star that
  // is already hiding. Only one claim runs at a time. Claim takes the id by value because it
  // erases this very entry.
  auto found = std::ranges::find_if(_stars, [&](auto& entry) { return entry.second == star; });
  if (found != _stars.end() && _claimedRegion.empty()) Claim(found->first);
}

// The star bursts at once, and is back if the backend has nothing to give.
Task<> TerminalsEntity::Claim(std::string regionId) {
  auto star = _stars.at(regionId);
  auto& stats = *_ctx.Mining->Find(regionId);
  // Place and tier are read before the star is given up and before the wait, after which the stats
  // may have changed.
  Vec3 place = star->GetTransform().Position();
  star->PlayTapSound(stats.ProgressToTier(stats.Reward->Progress) + 1);
  _claimedRegion = regionId;
  HideStar(regionId);
  auto loot = co_await _ctx.Mining->Claim(regionId, "star");
  if (IsDisposed()) co_return;
  _claimedRegion.clear();
  // With nothing given, Update brings the star back if the stats still have a reward to claim.
  if (!loot) co_return Update();
  Show(*loot, place);
}

// One kind after the other.
Task<> TerminalsEntity::Show(api::RewardData loot, Vec3 place) {
  constexpr int MostParticles = 5;
  constexpr float DelayBetween = 0.55f;
  constexpr Vec3 OffsetOnScreen(0, 40, 0);
  for (auto& member : EnumMembers<api::RewardType>()) {
    auto type = api::RewardType(member.Value);
    int count = loot.GetCount(type);
    if (count < 1) continue;
    // The particles are capped but the count isn't: 38 resources fly as 5 particles, one brush as
    // 1.
    _ctx.PlayRewardVfx->Execute({
        .Position = place,
        .RewardRectOffset = OffsetOnScreen,
        .RewardType = type,
        .RewardCount = count,
        .ParticlesCount = std::min(count, MostParticles),
        .OnClaimComplete = TryInvoke(_ctx.GetCounterRefreshAction, type, count),
    });
    co_await Delay(DelayBetween);
    if (IsDisposed()) co_return;
  }
}

}  // namespace legacy
