/*
 * Fills a curtain with what the data file tells about an address and runs the button of that page.
 * Open() looks up the entry and sets every part anew; for a gift, CheckGift() then finds out
 * whether it can still be had. A press goes out through ServiceUsed(), and whoever listens comes
 * back with ShowOutcome(), which frees the button again.
 */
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

// Left out of an address, as a browser does.
constexpr std::string_view UsualScheme = "https://";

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
  f("Note", _note);
  f("Action", _action);
  f("ActionLabel", _actionLabel);
  f("Spinner", _spinner);
}

void PageScreen::OnAwake() {
  Curtain::OnAwake();
  AddTo(this, _action->Clicked().Subscribe([this] {
    // Set before the partner is told, so that an outcome shown during that very call is not
    // covered by the spinner again.
    SetWaiting(true);
    _serviceUsed.OnNext(_service);
  }));
  for (auto& closer : _closers) {
    AddTo(this, closer->Clicked().Subscribe([this] {
      if (!IsShown()) return;
      Hide();
      // Taken out before the call, so that it runs once and may open another page with a function
      // of its own.
      std::exchange(_closed, {})();
    }));
  }
}

// Over a page that is still open, the new one takes its place, and the earlier `closed` is dropped
// without a call.
void PageScreen::Open(const std::string& address, Place place, std::function<void()> closed) {
  Json page = PageAt(address);
  _address->SetText(address.substr(address.starts_with(UsualScheme) ? UsualScheme.size() : 0));
  _title->SetText(page.at("Title").get<std::string>());
  _words->SetText(page.at("Text").get<std::string>());
  _picture->SetSprite(The<Assets>().Load<Sprite>(page.at("Picture").get<std::string>()));
  _backdrop->SetActive(place == Place::Alone);
  _note->SetActive(!page.value("IsWhole", false));
  _service = page.value("Service", "");
  _isGift = page.value("IsGift", false);
  _action->Owner().SetActive(!_service.empty());
  SetWaiting(_isGift);
  _actionLabel->SetText(page.value("Action", ""));
  _closed = std::move(closed);
  Show();
  // Counted before CheckGift() notes the number by which it later knows its own page.
  ++_openings;
  if (_isGift) CheckGift();
}

// HasGift must be set before a page with a gift is opened, as it is called without a check.
Task<> PageScreen::CheckGift() {
  int opening = _openings;
  bool isThere = co_await HasGift();
  // A page that was opened since then asks for itself.
  if (opening != _openings) co_return;
  SetWaiting(false);
  // Told as a success, since that is what takes the button of a gift away.
  if (!isThere) ShowOutcome(_service, "page_gift_taken", true);
}

void PageScreen::ShowOutcome(const std::string& partner, const std::string& textKey, bool isSuccess) {
  if (partner != _service) return;
  SetWaiting(false);
  // After a failure the button stays, and the gift can be tried for again.
  if (_isGift && isSuccess) _action->Owner().SetActive(false);
  _words->SetText(HostText(textKey));
}

void PageScreen::SetWaiting(bool isWaiting) {
  _action->IsInteractable = !isWaiting;
  _actionLabel->Owner().SetActive(!isWaiting);
  _spinner->SetActive(isWaiting);
}

}  // namespace standins::host
