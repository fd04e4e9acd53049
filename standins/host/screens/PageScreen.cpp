#include "standins/host/screens/PageScreen.h"

#include "engine/assets/Assets.h"
#include "engine/assets/DataFile.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/net/Url.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/StringTables.h"
#include "engine/text/Text.h"
#include "standins/common/Languages.h"
#include "standins/host/screens/Caption.h"

namespace standins::host {

COMPONENT(PageScreen)

namespace {

Json PageAt(const std::string& address) {
  Json pages = DataFile::Find("standins/pages").value().Data;
  auto url = Url::Parse(address);
  return InLanguage(pages.value(url ? url->Path() : "", pages.at("*")), The<StringTables>().Locale());
}

}  // namespace

void PageScreen::Fields(engine::Fields& f) {
  Curtain::Fields(f);
  f("Backdrop", _backdrop);
  f("Address", _address);
  f("Title", _title);
  f("Words", _words);
  f("Picture", _picture);
  f("Closers", _closers);
  f("Action", _action);
  f("ActionLabel", _actionLabel);
}

void PageScreen::OnAwake() {
  Curtain::OnAwake();
  AddTo(this, _action->Clicked().Subscribe([this] {
    _action->IsInteractable = false;
    _serviceUsed.OnNext(_service);
  }));
  for (auto& closer : _closers) {
    AddTo(this, closer->Clicked().Subscribe([this] {
      if (!IsShown()) return;
      Hide();
      std::exchange(_closed, {})();
    }));
  }
}

void PageScreen::Open(const std::string& address, Place place, std::function<void()> closed) {
  Json page = PageAt(address);
  _address->SetText(address);
  _title->SetText(page.at("Title").get<std::string>());
  _words->SetText(page.at("Text").get<std::string>());
  _picture->SetSprite(The<Assets>().Load<Sprite>(page.at("Picture").get<std::string>()));
  _backdrop->SetActive(place == Place::Alone);
  _service = page.value("Service", "");
  _action->Owner().SetActive(!_service.empty());
  _action->IsInteractable = true;
  _actionLabel->SetText(page.value("Action", ""));
  _closed = std::move(closed);
  Show();
}

void PageScreen::ShowOutcome(bool hasWorked) {
  if (_service.empty()) return;
  _action->IsInteractable = true;
  _words->SetText(HostText(hasWorked ? "page_service_used" : "page_service_failed"));
}

}  // namespace standins::host
