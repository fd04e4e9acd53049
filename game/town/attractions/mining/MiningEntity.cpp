/*
 * Claims the rewards of districts and feeds the mining screens. Taps on stars and the buttons of
 * cards both end in ClaimReward(), which admits one claim per district at a time; Collect() asks
 * the backend, then either HandOver() shows the loot or ReadAmountsAgain() has the amounts
 * synchronized. Separately, each refresh of the construction completions has the reward tiers and
 * the server's time read anew. GetCard() joins these with the mining record whenever the screen
 * asks for a card.
 */
#include "game/town/attractions/mining/MiningEntity.h"

#include "engine/data/Records.h"
#include "engine/frame/Calendar.h"
#include "engine/tasks/Combine.h"
#include "engine/tasks/UntilAnswered.h"
#include "game/analytics/named/Extensions.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/data/loot/RewardsExtensions.h"
#include "game/network/endpoints/StartupRequests.h"
#include "game/town/attractions/mining/MiningConfig.h"
#include "game/town/attractions/mining/MiningRequests.h"
#include "game/town/attractions/mining/MiningStarView.h"
#include "game/town/attractions/mining/screens/MiningInfoUIEntity.h"
#include "game/town/attractions/mining/screens/MiningUIEntity.h"
#include "game/town/ui/UiWidgetIds.h"
#include "game/town/ui/widgets/WaitSign.h"

namespace town::attractions {

MiningEntity::MiningEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  _miningLogic = AddTo(this, New<MiningLogic>(_ctx.Logic));
  // MiningLogic exists even while mining is off, but the screens and subscriptions don't.
  // _miningUI is null then, so what uses it relies on mining having been on here.
  if (!_ctx.Logic.MiningEnabled->Value()) return;

  CreateScreens();
  AddTo(this, _ctx.SceneClick.Subscribe([this](const ClickInteraction& click) { OnSceneClick(click); }));
  AddTo(this, _ctx.Logic.Completions->Refreshed().Subscribe([this] { UpdatePossibleRewards(); }));
  UpdatePossibleRewards();
}

void MiningEntity::OnDispose() {
  // The widgets were registered only together with the screens.
  if (!_miningUI) return;
  _ctx.UiCommon->Widgets()->Remove(UiWidgetIds::Mining);
  _ctx.UiCommon->Widgets()->Remove(UiWidgetIds::MiningInfo);
}

void MiningEntity::CreateScreens() {
  auto sheetOf = [&](Ref<Component> viewTemplate) {
    return RoutedSheet::Sheet::In(_ctx.UiCommon, std::move(viewTemplate), _ctx.PlaySound);
  };
  _miningUI = AddTo(this, New<MiningUIEntity>({
                              .Sheet = sheetOf(_ctx.Config->PopupView),
                              .CellTemplate = _ctx.Config->MiningUICellView,
                              .AssetLoader = _ctx.AssetLoader,
                              .RewardsConfig = _ctx.RewardsConfig,
                              .GetCard = [this](int64_t districtId) { return GetCard(districtId); },
                              .Claim = [this](int64_t districtId) { return ClaimReward(districtId); },
                              .ShowInfo = [this] { OpenMiningInfoScreen(); },
                              .ShowRewardInfo = _ctx.ShowRewardInfo,
                          }));
  _ctx.UiCommon->Widgets()->Add(UiWidgetIds::Mining, _miningUI);
  _ctx.UiCommon->Widgets()->Add(UiWidgetIds::MiningInfo,
                                AddTo(this, New<MiningInfoUIEntity>(sheetOf(_ctx.Config->MiningInfoPopupView))));
}

void MiningEntity::OnSceneClick(const ClickInteraction& click) {
  if (auto star = click.Data.As<MiningStarView>()) {
    ClaimReward(star->DistrictId(), _ctx.WaitSign);
  } else if (auto indicator = click.Data.As<MiningIndicatorView>()) {
    OpenMiningScreen(TryInvoke(_ctx.GetDistrictIdByIndicatorView, indicator));
  }
}

void MiningEntity::OpenMiningScreen(int64_t districtId) {
  std::vector<int64_t> districts;
  for (auto& [id, completion] : *_ctx.Logic.Completions->Completions()) districts.push_back(id);
  _miningUI->SetDistricts(std::move(districts), districtId);
  _ctx.UiCommon->Route({{UiWidgetIds::Backplate, UiWidgetIds::Background, UiWidgetIds::Mining}});
  if (!_ctx.Analytics) return;
  analytics::SendMiningInfoClickedEvent(*_ctx.Analytics, districtId, _ctx.Logic.Completions->CompletionOf(districtId));
}

void MiningEntity::OpenMiningInfoScreen() {
  // Append puts the explanation on top of what is shown, where the route in OpenMiningScreen()
  // replaces it.
  _ctx.UiCommon->Route({{UiWidgetIds::MiningInfo}, {WidgetMergeMode::Append}});
  if (_ctx.Analytics) analytics::SendMiningHowToClickedEvent(*_ctx.Analytics);
}

MiningCard MiningEntity::GetCard(int64_t districtId) const {
  auto tiers = _districtsPossibleRewards.find(districtId);
  return {
      .District = _ctx.GetDistrictMetaById(districtId)->Meta,
      .Progress = ConstructionLevelOf(_ctx.Logic.Completions->CompletionOf(districtId)),
      .Tiers = tiers == _districtsPossibleRewards.end() ? std::vector<PossibleRewards>() : tiers->second,
      .Record = _miningLogic->MiningOf(districtId),
      .ServerOffset = _serverOffset,
  };
}

