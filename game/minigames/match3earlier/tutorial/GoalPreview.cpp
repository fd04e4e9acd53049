#include "game/minigames/match3earlier/tutorial/GoalPreview.h"

#include "engine/math/Ease.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "game/core/invoke/TryInvoke.h"

namespace minigames::match3earlier {

COMPONENT(GoalPreview)

void GoalPreview::Fields(engine::Fields& f) {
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
  Body->SetLocalScale(Vec3(0));
  New<Sequence>()
      ->AppendInterval(Pause)
      ->Append(ScaleTo(Body, 1.0f, Rise)->SetEase(Ease::OutBack))
      ->AppendInterval(Stay)
      // By then the panel has come to stand.
      ->Append(this, [this, goal, arrived = std::move(arrived)] { FlyTo(goal, arrived); });
}

void GoalPreview::FlyTo(const Ref<match3::LevelTasksUiTask>& goal, std::function<void()> arrived) {
  constexpr float Flight = 0.4f, Shrunk = 0.23f;
  New<Sequence>()
      ->Append(MoveTo(Body, goal->Icon->GetTransform().Position(), Flight)->SetEase(Ease::InCubic))
      ->Join(ScaleTo(Body, Shrunk, Flight)->SetEase(Ease::InCubic))
      ->OnComplete(this, [this, goal, arrived = std::move(arrived)] {
        Owner().SetActive(false);
        goal->Pulse();
        TryInvoke(arrived);
      });
}

}  // namespace minigames::match3earlier
