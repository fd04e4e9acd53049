#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class CanvasGroup;
}

namespace ui::zorvik {

// On the canvas of the menus: while it is locked, touches end here and reach neither a menu nor what is behind it, and
// fingers that were down before lose what they hold. What stays within reach, such as the main menu, has a
// `CanvasGroup` that is `BlocksRegardless`.
class InputLock final : public UiComponent {
 public:
  // Who locks it. Neither opens the other's lock, and locking twice is the same as once.
  enum class Holder { Screens, Events };

  // That of the canvas with the tag "MainCanvas", or nothing.
  static Ref<InputLock> OfScreens();
  // That of the object "UICanvas", or nothing.
  static Ref<InputLock> OfEvents();

  void OnAwake() override;

  void Set(Holder holder, bool isLocked);
  bool IsLocked() const { return _byScreens || _byEvents; }

 private:
  Ref<CanvasGroup> _group;
  // Below everything else on the canvas.
  Ref<SceneObject> _shield;
  bool _byScreens = false, _byEvents = false;
};

}  // namespace ui::zorvik
