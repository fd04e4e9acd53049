#pragma once

#include "standins/host/screens/Curtain.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace standins::host {

// Tells that something went wrong, and has one button.
class ErrorScreen final : public Curtain {
 public:
  struct Words {
    std::string Header, Body, Button;
  };

  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  // Takes the place of what it told before.
  void Tell(const Words& words, std::function<void()> pressed);

 private:
  Ref<Text> _header, _body, _label;
  Ref<Button> _button;
  std::function<void()> _pressed;
};

}  // namespace standins::host
