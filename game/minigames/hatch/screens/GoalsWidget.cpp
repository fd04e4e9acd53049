/*
 * Shows the goals of a level as slots on a plate, and at its end the verdict. ShowGoals has to
 * come before Open, as it makes the slots and closes them in the order of the goals, and Open
 * finds a slot by that place. Slots are kept from level to level, so whatever a level changes in
 * them must be set back in Close.
 */
#include "game/minigames/hatch/screens/GoalsWidget.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/Image.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/core/localization/Localize.h"

namespace minigames::hatch {

COMPONENT(GoalSlot)
COMPONENT(GoalsWidgetView)

void GoalSlot::Fields(engine::Fields& f) {
  f("Grey", Grey);
  f("Colored", Colored);
  f("Mark", Mark);
}

void GoalSlot::Close(const std::string& goal) {
  auto picture = [&goal](const char* kind) {
    // The goal "egg" has its pictures at icons/hatch/things/egg-grey and icons/hatch/things/egg.
    return The<Assets>().Load<Sprite>(fmt::format("icons/hatch/things/{}{}", goal, kind));
  };
  // The pulse of the last level may still be running, and would go on changing the scale that is
  // set back here.
  Cancel(_opening);
  Colored->GetTransform().SetLocalScale(Vec3(1));
  Grey->SetSprite(picture("-grey"));
  Colored->SetSprite(picture(""));
  Colored->Owner().SetActive(false);
  Mark->SetActive(false);
}

void GoalSlot::Open() {
  constexpr float Pulse = 1.4f, Duration = 0.3f, Back = 0.5f;
  Colored->Owner().SetActive(true);
  Mark->SetActive(true);
  // Swells until 0.3 seconds, rests, and shrinks back from 0.5 to 0.8.
  _opening = New<Sequence>()->Append(ScaleTo(Colored, Pulse, Duration))->Insert(Back, ScaleTo(Colored, 1, Duration));
}

void GoalsWidgetView::Fields(engine::Fields& f) {
  SimpleWidgetView::Fields(f);
  f("SlotTemplate", SlotTemplate);
  f("Plate", Plate);
  f("LevelNumber", LevelNumber);
  f("Verdict", Verdict);
  f("VerdictPlate", VerdictPlate);
}

void GoalsWidget::ShowGoals(const std::vector<std::string>& goals, int levelNumber) {
  // More than six are drawn smaller, or they wouldn't fit on a slim phone.
  constexpr float MostFullSize = 6;
  _view->Plate->Owner().SetActive(true);
  while (_view->Slots.size() < goals.size()) _view->Slots.push_back(Instantiate(_view->SlotTemplate, &*_view->Plate));
  // Goes over all slots, not only over the goals: after a level with 5 goals, one with 3 has to
  // hide the last 2.
  for (size_t i = 0; i < _view->Slots.size(); ++i) {
    auto& slot = *_view->Slots[i];
    slot.Owner().SetActive(i < goals.size());
    if (i < goals.size()) slot.Close(goals[i]);
  }
  // 8 goals give a scale of 0.75, and up to 6 stay at 1.
  _view->Plate->SetLocalScale(Vec3(std::min(1.0f, MostFullSize / float(goals.size()))));
  _view->LevelNumber->SetText(Localize("{@mg_hatch_level}").With(levelNumber));
  _view->VerdictPlate->Owner().SetActive(false);
}

void GoalsWidget::HideGoals() { _view->Plate->Owner().SetActive(false); }

void GoalsWidget::Announce(const std::string& verdict) {
  constexpr float Wait = 1.2f, Fading = 0.5f;
  _view->Verdict->SetText(verdict);
  // The last announcement has left it at 0.
  _view->VerdictPlate->Alpha = 1;
  _view->VerdictPlate->Owner().SetActive(true);
  PunchScale(_view->VerdictPlate, Vec3(0.3f), Fading, 2);
  // Stays for 1.2 seconds and is gone at 1.7.
  FadeTo(_view->VerdictPlate, 0, Fading)->SetDelay(Wait);
}

}  // namespace minigames::hatch
