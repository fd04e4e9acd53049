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
      OpenPage({Source::MapDailyBuilding, _ctx.UrlsConfig.DailyUrl, daily_webview_open});
  }));
  auto openOn = [&](const Observable<Source>& asked, const std::string& url, analytics::AnalyticsEvents event) {
    AddTo(this, asked.Subscribe([=, this](Source source) { OpenPage({source, url, event}); }));
  };
  openOn(_ctx.OpenDaily, urls.DailyUrl, daily_webview_open);
  openOn(_ctx.OpenDailyGifts, urls.DailyUrlGifts, daily_webview_open_gifts);
  openOn(_ctx.OpenDailyMissions, urls.DailyUrlMissions, daily_webview_open_missions);
  openOn(_ctx.OpenDailyPromocodes, urls.DailyUrlPromocodes, daily_webview_open_promocodes);
  AddTo(this, _ctx.IsSubscriber->Changes().Subscribe([this] { UpdateStatus(); }));
}

void DailyEntity::OpenPage(const Page& page) {
  if (!_wasAnswered && page.Source == Source::Deeplink) _linkedPage = page;
  if (!_ctx.DailyStatus->Value().DailyEnabled) return;
  _ctx.OpenWebView->Execute(page.Source, page.Url);
  _ctx.Analytics->ReportEvent(page.Event);
  // By then the page has covered the HUD, so the status is asked for when the player is back.
  UpdateStatus(Pause);
}

// Several times, for the service takes a while to learn what the player did on its page. What fails doesn't count.
Task<> DailyEntity::UpdateStatus(float delay) {
  constexpr int Passes = 5;
  constexpr float LongestPause = 60;
  int update = ++_updates;
  auto isOver = [this, update] { return IsDisposed() || update != _updates; };
  if (delay > 0) co_await Delay(delay);
  float pause = Pause;
  for (int pass = 0; pass < Passes;) {
    co_await WaitUntil([&] { return isOver() || _ctx.IsMainScreenIdle->Value(); });
    if (isOver()) co_return;
    auto status = co_await _ctx.Service.Get<data::GlintraDailyInfo>("glintraometer/v2/user/status");
    if (isOver()) co_return;
    Take(status);
    if (status) ++pass;
    pause = status ? Pause : std::min(2 * pause, LongestPause);
    co_await Delay(pause);
  }
}

void DailyEntity::Take(const std::optional<data::GlintraDailyInfo>& status) {
  _ctx.DailyStatus->Set(status.value_or(data::GlintraDailyInfo()));
  _wasAnswered = true;
  // Who has gone on meanwhile isn't called away.
  auto page = std::exchange(_linkedPage, std::nullopt);
  if (page && _ctx.IsMainScreenIdle->Value()) OpenPage(*page);
}

}  // namespace town
