/*
 * Shows the hint that a property holds at the moment. Each new value goes to the view, which pops
 * up its plate with the words, or shrinks it away when there are none.
 */
#include "game/minigames/frame/widgets/HintWidget.h"

#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/core/localization/Localize.h"

namespace minigames::frame {

COMPONENT(HintWidgetView)

void Hint::Fields(engine::Fields& f) {
  f("Words", Words);
  f("Picture", Picture);
}

void HintWidgetView::Fields(engine::Fields& f) {
  SimpleWidgetView::Fields(f);
  f("Plate", Plate);
  f("Words", Words);
  f("Picture", Picture);
}

void HintWidgetView::Say(const Hint& hint) {
  constexpr float Small = 0.6f, TimeToCome = 0.25f, TimeToGo = 0.15f;
  // A plate that is still shrinking after the last hint would otherwise fight with the new tween
  // over the scale.
  KillTweens(Plate);
  // The last words can still be read while they go.
  if (hint.Words.empty()) {
    ScaleTo(Plate, 0, TimeToGo);
    return;
  }
  Words->SetText(Localize(hint.Words).ToString());
  Picture->SetSprite(hint.Picture);
  Picture->Owner().SetActive(bool(hint.Picture));
  // Starts small even if the plate is at full size, so a hint that follows another one pops up as
  // well.
  Plate->SetLocalScale(Vec3(Small));
  ScaleTo(Plate, 1, TimeToCome)->SetEase(Ease::OutBack);
}

HintWidget::HintWidget(Ref<HintWidgetView> view, const Ref<ReadOnlyProperty<Hint>>& hint)
    : SimpleWidget(std::move(view)) {
  AddTo(this, hint->Subscribe([this](const Hint& now) { _view->Say(now); }));
}

}  // namespace minigames::frame
