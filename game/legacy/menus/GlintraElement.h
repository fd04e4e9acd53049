#pragma once

#include "game/legacy/menus/MSElement.h"

namespace legacy {

// The plaque with the player's points. The host draws it over the game; this one only asks for it, along with the rest
// of the menu.
class GlintraElement final : public MSElement {
 public:
  void OnAwake() override;
  void OnDisable() override { HideImmediately(); }

  Ref<Tween> GetShowHideTween(Pose pose, float time) override;

  // For who covers the menu, or uncovers it.
  void ShowImmediately() { Ask(true, "FADE"); }
  void HideImmediately() { Ask(false, "FADE"); }

 private:
  // Nothing that the host was asked for before.
  void Ask(bool isShown, std::string_view animation);

  bool _isShown = false;
};

}  // namespace legacy
