#pragma once

#include "game/core/animation/Keys.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class LayoutElement;
class RawImage;
class SizeFitter;
class Text;
class Tween;
}  // namespace engine

namespace town::dialogues {

class ElementSlot;

// One line of a dialogue. It is as wide as the column, and has its card at the side of who speaks.
class DialogueBubbleView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void SetText(std::string_view text);
  // A bubble that is out of the layout moves freely, and takes the height that its words need.
  void SetInLayout(bool isInLayout);
  void SetTailToShownPosition();
  void PlayHideTail();

  Ref<ElementSlot> Element;

 private:
  Ref<Text> _text;
  // Key 0 is where it shows, key 1 where it hides behind the card.
  Ref<RectTransform> _bubbleTail;
  Ref<Vector2Keys> _tailPositionKeys;
  float _tailHideDuration = 0.2f;
  Ref<LayoutElement> _layoutElement;
  Ref<SizeFitter> _sizeFitter;

  Ref<Tween> _hideTailTween;
};

// Keeps room in the column: between two bubbles, or for one that is on its way.
class DialogueBubblePlaceholderView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  // From nothing.
  Ref<Tween> Grow(float height, float duration, float overshoot);
  void SetHeight(float height);

 private:
  Ref<LayoutElement> _layoutElement;
};

// The element that shows the player's own picture.
class UserProfileBubbleElementView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  Ref<RawImage> AvatarImage;
};

}  // namespace town::dialogues
