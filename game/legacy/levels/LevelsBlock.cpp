/*
 * Hands one set of levels to the track and to the reward rows, and passes claims from all of them
 * to the same handler. It works out whether everything is claimed, which gives the lists their
 * closing cell, and moves the panels aside as the track nears that cell.
 */
#include "game/legacy/levels/LevelsBlock.h"

namespace legacy {

COMPONENT(LevelsBlock)

using enum api::RewardStatus;

void LevelsBlock::Fields(engine::Fields& f) {
  f("ProgressDelegate", _progressDelegate);
  f("RewardDelegate", _rewardDelegate);
  f("GlintraRewardDelegate", _glintraRewardDelegate);
  f("HasGlintraPanel", _hasGlintraPanel);
  f("NoGlintraPanel", _noGlintraPanel);
  f("PanelRects", _panelRects);
}

void LevelsBlock::OnEnable() {
  AddUntilDisabled(_progressDelegate->MaxLevelTransition()->Subscribe([this](float transition) {
    // At 1 the panels are in place, at 0 they are one full width to the left: with a width of 335,
    // 0.5 gives -167.5.
    for (auto& panel : _panelRects) panel->SetAnchoredPosition(AxisX, GetRect().Size().x * (transition - 1));
  }));
}

void LevelsBlock::Init(Ctx ctx) {
  _ctx = std::move(ctx);
  _progressDelegate->ClaimReward = _ctx.OnClaimReward;
  for (auto& rewards : {_rewardDelegate, _glintraRewardDelegate}) {
    rewards->Init({.OnClaimReward = _ctx.OnClaimReward, .OnRewardHint = _ctx.OnRewardHint});
  }
}

void LevelsBlock::SetGlintra(bool hasGlintra) {
  _hasGlintra = hasGlintra;
  _hasGlintraPanel->SetActive(hasGlintra);
  _noGlintraPanel->SetActive(!hasGlintra);
}

void LevelsBlock::SetData(std::vector<api::ProgressData> levels, std::string category) {
  // `all_of` is true for an empty list, which must not count as a finished track.
  bool isDone = !levels.empty() && std::ranges::all_of(levels, [this](const api::ProgressData& level) {
    return level.Progress >= 1 && level.CommonRewards.Status == Claimed &&
           (!_hasGlintra || level.GlintraRewards.Status == Claimed);
  });
  _data = {std::move(levels), std::move(category), isDone};
  // The reward rows come first: the track's `SetData` jumps and aligns the other rows by their
  // scroll size, so they need their new pages by then.
  _rewardDelegate->SetData(_data);
  _hasGlintra ? _glintraRewardDelegate->SetData(_data) : _glintraRewardDelegate->ClearData();
  _progressDelegate->SetData(_data);
}

void LevelsBlock::RewardClaimed(int claimedLevel) {
  _progressDelegate->RewardClaimed(claimedLevel);
  // `_data` is still from before the claim and may show this level as available, so it is left out
  // by its number.
  bool isAnyLeft = std::ranges::any_of(_data.Levels, [&](const api::ProgressData& level) {
    return level.Level != claimedLevel &&
           (level.CommonRewards.Status == Available || (_hasGlintra && level.GlintraRewards.Status == Available));
  });
  if (!isAnyLeft) TryInvoke(_ctx.OnAllRewardsClaimed, _data.Category);
}

}  // namespace legacy
