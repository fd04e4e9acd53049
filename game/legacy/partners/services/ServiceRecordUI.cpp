/*
 * Fetches the data of one partner and shows what the menus of open and locked services have in
 * common: look, building, button and list of actions. `Load` starts a numbered fetch, and its
 * answer goes to the virtual `SetData`, which derived menus extend. `_data` keeps the last answer
 * for the button, `ShowActions` and `OpenPage`, so the last two may be called only after `SetData`
 * of this class. When a page opened from here is closed, the data is loaded again.
 */
#include "game/legacy/partners/services/ServiceRecordUI.h"

#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/tasks/UntilAnswered.h"
#include "engine/tasks/Waits.h"
#include "engine/text/Text.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/api/endpoints/PartnerRequests.h"
#include "game/api/errors/ErrorHandler.h"
#include "game/api/requests/Api.h"
#include "game/core/ext/TransformExtensions.h"
#include "game/core/localization/Localize.h"
#include "game/host/older/NativeBridge.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"
#include "game/legacy/content/AssetPreviewLoader.h"
#include "game/legacy/partners/looks/ServiceLookView.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/popup/ZorvikPopupScreen.h"

namespace legacy {

COMPONENT(ActionWeight)
COMPONENT(ServiceRecordUI)

void ActionWeight::Fields(engine::Fields& f) {
  f("ActionText", _actionText);
  f("ActionWeight", _actionWeight);
  f("Look", _look);
  f("WeightSize", _weightSize);
}

void ActionWeight::SetData(const api::ServicePartnerData::Action& action, std::string_view service) {
  _actionText->SetText(core::Localize(action.Text).ToString());
  // The width grows with the weight while the height stays: if `_weightSize` were 20, a weight of
  // 3 would give 60 by 20.
  if (_actionWeight) _actionWeight->SetSize({_weightSize * float(action.Weight), _weightSize});
  if (_look) _look->Show(service);
}

void ServiceRecordUI::Fields(engine::Fields& f) {
  ZorvikLoadableUI::Fields(f);
  f("Look", _look);
  f("Preview", _preview);
  f("Button", _button);
  f("ButtonText", _buttonText);
  f("Actions", _actions);
  f("Action", _action);
}

void ServiceRecordUI::OnEnable() {
  ZorvikLoadableUI::OnEnable();
  AddUntilDisabled(_button->Clicked().Subscribe([this] {
    // Until the first answer has come there is nothing to act on, and a tap does nothing.
    if (_data) OnButtonClicked(*_data);
  }));
}

void ServiceRecordUI::Load(Callback onComplete) {
  // Each load makes the earlier ones outdated. If a second starts while the first waits, the first
  // finds 2 instead of its own 1 and ends without touching the menu.
  int fetch = ++_latestFetch;
  UntilAnswered(*this, [this, fetch, onComplete] { return Fetch(fetch, onComplete); });
}

Task<bool> ServiceRecordUI::Fetch(int fetch, Callback onComplete) {
  // Who has left already needn't know, and hasn't seen the news that would be old by that.
  auto hasLeft = [this, fetch] { return fetch != _latestFetch || !IsRunning(); };
  if (hasLeft()) co_return true;
  // A partner is asked for by its category if that is known, otherwise by its number.
  std::string partner = _partner.Category.empty() ? std::to_string(_partner.Id) : _partner.Category;
  auto response = co_await The<api::Api>().Get<api::ApiGetPartner>()->Execute({partner}, api::Failures::Silent);
  // Checked again, because the menu may have closed or another load may have begun during the
  // request.
  if (hasLeft()) co_return true;
  // After a failure the player is told, and leaves or waits on.
  if (!response->Success) {
    The<api::ErrorHandler>().ParseError("ApiGetPartner", *response);
    bool isUnknown = api::ErrorHandler::MeaningOf(*response) == api::ErrorType::NotFound;
    if (isUnknown) CloseAgain(fetch);
    // An unknown partner counts as answered, since asking again wouldn't help, and the menu
    // closes. Other failures return false, so the question stays open.
    co_return isUnknown;
  }
  bool isRead = api::ReadJson(response->Bytes, "ApiGetPartner",
                              [this](const Json& data) { SetData(FromJson<api::ServicePartnerData>(data)); });
  // The callback comes after `SetData`, when the menu has its content.
  if (isRead) TryInvoke(onComplete);
  co_return true;
}

Task<> ServiceRecordUI::CloseAgain(int fetch) {
  // The answer may arrive while the popup is still opening, so closing waits until it is open. A
  // newer load in the meantime calls it off.
  auto popup = GetScreen<ui::zorvik::ZorvikPopupScreen>();
  while (IsRunning() && !popup->IsOpen()) co_await DelayFrames(1);
  if (fetch == _latestFetch && IsRunning()) popup->CloseByTap();
}

void ServiceRecordUI::SetData(const api::ServicePartnerData& data) {
  // Stored before anything else, as the methods that derived menus call next read it.
  _data = data;
  _look->Show(data.Meta.Category, data.UnlockStatus == api::ServiceUnlockStatus::Locked);
  _preview->RequestSprite(data.Meta.AssetKey);
  SetButtonText(data.ExternalLink.Text);
}

void ServiceRecordUI::SetButtonText(const std::string& text) { _buttonText->SetText(core::Localize(text).ToString()); }

void ServiceRecordUI::ShowActions(const std::vector<api::ServicePartnerData::Action>& actions) {
  // The rows of the last answer have to go, or each reload would add its own below them.
  core::DestroyChildren(*_actions);
  for (auto& action : actions) Instantiate(_action, _actions.Get())->SetData(action, _data->Meta.Category);
}

void ServiceRecordUI::OpenPage(const std::string& url) {
  // Without a URL no page opens, and no click is reported either.
  if (url.empty()) return;
  using namespace host;
  The<NativeBridgeInstance>().SendToNative<WebViewClosedResponse>(
      NativeBridgeJsonBuilder::CreateWebViewData(url, false, false), OnBehalfOf(this, [this](const auto&) {
        // The player may have used the service on that page, so its state is fetched anew, unless
        // the menu has closed meanwhile.
        if (IsRunning()) Load({});
      }));
  SendServiceButtonClickedEvent(The<analytics::AnalyticsApi>(), _data->Meta.Category);
}

}  // namespace legacy
