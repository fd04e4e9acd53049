#pragma once

#include "game/core/view/UiComponent.h"

namespace core {

// A part of the older town's screens that reacts only while it is permitted to.
class UIView : public UiComponent {
 public:
  void Fields(engine::Fields& f) override { f("Permission", _permission); }

  virtual void Show();
  virtual void Hide();
  virtual void Refresh() {}

  // Shows or hides it and leaves its permission as it is.
  void Enable();
  void Disable();

  // Called when other views stop covering it, and when they begin to.
  virtual void ToFront() { Permit(); }
  virtual void ToBack() { Forbid(); }

  bool Permission() const { return _permission; }
  virtual void Permit() { _permission = true; }
  virtual void Forbid() { _permission = false; }

 private:
  bool _permission = false;
};

}  // namespace core
