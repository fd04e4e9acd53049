#pragma once

#include "engine/scene/SceneObject.h"
#include "game/core/ext/TransformExtensions.h"
#include "game/core/view/UiComponent.h"
#include "game/ui/zorvik/common/IUIElement.h"

namespace ui::zorvik {

// Makes an element of any component.
template <class Part>
class AsElement : public Part, public IUIElement {
 public:
  void Enable() override {
    if (this->IsAttached()) this->Owner().SetActive(true);
  }
  void Disable() override { this->Owner().SetActive(false); }
  bool IsEnabled() const override { return this->Owner().IsActiveInScene(); }

  void Refresh() override {}
  void Init() override {}

  void SetInteractable(bool interactable) override { _isInteractable = interactable; }
  bool IsInteractable() const override { return _isInteractable; }

  RectTransform& GetRect() const override { return RectOf(*this); }

  // Covers all its siblings, or the one that has covered it, which is put behind it.
  void SendToFront(Transform* other = nullptr) {
    other ? core::SendToBack(*other, &this->GetTransform()) : this->GetTransform().MoveToLastSibling();
  }
  // Goes behind all its siblings, or the one that it has covered.
  void SendToBack(const Transform* other = nullptr) { core::SendToBack(this->GetTransform(), other); }

 protected:
  bool _isInteractable = false;
};

// The base of everything on the first generation's menus.
class UIElement : public AsElement<UiComponent> {};

}  // namespace ui::zorvik
