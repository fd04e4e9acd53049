/*
 * Connects the pigeon's view with the game around it. Clicks leave as commands and callbacks,
 * while taps, progress and state come back as streams that update the view. Enable gives the sheet
 * a fresh look at each opening, and ShowReward later lays the reward over it. From then until the
 * next Enable, _reward keeps state changes from replacing that look and supplies the reports with
 * type and amount.
 */
#include "game/town/attractions/pigeon/PigeonUIEntity.h"

#include "engine/canvas/Image.h"
#include "engine/draw/Material.h"
#include "engine/net/ContentServer.h"
#include "engine/tasks/Combine.h"
#include "engine/tasks/UntilAnswered.h"
#include "engine/tweens/Tween.h"
#include "engine/vector/VectorAnimation.h"
#include "game/content/vector/VectorAnimationFileLoader.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/attractions/pigeon/PigeonAnalytics.h"
#include "game/town/attractions/pigeon/PigeonTovnikConfig.h"
#include "game/town/input/InputLock.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/town-common/UiBlurLogic.h"

namespace town::attractions {

using enum analytics::AnalyticsEvents;

// The base is initialised first, so it reads ctx.Sheet before ctx is moved from.
PigeonUIEntity::PigeonUIEntity(Ctx ctx) : RoutedSheet(ctx.Sheet), _ctx(std::move(ctx)) {
  _blur = AddTo(this, New<ui::town::UiBlurLogic>({
                          .Owner = _view,
                          .BlurMaterial = _view->BlurImage->GetMaterial(),
                          .BlurImage = _view->BlurImage,
                          .BlurStrength = _ctx.Config->RewardBlurStrength,
                          .BlurDuration = _ctx.Config->RewardBlurShowDuration,
                      }));
  _view->SetBannerVisible(_ctx.HasBanner);
  ConnectButtons();
  AddTo(this, _ctx.PigeonTap->Subscribe([this] { _view->Clyuk(); }));
  AddTo(this, _ctx.Progress->Subscribe([this](float progress) { _view->SetProgressFill(progress); }));
  AddTo(this, _ctx.PinataState->Subscribe([this](const PigeonState& state) { FollowState(state); }));
}

void PigeonUIEntity::ConnectButtons() {
  // The click only executes the command. The peck comes from the subscription to PigeonTap in the
  // constructor, so it follows a tap from any source.
  AddTo(this, _view->TapButton->Clicked().Subscribe([this] { _ctx.PigeonTap->Execute(); }));
  AddTo(this, _view->BannerButton->Clicked().Subscribe([this] { TryInvoke(_ctx.BannerTap); }));
  AddTo(this, _view->CloseButton->Clicked().Subscribe([this] {
    TryInvoke(_ctx.Sheet.Leave);
    ReportState(pigeon_main_screen_exit_button_clicked);
  }));
  AddTo(this, _view->ShowOnboardingButton->Clicked().Subscribe([this] {
    TryInvoke(_ctx.ShowOnboarding);
    ReportState(pigeon_main_screen_question_clicked);
  }));
  AddTo(this, _view->GetRewardButton->Clicked().Subscribe([this] {
    // Leaving may already disable the sheet, but _reward lasts until the next Enable, so the
    // report after it still has its values.
    TryInvoke(_ctx.Sheet.Leave);
    ReportReward(pigeon_success_screen_collect_button_clicked);
  }));
}

void PigeonUIEntity::FollowState(const PigeonState& state) {
  _view->SetNextRewardTime(state.Time);
  // SetUiState hides the reward, so a pigeon that falls asleep after paying would take it off the
  // screen. A disabled sheet can skip the change, because Enable reads the current state itself.
  if (IsEnabled() && !_reward) _view->SetUiState(!state.IsAvailable);
}

void PigeonUIEntity::Enable() {
  _reward.reset();
  _blur->ResetToHide();
  _view->TogglePigeonHud(true);
  RoutedSheet::Enable();
  _view->SetUiState(!_ctx.PinataState->Value().IsAvailable);
  _view->SetProgressFill(0);
  // The load begins once in the entity's life, and later openings use what it brought or is still
  // bringing.
  if (!std::exchange(_wasLoadBegun, true)) LoadAnimationFile();
}

void PigeonUIEntity::Disable() {
  RoutedSheet::Disable();
  ReportState(pigeon_main_screen_closed);
  if (_view->RewardState()) ReportReward(pigeon_success_screen_closed);
}

void PigeonUIEntity::PlayShow(Callback onComplete) {
  _isOvertaken = false;
  RoutedSheet::PlayShow(OnBehalfOf(this, [this, onComplete] {
    TryInvoke(onComplete);
    // Read after onComplete, since that callback may itself route to another sheet.
    if (IsShown() && !_isOvertaken) TryInvoke(_ctx.Opened);
  }));
}

void PigeonUIEntity::CompleteCurrentState() {
  // Set before the base call, so that a PlayShow callback run from within it already finds the
  // flag and doesn't report the sheet as opened.
  _isOvertaken = true;
  RoutedSheet::CompleteCurrentState();
}

Task<> PigeonUIEntity::ShowReward(data::RewardType type, int amount) {
  // Without a screen _reward stays empty too, so no success screen is reported.
  if (!IsShown()) co_return;
  _reward = {type, amount};
  ReportReward(pigeon_success_screen_shown);
  // A local of the coroutine, so input stays locked across both awaits and is released on
  // whichever way out is taken.
  InputLock lock(_ctx.SetInputLocked);
  // Hidden before the snapshot, so that the HUD isn't part of the blurred picture.
  _view->TogglePigeonHud(false);
  co_await _blur->MakeSnapshot();
  if (IsDisposed()) co_return;
  co_await WhenAll(_blur->GetShowTween()->SetEase(Ease::OutQuad), _view->ShowReward(amount));
}

Task<> PigeonUIEntity::LoadAnimationFile() {
  co_await _view->SetLoadingVisible(true);
  if (IsDisposed()) co_return;
  auto load = [url = The<ContentServer>().UrlOf(_ctx.Config->AnimationPath)] {
    return New<content::VectorAnimationFileLoader>()->Load(url);
  };
  auto animation = co_await UntilAnswered(*this, load);
  if (IsDisposed()) co_return;
  _view->SetAnimation(animation);
  co_await _view->SetLoadingVisible(false);
}

void PigeonUIEntity::ReportState(analytics::AnalyticsEvents event) const {
  SendPigeonStateEvent(*_ctx.Analytics, event, _ctx.PinataState->Value().IsAvailable);
}

void PigeonUIEntity::ReportReward(analytics::AnalyticsEvents event) const {
  if (_reward) SendPigeonRewardEvent(*_ctx.Analytics, event, _reward->first, _reward->second);
}

}  // namespace town::attractions
