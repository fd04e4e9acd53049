#include "game/legacy/global/locale/LocalePopupUI.h"

#include "engine/streams/MessageBroker.h"
#include "game/legacy/root/ReloadMessage.h"

namespace legacy {

COMPONENT(LocalePopupUI)

void LocalePopupUI::Fields(engine::Fields& f) {
  ZorvikLoadableUI::Fields(f);
  f("LocaleSelectFields", _localeSelectFields);
}

void LocalePopupUI::OnEnable() {
  ZorvikLoadableUI::OnEnable();
  for (auto& field : _localeSelectFields) {
    AddUntilDisabled(field->LocaleChanged().Subscribe([this] { UpdateLocaleSelectFields(); }));
  }
}

void LocalePopupUI::Load(Callback onComplete) {
  for (auto& field : _localeSelectFields) field->RefreshSelectField(true);
  TryInvoke(onComplete);
}

// Once the mark has arrived at the chosen one, the player has seen that they were understood.
void LocalePopupUI::UpdateLocaleSelectFields() {
  for (auto& field : _localeSelectFields) {
    Callback arrived;
    if (field->IsSelected()) arrived = [] { The<MessageBroker>().Publish(ReloadMessage{}); };
    field->RefreshSelectField(false, std::move(arrived));
  }
}

}  // namespace legacy
