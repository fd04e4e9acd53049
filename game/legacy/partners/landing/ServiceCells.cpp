/*
 * Fills the cells of a list of services: a header with the overall progress and two kinds of cell
 * for a single service. What a cell shows follows from the service's unlock status. SetData writes
 * each text, colour and indicator anew, whatever the status, so a cell can be used again for
 * another service without traces of the last one. Clicks are handed on through Clicked.
 */
#include "game/legacy/partners/landing/ServiceCells.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/api/partners/ServicesData.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/core/localization/Localize.h"
#include "game/core/view/RoundedFiller.h"
#include "game/legacy/content/AssetPreviewLoader.h"
#include "game/legacy/partners/looks/ServiceLookView.h"
#include "game/legacy/partners/looks/ServiceTexts.h"
#include "game/legacy/partners/subscription/SubscriptionField.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace legacy {

COMPONENT(ServicesHeaderCell)
COMPONENT(ServicePreviewCell)
COMPONENT(ServiceCell)

namespace {

using api::ServiceUnlockStatus;

std::string StatusLineOf(const api::LandingsData& service) {
  switch (service.UnlockStatus) {
    case ServiceUnlockStatus::Locked: return TextOf(service.Category, ServiceText::NeedsOpening);
    case ServiceUnlockStatus::Unlocked: return Localize("{@ui_servlist_keep_using}");
    case ServiceUnlockStatus::Unlocking: return Localize("{@ui_servlist_place_it}");
  }
  // Reached only by a value outside the three cases. Without a default in the switch, compilers
  // can warn when a status is added but not handled here.
  return {};
}

// hasRisen counts only for an unlocked service; a locked one still tells how it opens, and one
// being unlocked still asks to be placed.
std::string ButtonTextOf(const api::LandingsData& service, bool hasRisen) {
  switch (service.UnlockStatus) {
    case ServiceUnlockStatus::Locked: return TextOf(service.Category, ServiceText::HowItOpens);
    case ServiceUnlockStatus::Unlocked:
      if (hasRisen) return Localize("{@ui_servlist_new_level}");
      return TextOf(service.Category, ServiceText::Open);
    case ServiceUnlockStatus::Unlocking: return TextOf(service.Category, ServiceText::Place);
  }
  return {};
}

}  // namespace

void ServicesHeaderCell::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("Count", _count);
  f("Progress", _progress);
  f("Subscription", _subscription);
}

void ServicesHeaderCell::SetData(int total, int unlocked) {
  _count->SetText(fmt::to_string(unlocked));
  // Without any services the bar is empty instead of dividing by zero; 3 of 12 fill a quarter of
  // it. The casts keep the division from being cut to whole numbers.
  _progress->SetFillAmount(total < 1 ? 0 : float(unlocked) / float(total));
  _subscription->Refresh();
}

void ServicePreviewCell::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("Look", _look);
  f("Description", _description);
  f("Info", _info);
  f("ButtonText", _buttonText);
  f("TextUnlockedColor", _textUnlockedColor);
  f("TextLockedColor", _textLockedColor);
  f("Level", _level);
  f("LevelIndicator", _levelIndicator);
  f("LockIndicator", _lockIndicator);
  f("PlaceIndicator", _placeIndicator);
  f("Buttons", _buttons);
}

void ServicePreviewCell::OnEnable() {
  // Each of the buttons does the same. Clicked is read at the click, so it may be set or replaced
  // after the cell was enabled.
  for (auto& button : _buttons) AddUntilDisabled(button->Clicked().Subscribe([this] { TryInvoke(Clicked); }));
}

void ServicePreviewCell::SetData(const api::LandingsData& service, bool hasRisen) {
  auto status = service.UnlockStatus;
  // Only Locked looks locked here. A service in Unlocking keeps the open look and colours, unlike
  // in ServiceCell.
  _look->Show(service.Category, status == ServiceUnlockStatus::Locked);
  _description->SetText(Localize(service.Description).ToString());
  _info->SetText(StatusLineOf(service));
  for (auto& text : {_description, _info}) {
    text->SetColor(status == ServiceUnlockStatus::Locked ? _textLockedColor : _textUnlockedColor);
  }
  _buttonText->SetText(ButtonTextOf(service, hasRisen));
  _level->SetText(fmt::to_string(service.Level.value_or(0)));
  // The status equals at most one of the three, so two indicators never show together. The level
  // text is set in any case, as "0" if there is none, but its indicator shows only for an unlocked
  // service.
  _levelIndicator->SetActive(status == ServiceUnlockStatus::Unlocked);
  _lockIndicator->SetActive(status == ServiceUnlockStatus::Locked);
  _placeIndicator->SetActive(status == ServiceUnlockStatus::Unlocking);
}

void ServiceCell::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("Button", _button);
  f("Look", _look);
  f("Preview", _preview);
  f("Description", _description);
  f("Level", _level);
  f("LevelIndicator", _levelIndicator);
  f("LockIndicator", _lockIndicator);
  f("LockedItemOpacity", _lockedItemOpacity);
}

void ServiceCell::OnEnable() {
  AddUntilDisabled(_button->Clicked().Subscribe([this] { TryInvoke(Clicked); }));
}

void ServiceCell::SetData(const api::LandingsData& service) {
  // Two ways only: a service in Unlocking counts as not open, so it gets the locked look, the lock
  // and the faded description.
  bool isOpen = service.UnlockStatus == ServiceUnlockStatus::Unlocked;
  _look->Show(service.Category, !isOpen);
  _preview->RequestSprite(service.PartnerMeta.AssetKey);
  _description->SetText(Localize(service.Description).ToString());
  // Set for open services too, since the cell may have been faded for the one it showed before.
  _description->SetAlpha(isOpen ? 1 : _lockedItemOpacity);
  _level->SetText(fmt::to_string(service.Level.value_or(0)));
  _levelIndicator->SetActive(isOpen);
  _lockIndicator->SetActive(!isOpen);
}

}  // namespace legacy
