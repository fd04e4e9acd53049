#pragma once

#include "engine/streams/Collection.h"
#include "game/legacy/seasons/SeasonalEventCtx.h"
#include "game/legacy/seasons/SeasonalEventsMonitor.h"
#include "game/minigames/frame/events/MiniGamesActions.h"

namespace legacy {

// The seasons of the older town. It lasts longer than one town, so that a season goes on when the player comes back
// from its game.
class SeasonalEventsController final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ReadOnlyProperty<std::string>> UserId;
    Ref<ReadOnlyCommand<bool>> TovnikLoaded;
    // Whether the town stands.
    Ref<ReadOnlyProperty<bool>> IsSceneLoaded;
    Ref<Command<>> UpdateSeasonalEventsData;
    FeatureEnabledFunc GetFeatureEnabled;
  };

  explicit SeasonalEventsController(Ctx ctx);

  // Those whose targets are known, if they have any.
  Ref<ReadOnlyCollection<SeasonalEventCtx>> SeasonalCtxColl() const { return _seasonalCtxColl; }
  // Whether the backend announces it.
  bool HasSeasonalEvent(const std::string& businessId) const {
    return _monitor->SeasonalEvents()->Contains(businessId);
  }
  Ref<SeasonalEventsMonitor> Monitor() const { return _monitor; }

  // Between the seasons' screens and their games.
  const Ref<minigames::frame::MiniGamesActions> MiniGamesActions =
      AddTo(this, New<minigames::frame::MiniGamesActions>());

  // The season whose game was left last; empty once a level of any game has begun since, none when the game was no
  // season's.
  std::optional<std::string> LastGameQuitedEventId = "";
  // The season that was won last, and with what.
  std::string LastGamePassedEventId;
  api::RewardData LastGamePassedRewardData;

 private:
  void FollowGames();
  void OnEventAdded(const std::string& id, const Ref<EventData>& data);
  void OnEventRemoved(const std::string& id);
  // Shows the season as soon as its targets are there, or renews them.
  Task<> Load(std::string id);
  bool IsShown(const std::string& id) const;

  const Ctx _ctx;
  const Ref<Collection<SeasonalEventCtx>> _seasonalCtxColl = AddTo(this, New<Collection<SeasonalEventCtx>>());
  // All that are announced.
  std::map<std::string, SeasonalEventCtx> _seasons;
  Ref<SeasonalEventsMonitor> _monitor;
};

}  // namespace legacy
