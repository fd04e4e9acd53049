/*
 * Stretches a mark to a footprint and fades it out through a float of its material.
 */
#include "game/town/map/decors/feedback/DecorFootprintView.h"

#include "engine/draw/Material.h"
#include "engine/draw/Renderer.h"
#include "engine/tweens/Tween.h"
#include "engine/tweens/Tweens.h"

namespace town::map {

COMPONENT(DecorFootprintView)

void DecorFootprintView::Fields(engine::Fields& f) {
  f("BaseSize", _baseSize);
  f("Mesh", _mesh);
  f("OpacityProperty", _opacityProperty);
  f("Delay", _delay);
  f("Duration", _duration);
  f("Ease", _ease);
}

void DecorFootprintView::OnDisable() { Cancel(_tween); }

void DecorFootprintView::SetSize(IntVec2 size) {
  // Converted before the division, as whole numbers would be cut off: 3x1 cells on a base of 2x2
  // give 1.5 and 0.5. No side of the base may be 0.
  Vec2 scale = Vec2(size) / Vec2(_baseSize);
  GetTransform().SetLocalScale({scale.x, 1, scale.y});
}

void DecorFootprintView::Play(std::function<void()> onComplete) {
  auto setOpacity = [this](float opacity) { _mesh->OwnMaterial()->SetFloat(_opacityProperty, opacity); };
  Cancel(_tween);
  // The tween waits for its delay first, during which the mark would otherwise keep the opacity of
  // an earlier flash.
  setOpacity(1);
  _tween = Tween::FromTo(this, 1.0f, 0.0f, _duration, setOpacity)
               ->SetDelay(_delay)
               ->SetEase(_ease)
               ->OnComplete(this, std::move(onComplete));
}

}  // namespace town::map
