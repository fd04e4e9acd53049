/*
 * Shows what PigeonUIEntity tells it to: the spinner or the pigeon, the awake, sleeping or reward
 * look, the bar and the countdown. The active scene objects themselves hold the current look, and
 * SetAnimation, Clyuk and RewardState read it back from them. The animation arrives later than the
 * first calls, so these have to work without it. Running fades are kept in members, to be
 * cancelled by the next one or on destruction.
 */
#include "game/town/attractions/pigeon/PigeonUIView.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/Image.h"
#include "engine/particles/CanvasParticles.h"
#include "engine/scene/Register.h"
#include "engine/sound/SoundEmitter.h"
#include "engine/streams/Timers.h"
#include "engine/text/Text.h"
#include "engine/tweens/Tweens.h"
#include "engine/vector/VectorAnimationWidget.h"
#include "game/network/http/ServerTime.h"
#include "game/town/attractions/pigeon/PigeonRewardUiAnimation.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/quor/common/UiDrag.h"

namespace town::attractions {

std::string FormatPigeonCountdown(TimeSpan left) {
  if (left <= TimeSpan()) return "";
  // A wait of 26 hours and 5 seconds leaves 2 hours and 5 seconds and gives "02:00:05". With 24
  // hours and 5 seconds no hours are left, and it gives "00:05".
  std::chrono::hh_mm_ss parts(left % std::chrono::days(1));
  auto hours = parts.hours().count() > 0 ? fmt::format("{:02}:", parts.hours().count()) : "";
  return fmt::format("{}{:02}:{:02}", hours, parts.minutes().count(), parts.seconds().count());
}

COMPONENT(PigeonUIView)

void PigeonUIView::Fields(engine::Fields& f) {
  f("TapButton", TapButton);
  f("ShowOnboardingButton", ShowOnboardingButton);
  f("GetRewardButton", GetRewardButton);
  f("CloseButton", CloseButton);
  f("BannerButton", BannerButton);
  f("BlurImage", BlurImage);
  f("SpinnerGroup", _spinnerGroup);
  f("GameGroup", _gameGroup);
  f("FadeTime", _fadeTime);
  f("Pigeon", _pigeon);
  f("Crumbs", _crumbs);
  f("ActiveState", _activeState);
  f("SleepingState", _sleepingState);
  f("PigeonHud", _pigeonHud);
  f("RewardState", _rewardState);
  f("TimerText", _timerText);
  f("RewardText", _rewardText);
  f("ProgressFill", _progressFill);
  f("RewardAnimation", _rewardAnimation);
  f("PeckSound", _peckSound);
  f("RewardSound", _rewardSound);
}

void PigeonUIView::OnEnable() {
  ShowTimeLeft();
  // The call above fills the text at once instead of leaving the old one until the first tick. The
  // subscription ends with each disabling, so it is made anew here.
  AddUntilDisabled(Interval(1, TimeKind::Real).Subscribe([this] { ShowTimeLeft(); }));
}

void PigeonUIView::OnDestroy() {
  // A sequence that outlived the view would go on tweening its widgets.
  Cancel(_loadingSequence);
  Cancel(_rewardSequence);
}

Task<> PigeonUIView::SetLoadingVisible(bool isVisible) {
  auto shown = isVisible ? _spinnerGroup : _gameGroup, hidden = isVisible ? _gameGroup : _spinnerGroup;
  // An earlier fade would pull the same two alphas the other way.
  Cancel(_loadingSequence);
  shown->Alpha = 0;
  // If the group to hide is invisible already, its fade takes no time. With a _fadeTime of 0.3 the
  // change then lasts 0.3 seconds instead of 0.6.
  _loadingSequence = New<Sequence>()
                         ->Append(FadeTo(hidden, 0, hidden->Alpha > 0 ? _fadeTime : 0))
                         ->Append(FadeTo(shown, 1, _fadeTime));
  co_await _loadingSequence;
}

void PigeonUIView::SetAnimation(Ref<VectorAnimation> animation) {
  _pigeon->Load(std::move(animation));
  // SetUiState skips a pigeon that isn't loaded, so the state chosen before the animation came is
  // passed on here.
  _pigeon->SetBool("sleep", _sleepingState->IsActive());
}

void PigeonUIView::SetUiState(bool isSleeping) {
  _activeState->SetActive(!isSleeping);
  _sleepingState->SetActive(isSleeping);
  _rewardState->SetActive(false);
  // While it is awake, a tap may slip without pulling at the sheet.
  TapButton->Owner().GetComponent<ui::quor::UiDrag>()->SetEnabled(!isSleeping);
  if (_pigeon->IsLoaded()) _pigeon->SetBool("sleep", isSleeping);
}

void PigeonUIView::Clyuk() {
  // Until the animation is there, a tap has neither sound nor crumbs.
  if (!_pigeon->IsLoaded()) return;
  _pigeon->Fire("peck");
  // It rises with the bar.
  _peckSound->SetParameter("Progress", _progressFill->FillAmount());
  _peckSound->Play();
  // Asleep it still pecks and sounds, but there is nothing to eat.
  if (_activeState->IsActive()) _crumbs->Play();
}

void PigeonUIView::SetProgressFill(float fill) { _progressFill->SetFillAmount(std::clamp(fill, 0.0f, 1.0f)); }

void PigeonUIView::SetNextRewardTime(DateTime time) {
  _nextRewardTime = time;
  ShowTimeLeft();
}

void PigeonUIView::SetBannerVisible(bool isVisible) { BannerButton->Owner().SetActive(isVisible); }
void PigeonUIView::TogglePigeonHud(bool isVisible) { _pigeonHud->SetActive(isVisible); }

Ref<Tween> PigeonUIView::ShowReward(int amount) {
  Cancel(_rewardSequence);
  _rewardText->SetText(std::to_string(amount));
  // Reset before the reward is activated, or it could be seen for a moment as the last showing
  // left it, fully opaque and in place.
  _rewardAnimation->ResetToHide();
  _rewardState->SetActive(true);
  _rewardSound->Play();
  // Kept as well as returned: the caller awaits it, while the next showing or OnDestroy can cancel
  // it.
  return _rewardSequence = _rewardAnimation->GetRewardSequence();
}

bool PigeonUIView::RewardState() const { return _rewardState->IsActive(); }

void PigeonUIView::ShowTimeLeft() {
  // Measured against the server's time, so changing the device clock doesn't shorten the wait.
  _timerText->SetText(FormatPigeonCountdown(_nextRewardTime - The<network::ServerTime>().UtcNow()));
}

}  // namespace town::attractions
