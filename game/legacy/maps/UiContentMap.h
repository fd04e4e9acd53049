#pragma once

#include "engine/data/Fields.h"

namespace engine {
class SceneObject;
}

namespace host::emulation {
class NativeEmulationScreenUiView;
}

namespace legacy {

// What the menus of the older town stand on: `assets/config/legacy/UiContentMap.json`. The screens themselves are no
// fields of it: each names its template in its class; see `UserInterfaceContent`.
class UiContentMap final : public Object {
 public:
  void Fields(engine::Fields& f);

  Ref<SceneObject> UiCanvas;
  Ref<SceneObject> SnapshotCanvas;
  Ref<SceneObject> UnderlayImageCanvas;
  // What a host that is only emulated shows.
  Ref<host::emulation::NativeEmulationScreenUiView> NativeEmulationScreenUiView;
  // Of the screens' states.
  Ref<SceneObject> StateMachine;

  // The size of a snapshot of the screen, as a part of it, for each level of quality.
  std::vector<float> SnapshotQualityTires;
};

}  // namespace legacy
