#pragma once

#include "engine/scene/Component.h"

namespace core {

// A thing of the region map that can be shown and hidden.
class BaseView : public Component {
 public:
  bool IsDirty = false;

  virtual void Show();
  virtual void Hide();
  virtual void Refresh() {}
};

// One whose look is loaded for it.
class ViewWithAsset : public BaseView {
 public:
  Ref<SceneObject> Asset;

  virtual void BindAsset(const Ref<SceneObject>&) {}
  // Destroys the asset, unless it was put below something else.
  virtual void UnbindAsset();

 protected:
  ViewWithAsset() = default;
};

}  // namespace core
