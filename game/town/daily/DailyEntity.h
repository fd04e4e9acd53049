#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/analytics/named/Extensions.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/data/player/GlintraDailyInfo.h"
#include "game/network/endpoints/TovnikUrlsConfig.h"
#include "game/town/daily/Glintraometer.h"
#include "game/town/input/Interactions.h"

namespace town {

// The subscription's daily programme: opens its pages, and asks its service what waits there, at the start and whenever
// the player is back from one.
class DailyEntity final : public BaseDisposable {
 public:
  using Source = analytics::WebviewNavigationSource;

  struct Ctx {
    Glintraometer Service;
    Ref<analytics::IReportAnalytics> Analytics;
    network::TovnikUrlsConfig UrlsConfig;
    Observable<ClickInteraction> SceneClick;
    Observable<Source> OpenDaily, OpenDailyGifts, OpenDailyMissions, OpenDailyPromocodes;
    Ref<Command<Source, std::string>> OpenWebView;
    Ref<Property<data::GlintraDailyInfo>> DailyStatus;
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
  };

  explicit DailyEntity(Ctx ctx);

 private:
  void OpenPage(Source source, const std::string& url, analytics::AnalyticsEvents event);
  Task<> UpdateStatus(float delay = 0);

  Ctx _ctx;
};

}  // namespace town
