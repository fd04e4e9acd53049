/*
 * Shows a service that is locked or waits for its place, and switches between two blocks of
 * content by its status. `SetData` receives each fetched answer from the base class; if the
 * service has been unlocked meanwhile, the menu hides itself instead. The button either starts the
 * placing of the building or opens the partner's page. Closing leads back to the list of services.
 */
#include "game/legacy/partners/services/ServiceLockedPopupUI.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/localization/Localize.h"
#include "game/legacy/config/urls/TovnikUrlsEntity.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/partners/landing/ServiceLandingPopupUI.h"
#include "game/legacy/partners/looks/ServiceTexts.h"
#include "game/ui/zorvik/screens/popup/ZorvikPopupScreen.h"

namespace legacy {

COMPONENT(ServiceLockedPopupUI)

using api::ServiceUnlockStatus;
using core::graph::StateMachine;

void ServiceLockedPopupUI::Fields(engine::Fields& f) {
  ServiceRecordUI::Fields(f);
  f("Lock", _lock);
  f("LockedContent", _lockedContent);
  f("UnlockingContent", _unlockingContent);
  f("WhatOpens1Text", _whatOpens1Text);
  f("WhatOpens2Text", _whatOpens2Text);
  f("PlaceItText", _placeItText);
}

void ServiceLockedPopupUI::SetData(const api::ServicePartnerData& data) {
  // The player has just used it, and the list behind shows what has become of it.
  if (data.UnlockStatus == ServiceUnlockStatus::Unlocked) return GoBack();
  // The base goes first: it stores the data that `ShowActions` reads, and sets a button text that
  // is replaced below for a building to be placed.
  ServiceRecordUI::SetData(data);
  auto& service = data.Meta.Category;
  bool isLocked = data.UnlockStatus == ServiceUnlockStatus::Locked;
  _lock->SetActive(isLocked);
  _lockedContent->SetActive(isLocked);
  _unlockingContent->SetActive(!isLocked);
  _placeItText->SetText(TextOf(service, ServiceText::PlaceIt));
  if (!isLocked) SetButtonText("{@ui_serv_place_building_v2}");

  _whatOpens1Text->SetText(TextOf(service, ServiceText::WhatOpensIt));
  // A condition that comes with the data wins over the service's general text.
  _whatOpens2Text->SetText(data.OpenCondition.empty() ? TextOf(service, ServiceText::WhatFollows)
                                                      : Localize(data.OpenCondition).ToString());
  std::vector<api::ServicePartnerData::Action> actions;
  // These are plain texts, wrapped as actions so that the base can list them.
  for (auto& text : data.UnlockActions) actions.push_back({text});
  ShowActions(actions);
}

void ServiceLockedPopupUI::GoBack() {
  auto popup = GetScreen<ui::zorvik::ZorvikPopupScreen>();
  popup->SetSnapshotStayEnabledOnClose(true);
  popup->SetCloseCallback(CloseDefaultCallback());
  // The backplate and the snapshot are left alone while the popup hides. The close callback has to
  // be in place before the animation starts.
  popup->PlayHideAnimation({.FadeOutBackplate = false, .DisableSnapshot = false});
}

void ServiceLockedPopupUI::OnButtonClicked(const api::ServicePartnerData& data) {
  if (data.UnlockStatus == ServiceUnlockStatus::Unlocking) {
    StateMachine::ChangeState("locked_service_to_place");
  } else {
    // This one service takes its page from the configured URLs, not from the partner's data.
    bool isWalletra = data.Meta.Category == "WALLETRA";
    OpenPage(isWalletra ? TovnikUrlsEntity::Urls()->LockedPayUrl : data.ExternalLink.Link);
  }
}

void ServiceLockedPopupUI::OnCloseCallbackDefault() {
  // Said before the change of state, since the list decides by it how to appear.
  TheScreen<ServiceLandingPopupUI>()->CameFrom = ServiceLandingPopupUI::From::Service;
  StateMachine::ChangeState("landing_service_show");
}

}  // namespace legacy
