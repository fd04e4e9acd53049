#pragma once

#include "game/core/graph/State.h"

namespace ui::zorvik {
class ZorvikPopupScreen;
}

namespace legacy {

class ServiceLandingPopupUI;
class ServicePopupUI;

// What all states around the list of services work with.
class ServiceState : public core::graph::State {
 protected:
  void Init() override;

  // Makes room for the menu of one service.
  void StepBackBehind(ui::zorvik::ZorvikPopupScreen& other);

  Ref<ServiceLandingPopupUI> _landing;
  Ref<ui::zorvik::ZorvikPopupScreen> _landingPopup;
};

// Shows the list, or brings it back to the front, and goes on to "landing_service_idle".
class ToServiceLandingState final : public ServiceState {
 public:
  void OnEnter() override;
};

// An open service is before the player. It comes now, unless it is there already.
class ToServiceState final : public ServiceState {
 public:
  void OnEnter() override;

 private:
  void Init() override;
  void SettleIn();

  Ref<ServicePopupUI> _service;
  Ref<ui::zorvik::ZorvikPopupScreen> _popup;
};

// These lead there from the list, and from there to a locked one.
class ServiceLandingToServiceState final : public ServiceState {
 public:
  void OnEnter() override;
};

class ServiceLandingToServiceLockedState final : public ServiceState {
 public:
  void OnEnter() override;
};

// Both menus make room for the town, where the building is to stand.
class LockedServiceToPlaceState final : public ServiceState {
 public:
  void OnEnter() override;
};

}  // namespace legacy
