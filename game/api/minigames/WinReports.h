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
// number makes it count once, however often it is told. Each builds on the one before in its game, so these are told in
// order; games don't wait for each other.
//
//     auto answer = co_await The<WinReports>().Report({"stack", 7});
//
class WinReports final : public Module {
 public:
  // In seconds. So long does the end of a level wait to show what was paid. Later it is for the town to show.
  static constexpr float LongestWait = 15;

  enum class Outcome { Pending, Saved, Refused };

  WinReports();

  // Ends when the backend has taken the win, or has refused it for good. That may be tomorrow, so no player should wait
  // for it without a limit.
  Task<Ref<ApiResponse>> Report(Win win);

  // For those who are about to ask the backend what the player has, or where they are in a game. Tries at once, and
  // ends when all wins of that game, or of any, have arrived. So many seconds are its limit; it doesn't wait for a try
  // that would come later.
  Task<> WhenTold(float patience, std::string game = {});
  // Whether all that the player has won there, or anywhere, has arrived.
  bool AreAllTold(std::string_view game = {}) const;
  // Whether this one is still to be told. The player may be at the same level again meanwhile, and the win would be
  // lost if the backend were told first that they have failed there.
  bool IsKept(std::string_view game, int level) const;
  // Whether one is still to be told there, and hasn't been told in vain for so long that players had better go on.
  bool MayArriveSoon(std::string_view game) const;

  // Its game has shown what this one has paid. All else is for the town to show, which takes it once.
  void RewardShown(std::string_view game, int level);
  std::vector<Json> TakeUnseenRewards();

  // Each win that the backend has taken, before the one who has reported it hears of that.
  Observable<> Arrived() const { return _arrived; }
  // What has become of the one that was reported last.
  const Ref<Property<Outcome>> Latest = New<Property<Outcome>>(Outcome::Pending);

 private:
  struct Kept final : Object {
    explicit Kept(api::Win win) : Win(std::move(win)) {}

    api::Win Win;
    CompletionSource<Ref<ApiResponse>> Answered;
    double KeptSince = The<Clock>().RealTime();
    int Tries = 0;
    Task<> LastTry = Task<>::Done();
    double NextTryAt = 0;
  };

  Task<> Deliver();
  // Of the signed-in player, the first of that game or of each.
  std::vector<Ref<Kept>> NextToTell(std::string_view game = {}) const;
  bool CanTell() const;
  Ref<Kept> FindDue() const;
  Task<> Tell(Ref<Kept> report);
  // With the token that it was told with.
  void Judge(const Ref<Kept>& report, const Ref<ApiResponse>& response, const std::string& token);
  void Load();
  void Save() const;

  // In the order in which they were won.
  std::vector<Ref<Kept>> _reports;
  Win _latest;
  // Whose token was refused, until the host has renewed them.
  WeakRef<config::GameConfig> _refusedPlayer;
  Ref<IDisposable> _renewal;
  std::vector<std::pair<Win, Json>> _unseenRewards;
  Subject<> _arrived;
};

}  // namespace api
