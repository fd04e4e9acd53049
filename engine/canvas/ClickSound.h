#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/scene/Component.h"

namespace engine {

// Beside a button whose click brings no sound of its own, such as that of a screen coming or going.
class ClickSound final : public Component, public IPointerClickHandler {
 public:
  void Fields(engine::Fields& f) override;
  void OnPointerClick(PointerEvent& event) override;

 private:
  std::string _event;
};

}  // namespace engine
