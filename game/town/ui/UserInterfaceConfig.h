#pragma once

#include "engine/data/Fields.h"

namespace engine {
class Canvas;
}
namespace ui::quor {
class UiPopupView;
}

namespace town::map {
class MapItemUiView;
}

namespace town {

class BackButtonUiView;
class BackgroundUiView;
class BackplateUiView;
class FailureNote;
class WaitSignView;

// The templates that the town's interface is made of.
struct UserInterfaceConfig final : Object {
  Ref<engine::Canvas> Canvas;
  // For what the camera draws, below everything on the other canvas.
  Ref<engine::Canvas> CameraCanvas;
  // How far that stands behind the camera's near plane.
  float CameraCanvasOffset = 1;
  // Covers all of the town's canvases while input is locked.
  Ref<engine::Canvas> InputShield;
  Ref<WaitSignView> WaitSign;
  Ref<town::FailureNote> FailureNote;

  Ref<BackButtonUiView> BackButtonUiTemplate;
  Ref<BackplateUiView> BackplateUiTemplate;
  Ref<BackgroundUiView> BackgroundUiTemplate;
  Ref<map::MapItemUiView> MapItemUiTemplate;

  // Plain sheets: for a card, and for what scrolls.
  Ref<ui::quor::UiPopupView> PopupCardTemplate;
  Ref<ui::quor::UiPopupView> PopupScrollTemplate;

  void Fields(engine::Fields& f);
};

}  // namespace town
