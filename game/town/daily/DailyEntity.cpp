#include "game/town/daily/DailyEntity.h"

#include "engine/data/Records.h"
#include "engine/net/ContentServer.h"
#include "engine/net/Network.h"
#include "engine/tasks/Waits.h"
#include "game/analytics/legacy/AnalyticsEvents.h"
#include "game/content/catalogs/CatalogsConfig.h"
#include "game/town/daily/DailyConfig.h"
#include "game/town/map/views/DailyMapView.h"

namespace town {

DailyEntity::DailyEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  using enum analytics::AnalyticsEvents;
  UpdateStatus();

  auto& urls = _ctx.UrlsConfig;
  AddTo(this, _ctx.SceneClick.Subscribe([this](const ClickInteraction& click) {
    if (click.Data.As<map::DailyMapView>())
      OpenPage(Source::MapDailyBuilding, _ctx.UrlsConfig.DailyUrl, daily_webview_open);
  }));
  auto openOn = [&](const Observable<Source>& asked, const std::string& url, analytics::AnalyticsEvents event) {
    AddTo(this, asked.Subscribe([=, this](Source source) { OpenPage(source, url, event); }));
  };
  openOn(_ctx.OpenDaily, urls.DailyUrl, daily_webview_open);
  openOn(_ctx.OpenDailyGifts, urls.DailyUrlGifts, daily_webview_open_gifts);
  openOn(_ctx.OpenDailyMissions, urls.DailyUrlMissions, daily_webview_open_missions);
  openOn(_ctx.OpenDailyPromocodes, urls.DailyUrlPromocodes, daily_webview_open_promocodes);
}

void DailyEntity::OpenPage(Source source, const std::string& url, analytics::AnalyticsEvents event) {
  if (!_ctx.DailyStatus->Value().DailyEnabled) return;
  _ctx.OpenWebView->Execute(source, url);
  _ctx.Analytics->ReportEvent(event);
  UpdateStatus();
}

// Several times, for the service takes a while to learn what the player did on its page.
Task<> DailyEntity::UpdateStatus() {
  constexpr int Passes = 5;
  constexpr float Pause = 2;
  for (int pass = 0; pass < Passes && !IsDisposed(); ++pass) {
    co_await WaitUntil([this] { return IsDisposed() || _ctx.IsMainHudActive->Value(); });
    if (IsDisposed()) co_return;
    auto status = co_await GetDailyStatus();
    if (IsDisposed()) co_return;
    _ctx.DailyStatus->Set(status);
    co_await Delay(Pause);
  }
}

// The town does well without this service, so its failures lead to no error screen: the programme is just off.
Task<data::GlintraDailyInfo> DailyEntity::GetDailyStatus() {
  auto host = _ctx.ApiEnv == host::ApiEnvironment::prod ? _ctx.Config->ProductionHost : _ctx.Config->TestingHost;
  if (host == content::CatalogAsset::TheContentServer) host = The<ContentServer>().Address();
  HttpRequest request{.Url = host + "/glintraometer/v2/user/status",
                      .Headers = {{"Authorization", "OAuth " + _ctx.AuthToken}}};
  try {
    auto response = co_await The<Network>().Send(std::move(request));
    if (response.IsSuccess()) co_return FromJsonText<data::GlintraDailyInfo>(response.Body);
  } catch (const Failure&) {
  }
  co_return data::GlintraDailyInfo();
}

}  // namespace town
