#pragma once

#include "engine/scene/Component.h"

namespace app {

// The canvas that lies over every scene and outlasts them all.
class AppUiView final : public Component {
 public:
  Ref<Transform> CommonRoot;
  Ref<Transform> ErrorsRoot;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
};

// Takes every touch for as long as it is active.
class UiRaycastBlockerView final : public Component {
 public:
  // Shows that it is worth waiting.
  Ref<SceneObject> WaitSign;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
};

class AppUiConfig final : public Object {
 public:
  Ref<AppUiView> AppUiViewTemplate;
  Ref<UiRaycastBlockerView> UiRaycastBlocker;

  void Fields(engine::Fields& f);
};

}  // namespace app
