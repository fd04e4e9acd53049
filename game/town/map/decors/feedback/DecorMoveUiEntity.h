#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/input/Interactions.h"
#include "game/town/map/decors/DecorsConfig.h"

namespace engine {
class Camera;
}

namespace town::map {

// Shows how long a decor must still be pressed until it can be moved.
class DecorMoveUiEntity final : public BaseDisposable {
 public:
  struct Ctx {
    DecorMoveConfig Config;
    Ref<engine::Camera> Camera;
    Observable<HoldInteraction> SceneHold;
    Ref<ReadOnlyProperty<bool>> IsDecorEditMode;
  };

  explicit DecorMoveUiEntity(Ctx ctx);

 private:
  void Show(const HoldInteraction& hold);
  void Hide();

  Ctx _ctx;
  Ref<Canvas> _canvas;
  Ref<DecorMoveUiView> _view;
};

}  // namespace town::map
