#pragma once

#include "engine/scene/Component.h"

namespace tools {

// Beside a `TextField`: what is written there from the start, so that nobody has to be told what to write.
class ExampleText final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

 private:
  std::string _text;
};

}  // namespace tools
