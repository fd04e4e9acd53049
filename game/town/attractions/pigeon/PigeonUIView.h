#pragma once

#include "engine/tasks/Task.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class CanvasGroup;
class CanvasParticles;
class Image;
class SoundEmitter;
class Text;
class Tween;
class VectorAnimation;
class VectorAnimationWidget;
}  // namespace engine
namespace ui::quor {
class UiButton;
}

namespace town::attractions {

class PigeonRewardUiAnimation;

// The pigeon's sheet. It has three looks: awake with the bar to fill, asleep with a countdown, and the reward.
class PigeonUIView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDestroy() override;

  // Fades from the spinner to the pigeon, or back.
  Task<> SetLoadingVisible(bool isVisible);
  void SetAnimation(Ref<VectorAnimation> animation);
  // Without the reward.
  void SetUiState(bool isSleeping);
  // Pecks, also in its sleep.
  void Clyuk();
  void SetProgressFill(float fill);
  void SetNextRewardTime(DateTime time);
  void SetBannerVisible(bool isVisible);

  void TogglePigeonHud(bool isVisible);
  Ref<Tween> ShowReward(int amount);
  bool RewardState() const;

  Ref<ui::quor::UiButton> TapButton, ShowOnboardingButton, GetRewardButton, CloseButton, BannerButton;
  Ref<Image> BlurImage;

 private:
  void ShowTimeLeft();

  Ref<CanvasGroup> _spinnerGroup, _gameGroup;
  float _fadeTime = 0;
  Ref<VectorAnimationWidget> _pigeon;
  Ref<CanvasParticles> _crumbs;
  Ref<SceneObject> _activeState, _sleepingState, _pigeonHud, _rewardState;
  Ref<Text> _timerText, _rewardText;
  Ref<Image> _progressFill;
  Ref<PigeonRewardUiAnimation> _rewardAnimation;
  Ref<SoundEmitter> _peckSound, _rewardSound;

  Ref<Tween> _rewardSequence, _loadingSequence;
  DateTime _nextRewardTime;
};

// "59:05", "01:02:03". Whole days are left out, and there is no text once the time is up.
std::string FormatPigeonCountdown(TimeSpan left);

}  // namespace town::attractions
