/*
 * Shows a copy of a goal's picture and count, lets it grow, and sends it to the goal's icon.
 * `Play` runs the first part and hands over to `FlyTo`, which hides the body, lets the goal pulse
 * and calls back. The shade outlasts the body: it comes with `Play`, and goes only with `Leave`,
 * which then switches the whole object off.
 */
#include "game/minigames/match3earlier/tutorial/GoalPreview.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/math/Ease.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "game/core/invoke/TryInvoke.h"

namespace minigames::match3earlier {

COMPONENT(GoalPreview)

void GoalPreview::Fields(engine::Fields& f) {
  f("Shade", Shade);
  f("Body", Body);
  f("Picture", Picture);
  f("Count", Count);
}

void GoalPreview::Play(const Ref<match3::LevelTasksUiTask>& goal, std::function<void()> arrived) {
  constexpr float Pause = 0.3f, Rise = 0.4f, Stay = 1.1f;
  Picture->SetSprite(goal->Icon->GetSprite());
  Count->SetText(goal->Count->GetText());
  Count->SetColor(goal->Count->GetColor());
  Owner().SetActive(true);
  Shade->Alpha = 0;
  FadeTo(Shade, 1, Pause);
  Body->Owner().SetActive(true);
  Body->SetLocalScale(Vec3(0));
  // The flight begins after 0.3 + 0.4 + 1.1 = 1.8 seconds and takes 0.4 more, so `arrived` is
  // called after about 2.2.
  New<Sequence>()
      ->AppendInterval(Pause)
      ->Append(ScaleTo(Body, 1.0f, Rise)->SetEase(Ease::OutBack))
      ->AppendInterval(Stay)
      // By then the panel has come to stand.
      ->Append(this, [this, goal, arrived = std::move(arrived)] { FlyTo(goal, arrived); });
}

void GoalPreview::FlyTo(const Ref<match3::LevelTasksUiTask>& goal, std::function<void()> arrived) {
  constexpr float Flight = 0.4f, Shrunk = 0.23f;
  // The icon's position is read as the flight begins and isn't followed after that.
  New<Sequence>()
      ->Append(MoveTo(Body, goal->Icon->GetTransform().Position(), Flight)->SetEase(Ease::InCubic))
      ->Join(ScaleTo(Body, Shrunk, Flight)->SetEase(Ease::InCubic))
      ->OnComplete(this, [this, goal, arrived = std::move(arrived)] {
        Body->Owner().SetActive(false);
        goal->Pulse();
        TryInvoke(arrived);
      });
}

void GoalPreview::Leave() {
  constexpr float Duration = 0.3f;
  // Each step of the onboarding calls this, even on levels that never showed a goal, so a hidden
  // preview is left as it is.
  if (!Owner().IsActive()) return;
  FadeTo(Shade, 0, Duration)->OnComplete(this, [this] { Owner().SetActive(false); });
}

}  // namespace minigames::match3earlier
