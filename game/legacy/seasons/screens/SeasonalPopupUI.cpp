/*
 * Drives the popup of a season: which season it shows, its road of targets, its button, and the
 * rewards it brings. Loading shows the known state first and then starts `Update`, which asks the
 * backend, finishes reached targets, refreshes and passes unseen rewards on to the claim state.
 * Closing a web page or returning to the application starts the same update. `_isUpdating` lets
 * one update run at a time, and since the popup can close or change seasons during a wait, the
 * code checks again afterwards.
 */
#include "game/legacy/seasons/screens/SeasonalPopupUI.h"

#include "engine/base/ParseNumber.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/frame/Calendar.h"
#include "engine/host/Application.h"
#include "engine/scene/Register.h"
#include "engine/streams/MessageBroker.h"
#include "engine/streams/Timers.h"
#include "engine/text/Text.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/localization/Localize.h"
#include "game/legacy/menus/ShowMenu.h"
#include "game/legacy/products/Products.h"
#include "game/legacy/rewards/claim/RewardScreenStatics.h"
#include "game/legacy/rewards/hints/RewardHintStatics.h"
#include "game/legacy/seasons/ReachedTargets.h"
#include "game/legacy/seasons/SeasonalEventTimeText.h"
#include "game/legacy/seasons/UnseenRewards.h"
#include "game/legacy/seasons/progress/ProgressScrollView.h"
#include "game/legacy/seasons/screens/ChestRewardHintDialogueUI.h"
#include "game/legacy/seasons/screens/SeasonalPopupStates.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/dialogue/InfoDialogueScreenUI.h"
#include "game/ui/zorvik/screens/popup/ZorvikPopupScreen.h"

