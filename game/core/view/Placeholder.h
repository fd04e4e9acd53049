#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Graphic;
}  // namespace engine

namespace core {

// Shows its object's graphic until another one is there in its place. What merely lies behind would shine through it as
// soon as both are dimmed.
class Placeholder final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnLateUpdate() override;

 private:
  // Its colour is see-through as long as it has nothing to show.
  Ref<Graphic> _awaited;
  Ref<Graphic> _graphic;
};

}  // namespace core
