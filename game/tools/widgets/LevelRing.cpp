/*
 * Shows progress as one number, whose whole part is the level and whose fraction fills the rings.
 * A click raises the goal, and a tween shows the values on the way to it.
 */
#include "game/tools/widgets/LevelRing.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "engine/tweens/Tweens.h"
#include "game/core/legacy-ui/UIFxEmitter.h"
#include "game/core/view/RoundedFiller.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools::widgets {

COMPONENT(LevelRing)

void LevelRing::Fields(engine::Fields& f) {
  f("Rings", Rings);
  f("Level", Level);
  f("Button", Button);
  f("LevelUp", LevelUp);
}

void LevelRing::OnAwake() {
  Show(_progress);
  AddTo(this, Button->Clicked().Subscribe([this] { Gain(); }));
}

void LevelRing::Gain() {
  constexpr float Step = 0.24f, Duration = 0.7f;
  Cancel(_tween);
  // Reads back what is on screen, so a click during a tween goes on from there. The goal rises
  // from 7.35 to 7.59, 7.83 and 8.07, so the third click reaches level 8.
  float shown = float(_level) + Rings[0]->FillAmount();
  _progress += Step;
  _tween = Tween::FromTo(this, shown, _progress, Duration, [this](float now) { Show(now); })->SetEase(Ease::OutCubic);
}

void LevelRing::Show(float progress) {
  int level = int(progress);
  // The effect plays only when the whole part changes. `_level` starts at 7 to match 7.35, so the
  // first showing is quiet.
  if (std::exchange(_level, level) != level) LevelUp->EmitFx();
  Level->SetText(fmt::to_string(level));
  for (auto& ring : Rings) ring->SetFillAmount(progress - float(level));
}

}  // namespace tools::widgets
