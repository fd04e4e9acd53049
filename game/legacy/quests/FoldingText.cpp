/*
 * Unfolds and folds a text by driving one number, the openness, from which both the height of the
 * window and the angle of the arrow follow.
 */
#include "game/legacy/quests/FoldingText.h"

#include "engine/canvas/LayoutElement.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Tweens.h"
#include "game/core/view/SizeReporter.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace legacy {

COMPONENT(FoldingText)

void FoldingText::Fields(engine::Fields& f) {
  f("Button", _button);
  f("Arrow", _arrow);
  f("Fold", _fold);
  f("Text", _text);
  f("Time", _time);
}

void FoldingText::OnEnable() {
  AddUntilDisabled(_button->Clicked().Subscribe([this] { Toggle(); }));
  // A text that changes its size while unfolded needs a new height for its window, so the present
  // openness is applied again.
  AddUntilDisabled(core::SizeReporter::Of(*_text).Subscribe([this] { SetOpenness(_openness); }));
}

void FoldingText::Collapse() {
  // A tween still running would overwrite the 0 set below.
  KillTweens(this);
  _isExpanded = false;
  SetOpenness(0);
}

void FoldingText::Toggle() {
  KillTweens(this);
  _isExpanded = !_isExpanded;
  auto set = [this](float openness) { SetOpenness(openness); };
  // Starts from the present openness, so a click halfway turns the movement round without a jump.
  Tween::FromTo(this, _openness, _isExpanded ? 1 : 0, _time, set)->SetEase(Ease::InOutCubic);
}

void FoldingText::SetOpenness(float openness) {
  _openness = openness;
  // A text 200 high at openness 0.5 gets a window of 100, and the arrow stands at 90 degrees.
  _fold->SetPreferred(AxisY, _text->Size().y * openness);
  _arrow->SetLocalAngles({0, 0, 180 * openness});
}

}  // namespace legacy
