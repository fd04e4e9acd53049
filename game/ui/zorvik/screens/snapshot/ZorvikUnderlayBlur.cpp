/*
 * Drives a blur and a tint from the transition of the base class, and limits how often the blur
 * source is updated. OnTransitionUpdate turns each step into a strength or radius and a tint, and
 * lifts the limit. OnUpdate stops the updates again once the transition rests and the screen keeps
 * its size. Init with a source has to come before the setters of the blur, which use it unchecked.
 */
#include "game/ui/zorvik/screens/snapshot/ZorvikUnderlayBlur.h"

#include "engine/canvas/BlurImage.h"
#include "engine/draw/BlurSource.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Stage.h"

namespace ui::zorvik {

COMPONENT(ZorvikUnderlayBlur)

namespace {

constexpr float EveryPicture = std::numeric_limits<float>::infinity();

}  // namespace

void ZorvikUnderlayBlur::Fields(engine::Fields& f) {
  ZorvikUnderlayImage::Fields(f);
  f("BlurImage", _blurImage);
  f("BlurStrength", _blurStrength);
  f("BlurType", _blurType);
}

void ZorvikUnderlayBlur::Init(const Ref<BlurSource>& blurImageSource) {
  Init();
  if (!blurImageSource) throw NullReference("The source of the blur is missing");
  // The base Init has set the alpha to 0. With Strength it stays at 1 from here on and the tint
  // goes through the blending, while Radius overwrites it in OnTransitionUpdate.
  SetAlpha(1);
  _blurSource = blurImageSource;
  _blurImage->SetSource(_blurSource);
  SetIteration(2);
  OnTransitionUpdate();
}

void ZorvikUnderlayBlur::Enable() {
  ZorvikUnderlayImage::Enable();
  _blurImage->Owner().SetActive(true);
  if (_blurSource) SetUpdatable(true);
}

void ZorvikUnderlayBlur::Disable() {
  ZorvikUnderlayImage::Disable();
  _blurImage->Owner().SetActive(false);
  SetUpdatable(false);
}

void ZorvikUnderlayBlur::SetUpdatable(bool updatable) {
  if (updatable) _blurSource->MaximumUpdateRate = EveryPicture;
  // Counts anew only when updates go from on to off. OnUpdate passes false in each frame at rest,
  // and resetting then would never let the count reach 1.
  if (!updatable && _updatable) _updateOffFrame = 0;
  _updatable = updatable;
}

void ZorvikUnderlayBlur::SetIteration(int iterations) { _blurSource->Blur.Iterations = iterations; }
void ZorvikUnderlayBlur::SetRadius(float radius) { _blurSource->Blur.Radius = radius; }
void ZorvikUnderlayBlur::SetStrength(float strength) { _blurSource->Blur.SetStrength(strength); }
void ZorvikUnderlayBlur::SetSpriteBlending(float blending) { _blurImage->SetBlending(blending); }

void ZorvikUnderlayBlur::OnTransitionUpdate() {
  if (!_blurSource) return;
  SetUpdatable(true);
  // Only the tint is clamped. Where the curve swings to 1.1, a strength of 4 becomes 4.4 while the
  // tint stays at its target.
  float eased = Eased(), tint = std::clamp(eased, 0.0f, 1.0f) * TintTargetAlpha;
  if (_blurType == BlurType::Radius) {
    SetRadius(eased * _blurStrength);
    SetAlpha(tint);
  } else {
    SetStrength(eased * _blurStrength);
    SetSpriteBlending(tint);
  }
}

void ZorvikUnderlayBlur::OnUpdate() {
  if (!_blurSource) return;
  // The stored size starts at 0x0, so the first update counts as a resize.
  bool isResized = std::exchange(_screenSize, The<Screen>().Size()) != The<Screen>().Size();
  bool isSeen = _blurImage->Owner().IsActiveInScene();
  SetUpdatable(isSeen && (isResized || Transition()->IsPlaying()));
  // A frame that nobody looks at isn't blurred either.
  if (_updatable || !The<Stage>().DrawsFrames) return;
  // One more picture shows where everything came to rest.
  if (_updateOffFrame < 1) {
    ++_updateOffFrame;
  } else {
    _blurSource->MaximumUpdateRate = 0;
  }
}

}  // namespace ui::zorvik
