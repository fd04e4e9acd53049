/*
 * Shows lives as a row of icons, of which the first ones are lit. A change of the life count goes
 * through all icons, but only those that switch are touched: from 3 to 2 just the third goes dark
 * and its place pulses.
 */
#include "game/minigames/rhythm/screens/LifeView.h"

#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"

namespace minigames::rhythm {

COMPONENT(LifeWidgetView)

void LifeWidgetView::Fields(engine::Fields& f) {
  SimpleWidgetView::Fields(f);
  f("Icons", Icons);
}

LifeView::LifeView(Ref<LifeWidgetView> view, const Ref<ReadOnlyProperty<int>>& life) : SimpleWidget(std::move(view)) {
  AddTo(this, life->Subscribe([this](int lives) { SetValue(lives); }));
}

void LifeView::SetValue(int lives) {
  constexpr float Beat = 0.35f, Grown = 0.5f;
  for (int i = 0; i < int(_view->Icons.size()); ++i) {
    auto& icon = _view->Icons[size_t(i)];
    if (icon->Owner().IsActive() == (i < lives)) continue;
    icon->Owner().SetActive(i < lives);
    // The heart's place is behind it, and stays.
    auto* place = icon->Parent();
    // The last pulse is finished first, so that the new one starts from the resting scale.
    CompleteTweens(place);
    PunchScale(place, Vec3(Grown), Beat, 6);
  }
}

}  // namespace minigames::rhythm
