/*
 * Each of these hands Tween::To a target, a way to read and write one property, the goal and the
 * duration.
 */
#include "engine/canvas/CanvasTweens.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"

namespace engine {

Ref<Tween> MoveAnchoredTo(const Ref<Component>& part, Vec2 position, float duration) {
  // SetAnchoredPosition also has a form for a single axis, so its name alone would be ambiguous;
  // the lambda picks the one for both.
  auto move = [](RectTransform& rect, Vec2 to) { rect.SetAnchoredPosition(to); };
  return Tween::To(Ref(&RectOf(*part)), &RectTransform::AnchoredPosition, move, position, duration);
}

Ref<Tween> MoveAnchoredTo(const Ref<Component>& part, Axis axis, float position, float duration) {
  // Reads and writes one axis only, so that tweens on both axes can run side by side. The axis is
  // captured by value, since the tween calls these after this function has returned.
  auto place = [axis](RectTransform& rect) { return rect.AnchoredPosition()[axis]; };
  auto move = [axis](RectTransform& rect, float to) { rect.SetAnchoredPosition(axis, to); };
  return Tween::To(Ref(&RectOf(*part)), place, move, position, duration);
}

Ref<Tween> ResizeTo(const Ref<Component>& part, Vec2 size, float duration) {
  auto resize = [](RectTransform& rect, Vec2 to) { rect.SetSize(to); };
  return Tween::To(Ref(&RectOf(*part)), &RectTransform::Size, resize, size, duration);
}

Ref<Tween> FadeTo(const Ref<CanvasGroup>& group, float alpha, float duration) {
  // Alpha is a plain field that needs no setter, as the canvas reads it at each update.
  return Tween::To(group, &CanvasGroup::Alpha, alpha, duration);
}

Ref<Tween> FadeTo(const Ref<Graphic>& graphic, float alpha, float duration) {
  return Tween::To(graphic, &Graphic::Alpha, &Graphic::SetAlpha, alpha, duration);
}

Ref<Tween> ColorTo(const Ref<Graphic>& graphic, Color color, float duration) {
  return Tween::To(graphic, &Graphic::GetColor, &Graphic::SetColor, color, duration);
}

Ref<Tween> FillTo(const Ref<Image>& image, float amount, float duration) {
  return Tween::To(image, &Image::FillAmount, &Image::SetFillAmount, amount, duration);
}

}  // namespace engine
