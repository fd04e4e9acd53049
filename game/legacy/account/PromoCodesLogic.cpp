#include "game/legacy/account/PromoCodesLogic.h"

#include "engine/files/Preferences.h"
#include "engine/frame/Calendar.h"
#include "game/api/endpoints/PlayerRequests.h"
#include "game/api/requests/Api.h"
#include "game/town/promocodes/ExpirationText.h"

namespace legacy {

namespace {

using town::promocodes::Service;

struct PromoCodesData {
  struct PromoCodeData {
    std::string Service, Header, Code, Link;
    int64_t ExpirationTimestamp = 0;

    void Fields(engine::Fields& f) {
      f("service", Service);
      f("header", Header);
      f("code", Code);
      f("link", Link);
      f("expirationTimestamp", ExpirationTimestamp);
    }
  };

  // In seconds, as all times here.
  int64_t ServerTimestamp = 0;
  std::vector<PromoCodeData> PromoCodes;

  void Fields(engine::Fields& f) {
    f("serverTimestamp", ServerTimestamp, FieldOption::Required);
    f("promocodes", PromoCodes, FieldOption::Required);
  }
};

DateTime FromUnixTime(int64_t seconds) { return DateTime(std::chrono::seconds(seconds)); }

// Those that have a ticket of their own.
Service ServiceNamed(std::string_view name) {
  for (auto service : {Service::TRADORY, Service::PANTRIX, Service::CHOMVEL}) {
    if (NameOf(service) == name) return service;
  }
  return Service::NONE;
}

}  // namespace

PromoCodesLogic::PromoCodesLogic(Ctx ctx) {
  if (!ctx.FeatureEnabled) return;
  std::stringstream stored(The<Preferences>().Text(PromoCodePrefsKey));
  for (std::string key; std::getline(stored, key, ',');) _viewed.insert(key);

  AddTo(this, ctx.UserId->Where([](const std::string& id) { return !id.empty(); }).Subscribe([this] { UpdateData(); }));
  AddTo(this, ctx.OnClaimReward->Subscribe([this](const api::RewardData& reward) {
    if (!reward.PromoCodes.empty()) UpdateData();
  }));
}

Task<> PromoCodesLogic::UpdateData() {
  auto response = co_await The<api::Api>().Get<api::PromoCodesRequest>()->ExecuteUntilAnswered(*this);
  if (IsDisposed()) co_return;
  if (response->StatusCode != 200) {
    Log::Error("PromoCodesRequest return {}", response->StatusCode);
    co_return;
  }
  api::ReadJson(response->Bytes, "PromoCodesRequest", [this](const Json& answer) { Show(answer); });
}

// The backend's clock says what has expired, and the device's on which day.
void PromoCodesLogic::Show(const Json& answer) {
  auto data = FromJson<PromoCodesData>(answer);
  auto clockOffset = The<Calendar>().UtcNow() - FromUnixTime(data.ServerTimestamp);
  _promoCodes.clear();
  bool hasNew = false;
  for (auto& code : data.PromoCodes) {
    bool isExpired = data.ServerTimestamp > code.ExpirationTimestamp;
    auto expires = FromUnixTime(code.ExpirationTimestamp) + clockOffset;
    auto& shown = _promoCodes.emplace_back(PromoCodesViewData{
        .Service = ServiceNamed(code.Service),
        .Header = code.Header,
        .Code = code.Code,
        .Link = code.Link,
        .ExpirationTime = town::promocodes::ExpirationText(expires, !isExpired),
        .IsExpired = isExpired,
    });
    auto key = GetPromoCodeUniqueKey(shown);
    if (isExpired) _viewed.erase(key);
    hasNew = hasNew || (!isExpired && !_viewed.contains(key));
  }
  _activePromoCodes->Set(int(std::ranges::count(_promoCodes, false, &PromoCodesViewData::IsExpired)));
  _hasNewPromoCodes->Set(hasNew);
}

void PromoCodesLogic::SetPromoCodesViewed() {
  if (!_hasNewPromoCodes->Value()) return;
  for (auto& code : _promoCodes) _viewed.insert(GetPromoCodeUniqueKey(code));
  _hasNewPromoCodes->Set(false);
  SaveViewedPromoCodesToPrefs();
}

std::string PromoCodesLogic::GetPromoCodeUniqueKey(const PromoCodesViewData& promoCode) {
  return fmt::format("{}{}", promoCode.Service == Service::NONE ? "Undefined" : NameOf(promoCode.Service),
                     promoCode.Code);
}

void PromoCodesLogic::SaveViewedPromoCodesToPrefs() const {
  std::string keys;
  for (auto& key : _viewed) keys += key + ",";
  The<Preferences>().Set(PromoCodePrefsKey, keys);
  The<Preferences>().Save();
}

}  // namespace legacy
