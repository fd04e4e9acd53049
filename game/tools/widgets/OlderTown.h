#pragma once

#include "game/core/view/UiComponent.h"

namespace core {
class ClickButton;
class DialogueTextFitter;
class ScrollRectPosition;
class UIFxEmitter;
}  // namespace core

namespace tools::widgets {

// Lets the views of the older town play together: a click brings the next phrase, moves a list on and lets sparks fly.
class OlderTown final : public UiComponent {
 public:
  // Each fits the bubble to its text.
  std::vector<Ref<DialogueTextFitter>> Phrases;
  Ref<ClickButton> Next;
  Ref<ScrollRectPosition> List;
  Ref<UIFxEmitter> Sparks;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnLateUpdate() override;

 private:
  void ShowNext();

  size_t _phrase = 0;
};

}  // namespace tools::widgets
