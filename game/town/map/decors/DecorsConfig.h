#pragma once

#include "engine/data/Fields.h"

namespace engine {
class Canvas;
}

namespace town::map {

class DecorContainerView;
class DecorFootprintView;
class DecorMoveUiView;

// The marker of a long press, and the canvas that it is on.
struct DecorMoveConfig {
  Ref<Canvas> CanvasTemplate;
  Ref<DecorMoveUiView> DecorMoveUiTemplate;

  void Fields(engine::Fields& f);
};

// The camera's flight to a decor that has been put down.
struct DecorFocusConfig {
  float Duration = 0;
  float Distance = 0;
  Vec3 Offset{0, 0, 0};

  void Fields(engine::Fields& f);
};

struct DecorsConfig final : Object {
  Ref<DecorContainerView> DecorContainerTemplate;
  map::DecorMoveConfig DecorMoveConfig;
  map::DecorFocusConfig DecorFocusConfig;
  Ref<DecorFootprintView> FootprintView;

  void Fields(engine::Fields& f);
};

}  // namespace town::map
