/*
 * Draws the alert from a single number, the share, which a looping tween moves between 0 and 1.
 * Starting and stopping both pass through share 0, so the panel is at rest whenever no pulse runs.
 * The sliding in and out is left to the base class.
 */
#include "game/minigames/match3/goals/LevelTasksUiAnimation.h"

#include "engine/math/Ease.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Tweens.h"

namespace match3 {

COMPONENT(LevelTasksUiAnimation)

void LevelTasksUiAnimation::Fields(engine::Fields& f) {
  SlidingPanel::Fields(f);
  f("ProgressBar", ProgressBar);
  f("BackgroundGlow", BackgroundGlow);
  f("ProgressImage", ProgressImage);
  f("ProgressText", ProgressText);
  f("GlowScale", GlowScale);
  f("AlertColor", AlertColor);
  f("FadeValue", FadeValue);
  f("ProgressBarScale", ProgressBarScale);
  f("ScaleDuration", ScaleDuration);
}

void LevelTasksUiAnimation::OnAwake() {
  // The colours at rest must be read before ShowAlert, which writes both of them back.
  _imageColor = ProgressImage->GetColor();
  _textColor = ProgressText->GetColor();
  ShowAlert(0);
}

void LevelTasksUiAnimation::StartGlowAlert() {
  constexpr float Delay = 0.5f;
  // Ends an earlier pulse first, or two endless tweens would set the same properties.
  StopGlowAlert();
  // The tween covers one direction only, so half the duration there and half back make one full
  // pulse.
  _alert = Tween::FromTo(this, 0, 1, ScaleDuration / 2, [this](float share) { ShowAlert(share); })
               ->SetEase(Ease::InOutSine)
               ->SetDelay(Delay)
               ->SetLoops(Tween::Endless, Tween::Loop::BackAndForth);
}

void LevelTasksUiAnimation::StopGlowAlert() {
  Cancel(_alert);
  ShowAlert(0);
}

void LevelTasksUiAnimation::ShowAlert(float share) {
  BackgroundGlow->SetAlpha(FadeValue * share);
  BackgroundGlow->GetTransform().SetLocalScale(glm::mix(Vec3(1), GlowScale, share));
  ProgressText->SetColor(Mix(_textColor, AlertColor, share));
  ProgressImage->SetColor(Mix(_imageColor, AlertColor, share));
  ProgressBar->SetLocalScale(Vec3(std::lerp(1.0f, ProgressBarScale, share)));
}

}  // namespace match3
