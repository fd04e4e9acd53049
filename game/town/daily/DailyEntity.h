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

class IGameEvents;

// The subscription's daily programme: opens its pages, and asks its service what waits there, at the start, whenever
// the player is back from one, and when they subscribe.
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
    Ref<ReadOnlyProperty<bool>> IsSubscriber;
    Ref<IGameEvents> GameEvents;
  };

  explicit DailyEntity(Ctx ctx);

 private:
  struct Page {
    DailyEntity::Source Source{};
    std::string Url;
    analytics::AnalyticsEvents Event{};
  };

  void OpenPage(const Page& page);
  void OpenOnceAnswered(const Page& page);
  Task<> UpdateStatus(float delay = 0);

  Ctx _ctx;
  // Be it by a failure.
  bool _wasAnswered = false;
  // A later update ends the one before.
  int _updates = 0;
};

}  // namespace town
