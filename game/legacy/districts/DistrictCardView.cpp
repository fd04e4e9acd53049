/*
 * Draws the card of one district from its mining stats. Show refreshes the whole card: title,
 * minimap, progress bar, rewards, counts and claim button. It also notes whether the reward has
 * been claimed, and SetTimeToNextLoot relies on that, so Show has to come first. The waiting sign
 * and the highlight of the claim button are set apart from it.
 */
#include "game/legacy/districts/DistrictCardView.h"

#include "engine/canvas/Graphic.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/core/localization/Localize.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/widgets/HighlightGlow.h"

namespace legacy {

COMPONENT(DistrictCardView)

void DistrictCardView::Tier::Fields(engine::Fields& f) {
  f("Place", Place);
  f("Lit", Lit);
}

void DistrictCardView::Stat::Fields(engine::Fields& f) {
  f("Count", Count);
  f("Picture", Picture);
}

void DistrictCardView::Rewards::Fields(engine::Fields& f) {
  f("RegionId", RegionId);
  f("Object", Object);
  f("Tiers", Tiers);
}

void DistrictCardView::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("Minimaps", _minimaps);
  f("Title", _title);
  f("InfoButton", _infoButton);
  f("ClaimButton", _claimButton);
  f("Parts", _parts);
  f("Tiers", _tiers);
  f("LowerScale", _lowerScale);
  f("UpperScale", _upperScale);
  f("Tovnik", _tovnik);
  f("Service", _service);
  f("Exclusive", _exclusive);
  f("Subscribed", _subscribed);
  f("NotSubscribed", _notSubscribed);
  f("ActiveColor", _activeColor);
  f("InactiveColor", _inactiveColor);
  f("Rewards", _rewards);
  f("ClaimStars", _claimStars);
  f("Unavailable", _unavailable);
  f("UnavailableText", _unavailableText);
  f("Waiting", _waiting);
}

void DistrictCardView::Show(const DistrictMiningStats& stats) {
  std::string region = stats.RegionId;
  // The text keys are in lower case, so "CENTER" becomes "center". The cast is needed because
  // std::tolower is undefined for negative chars. The minimaps below are compared with the id as
  // it came.
  for (char& letter : region) letter = char(std::tolower(uint8_t(letter)));
  _title->SetText(Localize("{@ui_terminals_title_" + region + "}").ToString());
  for (int i = 0; i < _minimaps->ChildCount(); ++i) {
    auto& minimap = _minimaps->Child(i).Owner();
    minimap.SetActive(minimap.Name() == stats.RegionId);
  }
  ShowProgress(stats);
  ShowRewards(stats.RegionId, stats.ProgressToTier(stats.Progress()));
  ShowCount(_tovnik, stats.TovnikProgress);
  ShowCount(_service, stats.ServiceProgress);
  ShowCount(_exclusive, stats.ExclusiveProgress);
  _subscribed->SetActive(stats.GlintraProgress.Current > 0);
  _notSubscribed->SetActive(stats.GlintraProgress.Current < 1);
  ShowClaim(stats);
}

void DistrictCardView::ShowProgress(const DistrictMiningStats& stats) {
  // The parts lie end to end on the bar, each starting where the last one ended. With 0.5, 0.3 and
  // 0.4 they cover 0 to 0.5, 0.5 to 0.8 and 0.8 to 1; whatever follows a full bar has no width.
  // The vector needs a value for each of the parts.
  auto parts = stats.ProgressToVector();
  float end = 0;
  for (size_t i = 0; i < _parts.size(); ++i) {
    float start = end;
    end = std::min(start + parts[int(i)], 1.0f);
    _parts[i]->SetAnchors({start, 0}, {end, 1});
  }

  float progress = stats.Progress();
  // Tiers count from 0, so without any progress it takes -1 to keep even the first one unlit.
  int reached = progress > 0 ? stats.ProgressToTier(progress) : -1;
  for (int i = 0; i < std::ssize(_tiers); ++i) {
    auto& [place, lit] = _tiers[size_t(i)];
    bool isThere = i < std::ssize(stats.RewardCutoffs);
    // A card may have more places than the district has cutoffs; those left over are hidden, and
    // their cutoffs must not be read.
    place->Owner().SetActive(isThere);
    if (!isThere) continue;
    // The cutoff is a fraction of the bar's width, so 0.25 puts the mark a quarter of the way
    // along.
    place->SetAnchors({stats.RewardCutoffs[size_t(i)], 0.5f});
    // Only the highest tier reached is drawn in the upper scale, while all those up to it are lit.
    place->SetLocalScale(Vec3(i == reached ? _upperScale : _lowerScale));
    lit->SetActive(i <= reached);
  }
}

