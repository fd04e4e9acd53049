/*
 * Fills a dialogue with words and an optional picture, and moves it by applying one time value to
 * a list of animation targets. That time runs backwards for showing: 1 is the hidden pose and 0
 * the shown one. All movements share `_tween`, so starting one, or setting a pose by hand, cancels
 * the one before.
 */
#include "game/ui/zorvik/screens/dialogue/InfoDialogueContent.h"

#include "engine/canvas/Image.h"
#include "engine/scene/Instantiate.h"
#include "engine/text/Text.h"
#include "engine/tweens/Tweens.h"
#include "game/core/localization/Localize.h"
#include "game/ui/zorvik/animation/AnimationTargets.h"

namespace ui::zorvik {

COMPONENT(InfoDialogueContent)

namespace {

void Say(const Ref<Text>& field, const std::string& key) {
  // An empty key keeps the text that the field has, so words may be given in part; a missing field
  // is passed over.
  if (field && !key.empty()) field->SetText(Localize(key).ToString());
}

}  // namespace

void InfoDialogueWords::Fields(engine::Fields& f) {
  f("Header", Header);
  f("Body", Body);
  f("Button", Button);
  f("Sprite", Sprite);
  f("Picture", Picture);
  f("AnalyticsMessage", AnalyticsMessage);
}

void InfoDialogueContent::Fields(engine::Fields& f) {
  f("ButtonText", _buttonText);
  f("Bubble", _bubble);
  f("Header", Header);
  f("Body", Body);
  f("Plate", Plate);
  f("Single", Single);
  f("AnimationTargets", _animationTargets);
  f("AnimationTime", AnimationTime);
  f("ShowCurve", _showCurve);
  f("HideCurve", _hideCurve);
  f("AnalyticsMessage", _analyticsMessage);
}

void InfoDialogueContent::Init() { _bubble->Owner().SetActive(false); }

void InfoDialogueContent::SetWords(const InfoDialogueWords& words) {
  Say(Header, words.Header);
  Say(Body, words.Body);
  if (!words.Button.empty()) _buttonText = words.Button;
  if (!words.AnalyticsMessage.empty()) _analyticsMessage = words.AnalyticsMessage;
  if (Plate) ShowPicture(words);
}

// Wherever there is a `Plate` there must be a `Single`, since only the plate is checked. With a
// `Picture` alone, the plate is on and `Single` is off.
void InfoDialogueContent::ShowPicture(const InfoDialogueWords& words) {
  Plate->Owner().SetActive(words.Sprite || words.Picture);
  Single->Owner().SetActive(bool(words.Sprite));
  // Set even when there is none, so that the sprite of earlier words isn't kept.
  Single->SetSprite(words.Sprite);
  if (words.Picture) Instantiate(words.Picture, &Plate->GetTransform())->SetActive(true);
}

void InfoDialogueContent::PlayShowAnimation(Callback onComplete) {
  Play(1, 0, _showCurve, [this, onComplete = std::move(onComplete)] {
    // It can be touched only once it has arrived, while hiding takes that away before the first
    // step.
    SetInteractable(true);
    TryInvoke(onComplete);
  });
}

void InfoDialogueContent::PlayHideAnimation(Callback onComplete) {
  SetInteractable(false);
  Play(0, 1, _hideCurve, std::move(onComplete));
}

// 0 puts it in the shown pose and 1 in the hidden one, at once. Whether it can be touched stays as
// it was.
void InfoDialogueContent::ManualAnimation(int pose) {
  Cancel(_tween);
  ApplyTime(float(pose));
}

void InfoDialogueContent::Play(float from, float to, const Curve& curve, Callback onComplete) {
  Cancel(_tween);
  // Takes the first pose right away. A hide that interrupts a show at 0.3 therefore jumps to 0
  // before it moves towards 1.
  ApplyTime(from);
  _tween = Tween::FromTo(this, from, to, AnimationTime, [this](float time) { ApplyTime(time); })
               ->SetEase(curve)
               ->OnComplete(this, std::move(onComplete));
}

void InfoDialogueContent::ApplyTime(float time) {
  for (auto& targets : _animationTargets) targets->ApplyTime(time, false);
}

}  // namespace ui::zorvik
