#include "game/town/daily/DailyEntity.h"

#include "engine/tasks/Waits.h"
#include "game/analytics/named/AnalyticsEvents.h"
#include "game/town/gameevents/IGameEvents.h"
#include "game/town/map/views/DailyMapView.h"

namespace town {

namespace {

// In seconds.
constexpr float Pause = 2;

// A link that starts the game comes before the service's first answer. Its page waits for that in the queue of game
// events, so that no news take its place.
class LinkedPageGameEvent final : public BaseGameEvent {
 public:
  struct Ctx {
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
    std::function<bool()> WasAnswered;
    std::function<void()> OpenPage;
  };

  explicit LinkedPageGameEvent(Ctx ctx) : _ctx(std::move(ctx)) { SetReady(true); }

  Task<> Run() override {
    constexpr float LongestWait = 10, LongestOpening = 2;
    co_await WaitInTown(LongestWait, _ctx.WasAnswered);
    // Who has gone on meanwhile isn't called away.
    if (!IsDisposed() && _ctx.IsMainScreenIdle->Value() && _ctx.WasAnswered()) {
      _ctx.OpenPage();
      co_await WaitInTown(LongestOpening, [] { return false; });
    }
    Finish();
  }

 private:
  // Ends when the player leaves the town, too.
  WaitUntil WaitInTown(float longest, std::function<bool()> isOver) {
    double end = The<Clock>().Now(TimeKind::Awake) + longest;
    return WaitUntil([this, end, isOver = std::move(isOver)] {
      return IsDisposed() || !_ctx.IsMainScreenIdle->Value() || isOver() || The<Clock>().Now(TimeKind::Awake) > end;
    });
  }

  Ctx _ctx;
};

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
  if (!_wasAnswered && page.Source == Source::Deeplink) return OpenOnceAnswered(page);
  if (!_ctx.DailyStatus->Value().DailyEnabled) return;
  _ctx.OpenWebView->Execute(page.Source, page.Url);
  _ctx.Analytics->ReportEvent(page.Event);
  // By then the page has covered the HUD, so the status is asked for when the player is back.
  UpdateStatus(Pause);
}

void DailyEntity::OpenOnceAnswered(const Page& page) {
  auto event = New<LinkedPageGameEvent>(LinkedPageGameEvent::Ctx{_ctx.IsMainScreenIdle, [this] { return _wasAnswered; },
                                                                 [this, page] { OpenPage(page); }});
  _ctx.GameEvents->Add(AddTo(this, event), GameEventPriority::Low);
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
    _ctx.DailyStatus->Set(status.value_or(data::GlintraDailyInfo()));
    _wasAnswered = true;
    if (status) ++pass;
    pause = status ? Pause : std::min(2 * pause, LongestPause);
    co_await Delay(pause);
  }
}

}  // namespace town
