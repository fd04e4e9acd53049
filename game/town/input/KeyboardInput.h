#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/town/input/Tovnik2InputActions.h"

namespace town {

// The keys that move the camera, as they are held in this frame.
class KeyboardInput final : public BaseDisposable {
 public:
  explicit KeyboardInput(Ref<Tovnik2InputActions> actions) : _actions(std::move(actions)) {}

  // From -1, away, to 1, closer.
  float Zoom() const { return _actions->KeyZoom().Value(); }
  Vec2 Pan() const { return _actions->KeyPan().Vector(); }

 private:
  Ref<Tovnik2InputActions> _actions;
};

}  // namespace town