Task<> MiningEntity::ClaimReward(int64_t districtId, Ref<WaitSign> sign) {
  // The insertion fails while the district is still in the set, which is how a double tap ends
  // here.
  if (!_claiming.insert(districtId).second) co_return;
  try {
    // Failures are caught here so that the district leaves the set in any case. Otherwise one
    // error would bar it from being claimed until the town is opened again.
    co_await Collect(districtId, sign);
  } catch (const OperationCancelled&) {
  } catch (...) {
    Log::Exception();
  }
  _claiming.erase(districtId);
}

Task<> MiningEntity::Collect(int64_t districtId, Ref<WaitSign> sign) {
  // Held only until the answer is there. Showing the reward can last as long as the player likes,
  // and the claim must not be kept open for that.
  auto claim = TryInvoke(_ctx.BeginClaim);
  auto answer = GetRewardRequest(_ctx.Logic.NetworkClient).PostAsync(districtId);
  if (sign) answer = sign->DuringInTown(answer);
  auto loot = co_await answer;
  claim = nullptr;
  // A request that failed brings no loot. The claim then ends without a screen or a report, and
  // can be tried again.
  if (!loot || IsDisposed()) co_return;
  // The star can be tapped until the refresh has taken it away.
  auto refresh = _miningLogic->RefreshMining(districtId);
  auto rewards = data::ToRewardTypesDictionary(*loot);
  if (_ctx.Analytics) analytics::SendMiningRewardClaimedEvent(*_ctx.Analytics, districtId, ToJson(rewards));
  // An answer such as {"experience": 0} succeeds but gives nothing, so there is no reward to show.
  if (std::ranges::any_of(rewards, [](auto& reward) { return reward.second > 0; })) {
    co_await HandOver(rewards);
  } else {
    ReadAmountsAgain(districtId);
  }
  // Awaited inside the claim, so the district stays barred until its new record is there and a tap
  // on the old star can't claim again.
  co_await refresh;
  if (!IsDisposed()) _miningUI->Refresh(districtId);
}

Task<> MiningEntity::HandOver(data::RewardMap rewards) {
  // The player may be at something else by now, such as placing a building.
  if (!_ctx.IsMainScreenIdle->Value() && !_miningUI->IsShown()) {
    // Nobody waits for a late reward to be looked at, so the claim goes on at once.
    _ctx.OpenRewardObtain->Execute({.Rewards = rewards, .IsLate = true});
  } else {
    CompletionSource<> obtained;
    // Captures the UI and the source by value and not the entity, which may be gone when the
    // reward screen calls this.
    _ctx.OpenRewardObtain->Execute({rewards, [ui = _ctx.UiCommon, obtained] {
                                      ui->UndoPassing(UiWidgetIds::Mining);
                                      obtained.Complete();
                                    }});
    // The claim lasts until the player is done with the reward, and the indicators are updated
    // only after that.
    co_await obtained.GetTask();
  }
  if (!IsDisposed()) _ctx.Logic.Completions->UpdateIndicators();
}

// Another device of the player's was quicker.
void MiningEntity::ReadAmountsAgain(int64_t districtId) {
  // The answer doesn't tell what the other device got, so this gathers each kind that the
  // district's tiers could give. A kind in several tiers keeps the last count, which is no
  // received amount.
  data::RewardMap kinds;
  for (auto& tier : GetCard(districtId).Tiers) {
    for (auto& reward : tier.Rewards) {
      for (auto [type, count] : data::ToRewardTypesDictionary(reward.ToLootBundle())) {
        if (count > 0) kinds[type] = count;
      }
    }
  }
  _ctx.RewardReceived->Execute(RewardReceivedEvent::Of(kinds, true));
}

void MiningEntity::UpdatePossibleRewards() {
  UntilAnswered(*this, _askers, [this] { return FetchAllDistrictPossibleRewards(); });
}

Task<bool> MiningEntity::FetchAllDistrictPossibleRewards() {
  // Counts as answered, so that nothing is asked again while mining is off.
  if (!_ctx.Logic.MiningEnabled->Value()) co_return true;
  auto completions = _ctx.Logic.Completions->Completions();
  // The ids are copied because the completions can change during the requests below.
  std::vector<int64_t> districts;
  for (auto& [id, completion] : *completions) districts.push_back(id);

  bool isComplete = true;
  for (int64_t id : districts) {
    auto tiers = co_await PossibleRewardsRequest(Quietly(_ctx.Logic.NetworkClient)).GetAsync(id);
    if (IsDisposed()) co_return false;
    // A district that fails keeps its former tiers and doesn't stop the others, but makes the
    // whole round be asked again.
    if (tiers) {
      _districtsPossibleRewards[id] = std::move(*tiers);
      _miningUI->Refresh(id);
    } else {
      Log::Error("Error fetching rewards for district {}: {}", id, "the request has failed");
      isComplete = false;
    }
  }

  // By the districts of now: a later fetch may have added one while this one waited.
  for (auto known = _districtsPossibleRewards.begin(); known != _districtsPossibleRewards.end();) {
    // Erasing returns the next entry and keeps the order of the rest, on which the screen depends.
    known = completions->Find(known->first) ? std::next(known) : _districtsPossibleRewards.erase(known);
  }
  Log::Info("Fetched possible rewards for {} districts", _districtsPossibleRewards.size());
  // The time stands first so that it is read even when a district has failed.
  co_return co_await FetchTimeStamp() && isComplete;
}

Task<bool> MiningEntity::FetchTimeStamp() {
  auto time = co_await network::TimeStampRequest(Quietly(_ctx.Logic.NetworkClient)).GetAsync();
  // A server that is 36 hours ahead gives an offset of plus 36 hours. After a failed request the
  // former offset stays.
  if (time) _serverOffset = DateTime(std::chrono::seconds(time->Timestamp)) - The<Calendar>().UtcNow();
  co_return bool(time);
}

}  // namespace town::attractions
