#pragma once

#include "engine/canvas/RectTransform.h"
#include "engine/math/Color.h"
#include "engine/tweens/Tween.h"

// Tweens for what is on a canvas; those that scale, turn and shake it are in TransformTweens.h.
namespace engine {

class CanvasGroup;
class Graphic;
class Image;

// Move and resize the rectangle of a component, which is their target.
Ref<Tween> MoveAnchoredTo(const Ref<Component>& part, Vec2 position, float duration);
Ref<Tween> MoveAnchoredTo(const Ref<Component>& part, Axis axis, float position, float duration);
Ref<Tween> ResizeTo(const Ref<Component>& part, Vec2 size, float duration);

Ref<Tween> FadeTo(const Ref<CanvasGroup>& group, float alpha, float duration);
Ref<Tween> FadeTo(const Ref<Graphic>& graphic, float alpha, float duration);
Ref<Tween> ColorTo(const Ref<Graphic>& graphic, Color color, float duration);
Ref<Tween> FillTo(const Ref<Image>& image, float amount, float duration);

}  // namespace engine
