#pragma once

#include "engine/tweens/Tween.h"
#include "game/core/view/UiComponent.h"
#include "game/legacy/decor/DecorTypeStats.h"

namespace engine {
class Image;
class Text;
}  // namespace engine
namespace ui::quor {
class DynamicTextView;
}

namespace legacy {

// How many decors of a type a region has, of as many as count there. It fills with the type's colour once these are
// all there.
class DecorTypeCounterUiView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void SetLook(const DecorTypeStats& stats, bool now);

 private:
  void Show(const Ref<Sprite>& icon, Color front);

  Ref<Image> _icon, _back;
  Ref<Text> _slash;
  Ref<ui::quor::DynamicTextView> _current, _most;
  float _animationTime = 0.3f;
  Ref<Tween> _tween;
};

}  // namespace legacy
