#include "game/town/daily/DailyEntity.h"

#include "engine/tasks/Waits.h"
#include "game/analytics/named/AnalyticsEvents.h"
#include "game/town/map/views/DailyMapView.h"

namespace town {

namespace {

// In seconds.
constexpr float Pause = 2;

}  // namespace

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
  // By then the page has covered the HUD, so the status is asked for when the player is back.
  UpdateStatus(Pause);
}

// Several times, for the service takes a while to learn what the player did on its page.
Task<> DailyEntity::UpdateStatus(float delay) {
  constexpr int Passes = 5;
  if (delay > 0) co_await Delay(delay);
  for (int pass = 0; pass < Passes && !IsDisposed(); ++pass) {
    co_await WaitUntil([this] { return IsDisposed() || _ctx.IsMainScreenIdle->Value(); });
    if (IsDisposed()) co_return;
    auto status = co_await _ctx.Service.Get<data::GlintraDailyInfo>("glintraometer/v2/user/status");
    if (IsDisposed()) co_return;
    _ctx.DailyStatus->Set(status);
    co_await Delay(Pause);
  }
}

}  // namespace town
