#pragma once

namespace ui::quor {

// Something that reacts to the player's fingers only while it may.
class IInteractable {
 public:
  virtual ~IInteractable() = default;
  virtual bool Interactable() const = 0;
  virtual void SetInteractable(bool interactable) = 0;
};

}  // namespace ui::quor
