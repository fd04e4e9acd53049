/*
 * Animates an emoji bubble with two tweens: one for showing or hiding, and an endless pulse of the
 * face. The show starts the pulse once the bubble has its full size. Each show or hide first stops
 * both, so no two tweens pull at the same rectangle.
 */
#include "game/legacy/characters/emoji/EmojiAnimationView.h"

#include "engine/canvas/RectTransform.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"

namespace legacy {

COMPONENT(EmojiAnimationView)

void EmojiAnimationView::Fields(engine::Fields& f) {
  f("EmojiRect", EmojiRect);
  f("BubbleRect", BubbleRect);
  f("RotationKeys", RotationKeys);
  f("ScaleDuration", ScaleDuration);
  f("ScaleEase", ScaleEase);
  f("RotationDuration", RotationDuration);
  f("RotationEase", RotationEase);
  f("HideDuration", HideDuration);
  f("HideEase", HideEase);
  f("PulseDuration", PulseDuration);
  f("PulseEase", PulseEase);
  f("PulseScale", PulseScale);
  f("PulseRotation", PulseRotation);
  f("ZeroScale", ZeroScale);
}

void EmojiAnimationView::PlayShow(Callback completed) {
  Stop();
  // A tween that was cut short leaves its rectangle wherever it was, so all four poses are set
  // anew.
  BubbleRect->SetLocalScale(ZeroScale);
  BubbleRect->SetLocalAngles(RotationKeys->Get(0));
  EmojiRect->SetLocalScale({1, 1, 1});
  EmojiRect->SetLocalAngles({0, 0, 0});
  // Completes with its longest part: by default the swing of 8 seconds, long after the growth of
  // 0.5.
  _main = New<Sequence>()
              ->Append(ScaleTo(BubbleRect, 1, ScaleDuration)->SetEase(ScaleEase))
              ->Join(RotateLocalTo(BubbleRect, RotationKeys->Get(1), RotationDuration)->SetEase(RotationEase))
              ->Insert(ScaleDuration, this, [this] { Pulse(); })
              ->OnComplete(this, std::move(completed));
}

void EmojiAnimationView::Pulse() {
  constexpr float Pause = 2;
  // Has to be even, so that the face ends as it began; after an odd number it would stay stretched
  // or tilted.
  constexpr int Swings = 4;
  Cancel(_pulse);
  // Kept apart from the main tween, which could not complete with an endless part in it. By
  // default one round takes 9.2 seconds: three pauses of 2 and twice 4 swings of 0.4.
  _pulse = New<Sequence>()
               ->AppendInterval(Pause)
               ->Append(ScaleTo(EmojiRect, PulseScale, PulseDuration)
                            ->SetEase(PulseEase)
                            ->SetLoops(Swings, Tween::Loop::BackAndForth))
               ->AppendInterval(Pause)
               ->Append(RotateLocalTo(EmojiRect, PulseRotation, PulseDuration)
                            ->SetEase(PulseEase)
                            ->SetLoops(Swings, Tween::Loop::BackAndForth))
               ->AppendInterval(Pause)
               ->SetLoops(Tween::Endless);
}

void EmojiAnimationView::PlayHide(Callback completed) {
  Stop();
  // Sets no starting pose, so a bubble that is still growing shrinks from the size it has reached.
  _main = New<Sequence>()
              ->Append(ScaleTo(BubbleRect, ZeroScale, HideDuration)->SetEase(HideEase))
              ->Join(RotateLocalTo(BubbleRect, RotationKeys->Get(2), HideDuration)->SetEase(HideEase))
              ->OnComplete(this, std::move(completed));
}

void EmojiAnimationView::Stop() {
  Cancel(_main);
  Cancel(_pulse);
}

}  // namespace legacy
