#pragma once

#include "game/legacy/events/GameEventsTrack.h"
#include "game/legacy/events/seasons/TovnikSeasonalEvent.h"
#include "game/legacy/events/seasons/TovnikSeasonalEventPrefs.h"

namespace legacy {

struct SeasonalEventCtx;
class SeasonalEventsController;

// Has everything told that there is to tell of the seasons: that one begins, what was won, that all is won or that time
// has run out. It also brings the player back to the season whose game they have left.
class SeasonalEventsQueue final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<SeasonalEventsController> Seasons;
    Ref<GameEventsTrack> Track;
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
    // For seasons that begin.
    Ref<ReadOnlyProperty<bool>> IsTimeForNews;
    std::string UserId;
  };

  explicit SeasonalEventsQueue(Ctx ctx);

 private:
  struct News;

  void AddSeason(const SeasonalEventCtx& season);
  void AddProgress(const SeasonalEventCtx& season, const SeasonalRun& run);
  void AddTargets(const SeasonalEventCtx& season, const SeasonalRun& run);
  // Those that have ended while the player was away.
  void AddMissed();
  void RemoveSeason(const std::string& seasonalBusinessId);

  // What a player is told only once in each run of a season.
  void AddOnce(const SeasonalRun& season, const Ref<ReadOnlyProperty<bool>>& isAvailable, const News& news);
  void AddElapsed(const SeasonalRun& season, const Ref<ReadOnlyProperty<bool>>& isAvailable,
                  const Ref<Property<bool>>& isCompleted, bool isKnown);
  void AddEvent(const SeasonalRun& season, int priority, TovnikSeasonalEvent::Ctx event);

  bool WasPassed(const SeasonalRun& season) const;

  const Ctx _ctx;
  const Ref<TovnikSeasonalEventPrefs> _prefs;
  // By the season's id.
  std::multimap<std::string, Ref<TovnikSeasonalEvent>> _events;
};

}  // namespace legacy
