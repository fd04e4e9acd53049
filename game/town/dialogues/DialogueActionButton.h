#pragma once

#include "game/core/animation/Keys.h"
#include "game/core/view/UiComponent.h"
#include "game/network/endpoints/TovnikOnboarding.h"
#include "game/ui/quor/animation/TweenEase.h"

namespace engine {
class Text;
class Tween;
}  // namespace engine
namespace ui::quor {
class UiButton;
}

namespace town::dialogues {

class ElementSlot;

// The player's answer. It slides in from below while it is their turn.
class DialogueActionButton final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  Observable<> Clicked() const;
  void SetText(std::string_view text);
  void SetButtonType(network::ButtonType type);

  void PlayShow();
  void PlayHide();
  // At once, and without its element.
  void ResetToHide();

  Ref<ElementSlot> Element;

 private:
  void CreateTween(int key, float duration, const ui::quor::TweenEase& ease);

  Ref<ui::quor::UiButton> _button;
  Ref<Text> _text;
  // The parts of its two looks: something to say, and a way on.
  std::vector<Ref<SceneObject>> _messageLook, _arrowLook;
  Ref<Vector2Keys> _positionKeys;
  float _showDuration = 0.3f, _hideDuration = 0.2f;
  ui::quor::TweenEase _showEase, _hideEase;
  float _overshoot = 0.8f;

  Ref<Tween> _tween;
};

}  // namespace town::dialogues
