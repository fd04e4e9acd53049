#pragma once

namespace engine {
class RectTransform;
}

namespace ui::zorvik {

// What the first generation's screens ask of everything on them.
class IUIElement {
 public:
  virtual ~IUIElement() = default;

  virtual void Enable() = 0;
  virtual void Disable() = 0;
  // Whether its object is there to be seen, with everything above it.
  virtual bool IsEnabled() const = 0;

  virtual void Refresh() = 0;
  virtual void Init() = 0;

  // What this means is up to each kind.
  virtual void SetInteractable(bool interactable) = 0;
  virtual bool IsInteractable() const = 0;

  virtual RectTransform& GetRect() const = 0;
};

}  // namespace ui::zorvik
