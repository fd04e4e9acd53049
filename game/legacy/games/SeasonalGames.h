#pragma once

#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/seasons/SeasonalEventCtx.h"

namespace legacy {

class SeasonalEventsController;

// Lets the player play for a season: starts its game, and counts what they win there towards the season's targets.
class SeasonalGames final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<SeasonalEventsController> Seasons;
    // Leaves the town for a game, and answers whether it did.
    std::function<bool(const std::string& gameId)> StartGame;
  };

  explicit SeasonalGames(Ctx ctx);

  // The player has left their game, whichever it was. Ends when the seasons know.
  Task<> Quit();
  // The player is elsewhere, whatever they played for.
  void Forget() {
    _season.reset();
    _finishing = Task<>::Done();
  }

 private:
  void Run(const std::string& seasonalBusinessId);
  // Or tells the player why not, unless they have gone elsewhere by then.
  void StartIfAffordable(const SeasonalEventCtx& season, const std::string& game, std::function<void()> start);
  void OnLevelEnded(bool isWon);

  Ctx _ctx;
  // How often a game was asked for. Only the last time counts.
  int _asked = 0;
  // That the player plays for.
  std::optional<SeasonalEventCtx> _season;
  // In a row, of those that pay for a target.
  int _lostAnswers = 0;
  // What they have reached there.
  Task<> _finishing = Task<>::Done();
};

}  // namespace legacy
