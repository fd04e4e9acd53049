#pragma once

#include "game/core/graph/State.h"

namespace ui::zorvik {
class ZorvikPopupScreen;
}

namespace legacy {

class UserPopupUI;

// What all states around the user menu work with.
class UserState : public core::graph::State {
 protected:
  void Init() override;

  Ref<UserPopupUI> _userUI;
  Ref<ui::zorvik::ZorvikPopupScreen> _userPopup;
};

// Opens it, and goes on to "user_screen_idle".
class MainToUserState final : public UserState {
 public:
  void OnEnter() override;
};

// Leaves it for the promo codes, before the same still picture.
class UserToPromoCodesState final : public UserState {
 public:
  void OnEnter() override;
};

// The same for the list of services.
class UserToServiceLandingState final : public UserState {
 public:
  void OnEnter() override;
};

}  // namespace legacy