void DistrictCardView::ShowRewards(const std::string& regionId, int tier) {
  auto shown = std::ranges::find(_rewards, regionId, &Rewards::RegionId);
  // A region without rewards of its own gets the general set. If there is none either, every set
  // is switched off below.
  if (shown == _rewards.end()) shown = std::ranges::find(_rewards, "", &Rewards::RegionId);
  for (auto rewards = _rewards.begin(); rewards != _rewards.end(); ++rewards) {
    rewards->Object->SetActive(rewards == shown);
    // Here the tier itself is left out: at tier 2 the first two objects are on, and at tier 0
    // none.
    for (int i = 0; i < std::ssize(rewards->Tiers); ++i) rewards->Tiers[size_t(i)]->SetActive(i < tier);
  }
}

void DistrictCardView::ShowCount(const Stat& view, const DistrictStat& stat) const {
  auto color = stat.Current > 0 ? _activeColor : _inactiveColor;
  view.Count->SetText(fmt::format("<b>{}</b>/{}", stat.Current, stat.Max));
  view.Count->SetColor(color);
  // A count of zero is dimmed in both the text and the picture.
  view.Picture->SetAlpha(stat.Current > 0 ? 1 : 0.4f);
}

void DistrictCardView::ShowClaim(const DistrictMiningStats& stats) {
  bool isAvailable = stats.HasRewardToClaim();
  // There was a reward and it can't be claimed any more. This is what lets SetTimeToNextLoot
  // replace the text below with the time left.
  _isClaimed = stats.Reward && !stats.IsEmpty() && !isAvailable;
  _claimButton->Owner().SetActive(isAvailable);
  _unavailable->SetActive(!isAvailable);
  if (!isAvailable) return _unavailableText->SetText(Localize("{@ui_terminals_no_reward}").ToString());
  // The stars follow the progress stored with the reward, not the current one on the bar. The
  // reward is read only after the check above, so HasRewardToClaim must not be true without one.
  int tier = stats.ProgressToTier(stats.Reward->Progress);
  for (int i = 0; i < std::ssize(_claimStars); ++i) _claimStars[size_t(i)]->SetActive(i <= tier);
}

void DistrictCardView::SetTimeToNextLoot(TimeSpan time) {
  if (!_isClaimed) return;
  // hh_mm_ss drops the sign, so a time that has already passed would otherwise be shown as time
  // left.
  std::chrono::hh_mm_ss parts(std::max(time, TimeSpan()));
  // Whole days are left out: 26 hours and 5 minutes give 2 and 5.
  auto left = Localize("{@ui_mining_timer}").With(parts.hours().count() % 24, parts.minutes().count());
  _unavailableText->SetText(fmt::format("{} {}", Localize("{@ui_terminals_pending_reward}").ToString(), left));
}

void DistrictCardView::SetWaiting(bool isWaiting) { _waiting->SetActive(isWaiting); }

void DistrictCardView::SetClaimHighlight(bool isOn) {
  // The glow is asked for only after this call, and there may be none, which is why it is checked
  // before its alpha is set.
  ui::zorvik::SetHighlight(_claimButton, isOn, {.GlowSpread = 0.5f});
  // The button is as yellow, and has to stand out from it.
  if (auto glow = ui::zorvik::GetHighlight(_claimButton)) glow->SetAlpha(0.6f);
}

}  // namespace legacy
