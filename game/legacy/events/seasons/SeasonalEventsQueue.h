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
    std::string UserId;
  };

  explicit SeasonalEventsQueue(Ctx ctx);

 private:
  // How far the player has come with one run of a season.
  enum class Stage : uint8_t {
    New,  // it runs, and they don't know yet
    Begun,
    Passed,    // they have reached the last target, and have yet to see what it brings
    Won,       // they have all, and nobody has congratulated them
    Missed,    // it ended before that
    Finished,  // there is nothing left to tell
  };
  struct News;
  static const std::vector<News>& AllNews();

  void AddSeason(const SeasonalEventCtx& season);
  // What each run is told once, when it comes to that stage.
  void AddNews(const SeasonalEventCtx& season, const News& news);
  // The player comes back from a game to its season.
  void AddReturn(const SeasonalEventCtx& season);
  void AddTargets(const SeasonalEventCtx& season);
  // Those that have ended while the player was away.
  void AddMissed();
  Ref<TovnikSeasonalEvent> AddEvent(const SeasonalEventCtx& season, int priority, TovnikSeasonalEvent::Ctx event);
  void RemoveSeason(const std::string& seasonalBusinessId);
  void Refresh();

  Stage StageOf(const SeasonalEventCtx& season) const;
  bool WasPassed(const SeasonalEventCtx& season) const;

  const Ctx _ctx;
  const Ref<TovnikSeasonalEventPrefs> _prefs;
  // By the season's id.
  std::multimap<std::string, Ref<TovnikSeasonalEvent>> _events;
};

}  // namespace legacy
