#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
}

namespace core {

// Makes the bubble of a dialogue as large as the text in it, or as the larger one of two.
class DialogueTextFitter final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void Fit();

 private:
  Ref<Text> _text1;
  Ref<Text> _text2;
  Ref<RectTransform> _flexibleRect;
  // On each side.
  Vec2 _padding{0, 0};
};

// Keeps something as wide as a text and a margin.
class HorizontalTextFitter final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnLateUpdate() override;

 private:
  Ref<Text> _text;
  Ref<RectTransform> _fitted;
  // Of both sides together.
  float _margin = 0;
};

}  // namespace core