namespace legacy {

COMPONENT(BaseSeasonalPopupUI)
COMPONENT(SeasonalMiniGamePopupUI)

using core::graph::StateMachine;
using minigames::frame::EventTargetStatus;
using ui::zorvik::InfoDialogueScreenUI;
using ui::zorvik::ZorvikScreen;

namespace {

// In seconds.
constexpr double RefreshInterval = 20;

}  // namespace

void BaseSeasonalPopupUI::Fields(engine::Fields& f) {
  SeasonalScreenUI::Fields(f);
  f("Timer", _timer);
}

void BaseSeasonalPopupUI::OnEnable() {
  SeasonalScreenUI::OnEnable();
  // `Setup` has to choose the season before this, or the timer follows nothing until the popup is
  // enabled again.
  if (!_timer || !_season) return;
  AddUntilDisabled(_season->TimeText->Subscribe([this](const std::string& time) { _timer->SetText(time); }));
}

void BaseSeasonalPopupUI::Setup(const std::string& seasonalBusinessId) {
  if (!_seasons) return;
  auto& seasons = _seasons->Items();
  auto season = std::ranges::find(seasons, seasonalBusinessId, &SeasonalEventCtx::SeasonalBusinessId);
  // An id that isn't in the collection leaves the season shown so far in place, which is how one
  // that has ended can stay.
  if (season != seasons.end()) _season = *season;
}

void BaseSeasonalPopupUI::Load(Callback onComplete) {
  SendOpenScreenAnalytics();
  TryInvoke(onComplete);
}

void BaseSeasonalPopupUI::OnCloseCallbackDefault() {
  BackToTown();
  // From here `EventState()` is null, so an update that is still waiting finds another state and
  // shows no rewards.
  _season.reset();
}

void BaseSeasonalPopupUI::Tell(const std::vector<int>& pages, const std::string& groupName) {
  // Whoever has left meanwhile would find it over the town, and then the popup.
  if (!GetScreen<ui::zorvik::ZorvikPopupScreen>()->IsOpen()) return;
  auto dialogue = TheScreen<InfoDialogueScreenUI>();
  dialogue->LoadContent(pages, groupName);
  dialogue->Screen()->SendToFront();
  dialogue->Open(ZorvikScreen::SnapshotType::OverUI,
                 [dialogue, popup = Screen()] { dialogue->Close([popup] { popup->Enable(); }); });
  Screen()->Disable();
}

void SeasonalMiniGamePopupUI::Fields(engine::Fields& f) {
  BaseSeasonalPopupUI::Fields(f);
  f("ProgressScroll", _progressScroll);
  f("PlayButton", _playButton);
  f("PlayGroup", _playGroup);
  f("PlayText", _playText);
}

void SeasonalMiniGamePopupUI::OnEnable() {
  BaseSeasonalPopupUI::OnEnable();
  if (_playButton) AddUntilDisabled(_playButton->Clicked().Subscribe([this] { StartGame(); }));
  // The button's text depends on the clock, and nothing else here tells when a wait has run out.
  AddUntilDisabled(Interval(RefreshInterval).Subscribe([this] { RefreshButton(); }));
  if (ShownSeason())
    AddUntilDisabled(ShownSeason()->IsEventAvailable->Changes().Subscribe([this] { RefreshButton(); }));
  // On a page of the web or elsewhere, the player may have done something for the season.
  if (_ctx.WebViewClosed) AddUntilDisabled(_ctx.WebViewClosed->Subscribe([this] { Update(); }));
  AddUntilDisabled(The<Application>().FocusChanged().Subscribe([this](bool isFocused) {
    if (isFocused) Update();
  }));
  if (!_progressScroll) return;
  AddUntilDisabled(_progressScroll->CellClicked().Subscribe([this](const ProgressCell& cell) { Explain(cell); }));
}

void SeasonalMiniGamePopupUI::Explain(const ProgressCell& cell) {
  auto state = EventState();
  if (!state) return;
  // This kind stands for the chest of the whole event, so it is given no price.
  if (cell.Kind == ProgressCellKind::Chest) return ExplainChest(state->EventReward());
  if (!cell.Reward) return;
  SeasonalToRewardHintState::Setup(GameBusinessId(), SeasonalBusinessId());
  AskForHint(cell.Reward.Type, cell.Reward.Count, "seasonal_to_reward_hint");
}

void SeasonalMiniGamePopupUI::ExplainChest(const std::optional<api::RewardData>& reward, int price) {
  TheScreen<ChestRewardHintDialogueUI>()->SetReward(reward, price);
  SeasonalToChestState::EnterToState(GameBusinessId(), SeasonalBusinessId());
}

void SeasonalMiniGamePopupUI::Load(Callback onComplete) {
  Refresh();
  BaseSeasonalPopupUI::Load(std::move(onComplete));
  // Isn't waited for: `onComplete` has had its call by now, and the end of the update brings a
  // second refresh.
  Update();
}

void SeasonalMiniGamePopupUI::Refresh() {
  auto state = EventState();
  if (_progressScroll && state && state->IsDataReady()->Value()) _progressScroll->SetData(*state, Season());
  RefreshButton();
}

void SeasonalMiniGamePopupUI::RefreshButton() {
  // The text stands for the whole button: where it is set, the button and its group have to be
  // too.
  if (!_playText) return;
  std::string reason = ReasonToWait();
  _playText->SetText(reason.empty() ? Season().TextOf("landing_button") : reason);
  _playButton->SetInteractable(reason.empty());
  _playGroup->Alpha = reason.empty() ? 1 : DisabledButtonAlpha;
}

std::string SeasonalMiniGamePopupUI::ReasonToWait() const {
  if (!ShownSeason()) return {};
  if (!ShownSeason()->IsEventAvailable->Value()) {
    // An end that can't be read counts as 0, the start of 1970, so the season is called over
    // rather than not yet begun.
    DateTime end(std::chrono::seconds(ParseNumber<int64_t>(ShownSeason()->EventEndTimestamp).value_or(0)));
    return core::Localize(The<Calendar>().UtcNow() < end ? "{@ui_se_not_yet}" : "{@ui_se_over}");
  }
  auto state = EventState();
  if (!state || !state->IsDataReady()->Value()) return {};
  if (state->AllTargetsRewarded()) return core::Localize("{@ui_se_all_won}");
  auto target = NextTarget(*state);
  if (!target || target->Status() != EventTargetStatus::Unavailable) return {};
  // A game's own score waits. What the backend counts goes on, but a road doesn't tell when a reached reward comes.
  bool isCounted = target->Levels().empty(), isReached = state->CurrentProgress() >= target->ProgressTarget();
  // A counted target gives a reason only when it is reached and there is no road: with 50 of 100
  // points the player can go on, with 100 the reward is on its way.
  if (isCounted && (_progressScroll || !isReached)) return {};
  TimeSpan wait(target->OpeningDateTime() - The<Calendar>().UtcNow());
  if (wait <= wait.zero()) return {};
  // A wait of 26 hours is told by `DescribeTimeLeft`, one of 90 minutes by `DescribeWait`.
  bool isLong = wait >= std::chrono::days(1);
  return core::Localize(isCounted ? "{@ui_se_reward_in}" : "{@ui_se_next_target}")
      .With(isLong ? DescribeTimeLeft(wait) : DescribeWait(wait));
}

Task<> SeasonalMiniGamePopupUI::Update() {
  auto state = EventState();
  // The exchange comes second, so a season without state doesn't set the flag. A second call while
  // one runs finds true and leaves.
  if (!state || std::exchange(_isUpdating, true)) co_return;
  try {
    co_await state->UpdateEvent();
    co_await FinishReachedTargets(state, _ctx.MiniGamesActions);
  } catch (const std::exception& failure) {
    Log::Warning("The season {} stays as it was: {}", state->EventId(), failure.what());
  }
  // Reached after a logged failure as well, or no later update could start.
  _isUpdating = false;
  if (!IsRunning()) co_return;
  // Another season of the same game is shown by now, and has waited for this.
  if (state != EventState()) co_return void(Update());
  Refresh();
  ShowNewRewards();
}

Task<> SeasonalMiniGamePopupUI::ShowNewRewards() {
  if (!UnseenRewards(*EventState(), _ctx.UserId->Value()).HasAny()) co_return;
  co_await UpdateCounters();
  // The player may look at something else meanwhile, and that has to slide away first, or leave.
  auto isIdle = [] {
    return StateMachine::GetActiveNode()->StateId == "seasonal_idle" && !ZorvikScreen::IsInputLocked();
  };
  while (IsRunning() && !isIdle()) co_await DelayFrames(1);
  // The wait may have lasted long enough for the popup to stop or lose its season.
  if (!IsRunning() || !EventState()) co_return;
  // Another update may have shown them by now.
  UnseenRewards rewards(*EventState(), _ctx.UserId->Value());
  for (int target : rewards.Targets()) OnRewardShown(target);
  // Forgotten before the claim state is entered, so that a later update doesn't show the same
  // rewards again.
  rewards.Forget();
  MarkUnseenRewards(*ShownSeason(), _ctx.UserId->Value());
  auto isForTheMap = [&](int target) { return Season().Items.contains(std::to_string(target)); };
  // A target can bring a model for the map even when the sum is empty, so this stands before the
  // return below.
  if (std::ranges::any_of(rewards.Targets(), isForTheMap)) {
    The<MessageBroker>().Publish(ProductsRefreshRequestMessage());
  }
  if (rewards.Sum().IsEmpty()) co_return;
  LockResourcesWithout(rewards.Sum());
  auto& staged = The<RewardScreenStatics>();
  staged.CommonReward = rewards.Sum();
  // Both are staged before the state is entered; this one is cleared so that none from an earlier
  // claim is left beside the new sum.
  staged.GlintraReward.reset();
  SeasonalToClaimRewardState::EnterToState(GameBusinessId(), SeasonalBusinessId());
}

void SeasonalMiniGamePopupUI::StartGame() {
  // Reported before the branches, so it covers every way; an empty name means no report.
  if (!Season().WayEvent.empty()) The<analytics::AnalyticsApi>().ReportEvent(Season().WayEvent);
  if (Season().Way != SeasonalWay::Game) return Follow(Season().Way, *this);
  if (_ctx.MiniGamesActions) _ctx.MiniGamesActions->RunGame->Execute(SeasonalBusinessId());
}

void SeasonalMiniGamePopupUI::SendOpenScreenAnalytics() {
  SendSeasonalEvent(The<analytics::AnalyticsApi>(), "seasonal_landing_open", SeasonalBusinessId(), GameBusinessId());
}

}  // namespace legacy
