/*
 * Declares a page that listens to both groups of input actions and passes all their callbacks to
 * one `Note`, which keeps the latest line for each action and rewrites the shown text.
 */
#pragma once

#include "game/core/view/UiComponent.h"
#include "game/tools/input/UserInput.h"

namespace engine {
class Text;
}

namespace tools {

// Writes down what each action of `UserInput` has told last.
class UserInputPage final : public UiComponent, public UserInput::IUIActions, public UserInput::IMainActions {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  // Both interfaces declare `OnClick` and `OnPoint`, so a single override answers for both. The
  // path in the context, "UI/Click" or "Main/Click", keeps them apart.
  void OnClick(const CallbackContext& context) override { Note(context); }
  void OnPoint(const CallbackContext& context) override { Note(context); }
  void OnEscapeAction(const CallbackContext& context) override { Note(context); }
  void OnContact(const CallbackContext& context) override { Note(context); }
  void OnContact0(const CallbackContext& context) override { Note(context); }
  void OnContact1(const CallbackContext& context) override { Note(context); }
  void OnPoint0(const CallbackContext& context) override { Note(context); }
  void OnPoint1(const CallbackContext& context) override { Note(context); }

 private:
  void Note(const CallbackContext& context);

  Ref<Text> _lines;
  std::map<std::string, std::string> _latest;
};

}  // namespace tools
