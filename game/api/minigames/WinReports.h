#pragma once

#include "engine/base/Runtime.h"
#include "engine/base/WeakRef.h"
#include "engine/data/Fields.h"
#include "engine/data/Json.h"
#include "engine/streams/Property.h"
#include "engine/streams/Subject.h"
#include "engine/tasks/CompletionSource.h"

namespace config {
class GameConfig;
}

namespace api {

class ApiResponse;

// A level that was won, by its number at the backend.
struct Win {
  std::string Game;
  int Level = 0;
  // Drawn for somebody who has passed them all.
  bool IsRandom = false;
  // Whoever was signed in; filled by the report.
  std::string Player;

  void Fields(engine::Fields& f);
  bool operator==(const Win&) const = default;
};

// Has the backend hear of every level that was won, whichever game it belongs to. A win is kept on the device and told
// until the backend has answered: again after a break of the line, with a renewed token, at the next start. Its level's
// number makes it count once, however often it is told.
//
//     auto answer = co_await The<WinReports>().Report({"stack", 7});
//
class WinReports final : public Module {
 public:
  // In seconds. So long does the end of a level wait to show what was paid. Later it is for the town to show.
  static constexpr float LongestWait = 15;

  WinReports();

  // Ends when the backend has taken the win, or has refused it for good. That may be tomorrow, so no player should wait
  // for it without a limit.
  Task<Ref<ApiResponse>> Report(Win win);

  // For those who are about to ask the backend what the player has. Tries at once, and ends when nothing is under way
  // any more, after so many seconds at the latest.
  Task<> WhenTold(float patience);
  // Whether all that the player has won has arrived.
  bool AreAllTold() const;

  // Whether this one is still to be told. The player may be at the same level again meanwhile, and the win would be
  // lost if the backend were told first that they have failed there.
  bool IsKept(std::string_view game, int level) const;

  // Whoever has reported this one can't show any more what it was paid, so it is for the town to tell.
  void LeaveToTown(std::string_view game, int level);

  // What this player was paid for wins whose game had ended or no longer waited by then. Each is told once.
  std::vector<Json> TakeUnseenRewards();

  // Each win that the backend has taken, before the one who has reported it hears of that.
  Observable<> Arrived() const { return _arrived; }
  // Whether the backend has taken the one that was reported last.
  const Ref<Property<bool>> HasLastArrived = New<Property<bool>>(false);

 private:
  struct Kept final : Object {
    explicit Kept(api::Win win) : Win(std::move(win)) {}

    api::Win Win;
    // Nobody, for one that an earlier run of the game has left.
    WeakRef<config::GameConfig> Reporter;
    double ReportedAt = 0;
    CompletionSource<Ref<ApiResponse>> Answered;
  };

  Task<> Deliver();
  Task<> TellOnce(Ref<Kept> report);
  // The next that can be told now.
  Ref<Kept> FindDue() const;
  void Judge(const Ref<Kept>& report, const Ref<ApiResponse>& response, const std::string& token);
  Ref<Kept> FindKept(std::string_view game, int level) const;
  void KeepReward(const Kept& report, const ApiResponse& response);
  void Load();
  void Save() const;

  // In the order in which they were won, for each level builds on the one before.
  std::vector<Ref<Kept>> _reports;
  Win _last;
  Task<> _delivery = Task<>::Done();
  double _pauseEnds = 0;
  float _pause = 0;
  // Nothing is told with it again.
  std::string _refusedToken;
  // The last that came in time to be shown by its game.
  std::optional<std::pair<Win, Json>> _awaitedReward;
  // By the players' ids.
  std::multimap<std::string, Json> _unseenRewards;
  Subject<> _arrived;
};

}  // namespace api
