#pragma once

#include "engine/canvas/Canvas.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"

namespace legacy {

// Keeps a finger that moves the map from hitting the menus.
class UICanvasGraphicRaycasterEntity final : public core::BaseDisposable {
 public:
  struct Ctx {
    Ref<ReadOnlyProperty<bool>> CameraNavigationInteracting;
    Ref<Canvas> UICanvas;
  };

  explicit UICanvasGraphicRaycasterEntity(Ctx ctx) {
    AddTo(this, ctx.CameraNavigationInteracting->Subscribe([canvas = ctx.UICanvas](bool isInteracting) {
      if (canvas) canvas->TakesTouches = !isInteracting;
    }));
  }
};

}  // namespace legacy
