/*
 * Holds the won levels in a list, mirrored in the preferences, and sends them until the backend
 * gives an answer that settles them. Report adds to the list and saves it. Deliver, started once
 * by the constructor after Load, waits for a win that is due and starts Tell, which sends it and
 * hands the answer to Judge. Judge leaves the win for a later try, or removes it, saves, and
 * completes the task that Report gave out.
 */
#include "game/api/minigames/WinReports.h"

#include "engine/data/Records.h"
#include "engine/files/Preferences.h"
#include "engine/net/Network.h"
#include "engine/tasks/UntilAnswered.h"
#include "engine/tasks/Waits.h"
#include "game/api/endpoints/MiniGameRequests.h"
#include "game/api/errors/ErrorHandler.h"
#include "game/api/requests/Api.h"
#include "game/config/game/GameConfig.h"
#include "game/network/client/IsInVain.h"

namespace api {

namespace {

constexpr std::string_view PreferencesKey = "WinsToReport";
// In seconds.
constexpr float LongestPause = 3600;

Task<Ref<ApiResponse>> Send(const Win& win) {
  auto& api = The<Api>();
  // Silent, because Judge decides which failures reach the ErrorHandler.
  if (win.IsRandom) return api.Get<ApiSendRandomSuccess>()->Execute({win.Game, win.Level}, Failures::Silent);
  return api.Get<ApiSendMiniGameSuccess>()->Execute({win.Game, win.Level}, Failures::Silent);
}

// With nobody signed in no win is anybody's own, so nothing is due.
bool IsOwn(const Win& win) {
  auto player = config::GameConfig::Instance();
  return player && win.Player == player->UserConfig.Uid;
}

// The predicate keeps only a view of the name, so the text must outlive it.
auto IsOf(std::string_view game, int level) {
  return [=](const Win& win) { return IsOwn(win) && win.Game == game && win.Level == level; };
}

// The backend has gone on from this level, so that it must have heard of the win.
bool IsPast(const ApiResponse& refusal) {
  auto code = refusal.GetJson().value("errorCode", Json());
  return code == "mini-game-level-out-of-sync" || code == "level-not-started";
}

}  // namespace

void Win::Fields(engine::Fields& f) {
  // Load and Save share these keys. If one were renamed, wins already on a device would lose that
  // value.
  f("Game", Game);
  f("Level", Level);
  f("IsRandom", IsRandom);
  f("Player", Player);
}

WinReports::WinReports() {
  Load();
  Deliver();
}

Task<Ref<ApiResponse>> WinReports::Report(Win win) {
  // Somebody must be signed in. The player has to be filled in before the search below, since it
  // is part of the comparison.
  win.Player = config::GameConfig::Instance()->UserConfig.Uid;
  _latest = win;
  Latest->Set(Outcome::Pending);
  auto known = std::ranges::find(_reports, win, [](auto& report) { return report->Win; });
  if (known != _reports.end()) {
    (*known)->NextTryAt = 0;
    // The same win reported twice shares one entry and one answer. Its next try was just set to 0,
    // so it is due at once.
    return (*known)->Answered.GetTask();
  }
  auto report = _reports.emplace_back(New<Kept>(std::move(win)));
  Save();
  return report->Answered.GetTask();
}

Task<> WinReports::WhenTold(float patience, std::string game) {
  auto& clock = The<Clock>();
  // Patience is measured in time awake, so a minute in the background doesn't use it up. The times
  // of the tries are in real time, hence the conversion through what is left.
  double end = clock.Now(TimeKind::Awake) + patience;
  for (auto& report : NextToTell(game)) report->NextTryAt = 0;
  co_await WaitUntil([&] {
    double left = end - clock.Now(TimeKind::Awake);
    auto isUnderWay = [&](auto& report) {
      // Worth waiting for if a try is out or the next one falls within the patience. With 3
      // seconds left, a try due in 60 ends the wait.
      return !report->LastTry.IsDone() || report->NextTryAt < clock.RealTime() + left;
    };
    return left <= 0 || !CanTell() || std::ranges::none_of(NextToTell(game), isUnderWay);
  });
}

bool WinReports::AreAllTold(std::string_view game) const { return NextToTell(game).empty(); }

bool WinReports::IsKept(std::string_view game, int level) const {
  return std::ranges::any_of(_reports, IsOf(game, level), [](auto& report) { return report->Win; });
}

bool WinReports::MayArriveSoon(std::string_view game) const {
  constexpr int ManyTries = 10;
  constexpr double LongTime = 600;
  return std::ranges::any_of(NextToTell(game), [](auto& report) {
    // Gives up hope only when both limits are passed: ten tries within 200 seconds still count as
    // soon. After a restart both count afresh, but for the one try that Load assumes.
    return report->Tries < ManyTries || The<Clock>().RealTime() < report->KeptSince + LongTime;
  });
}

std::vector<Ref<WinReports::Kept>> WinReports::NextToTell(std::string_view game) const {
  std::vector<Ref<Kept>> next;
  for (auto& report : _reports) {
    auto& win = report->Win;
    // Only the first win of a game is taken: stack 7, cabbo 3, stack 8 gives stack 7 and cabbo 3.
    // Wins of other players never enter the result, so they hold up nobody.
    bool isBehind = std::ranges::any_of(next, [&](auto& earlier) { return earlier->Win.Game == win.Game; });
    if (IsOwn(win) && !isBehind && (game.empty() || win.Game == game)) next.push_back(report);
  }
  return next;
}

Task<> WinReports::Deliver() {
  for (;;) {
    co_await WaitUntil([this] { return bool(FindDue()); });
    auto report = FindDue();
    // Not awaited, so a slow answer in one game doesn't delay another. Tell moves NextTryAt on
    // before it first waits, which keeps this loop from picking the same win again at once.
    report->LastTry = Tell(report);
  }
}

Ref<WinReports::Kept> WinReports::FindDue() const {
  if (_reports.empty() || !CanTell()) return nullptr;
  for (auto& report : NextToTell()) {
    if (The<Clock>().RealTime() >= report->NextTryAt) return report;
  }
  return nullptr;
}

bool WinReports::CanTell() const {
  auto player = config::GameConfig::Instance();
  // A refused token blocks only the player object it belonged to. A new session brings another
  // object and may tell right away.
  return player && player->UserConfig.HasToken() && player != _refusedPlayer.Lock() && The<Network>().IsReachable();
}

Task<> WinReports::Tell(Ref<Kept> report) {
  // In seconds. An answer that comes later still counts, but may as well be lost.
  constexpr float Impatience = 5;
  ++report->Tries;
  report->NextTryAt = The<Clock>().RealTime() + std::max(Impatience, PauseAfter(report->Tries, LongestPause));
  // A copy, so that Judge can see whether the token was renewed while the answer was out.
  auto token = config::GameConfig::Instance()->UserConfig.Token;
  try {
    auto response = co_await Send(report->Win);
    // Tries can overlap when an answer is slow. Once one of them has settled the win it is off the
    // list, and later answers are dropped, so Answered completes just once.
    if (std::ranges::count(_reports, report) > 0) Judge(report, response, token);
  } catch (const OperationCancelled&) {
    // The player has signed out meanwhile.
  }
}

void WinReports::Judge(const Ref<Kept>& report, const Ref<ApiResponse>& response, const std::string& token) {
  constexpr int Unauthorized = 401;
  auto& win = report->Win;
  if (response->StatusCode == Unauthorized) {
    // A refused token says nothing about the win, so this try must not count as one that may have
    // arrived.
    --report->Tries;
    auto player = config::GameConfig::Instance();
    // The host has renewed it since.
    if (player->UserConfig.Token != token) return;
    _refusedPlayer = player;
    _renewal = player->UserChanged->Subscribe([this] { _refusedPlayer = {}; });
    return The<ErrorHandler>().ParseError("WinReports", *response);
  }
  if (network::IsInVain(response->StatusCode, response->Bytes)) {
    // Counts the pause from the answer instead of from the sending. The win stays on the list and
    // keeps its place.
    report->NextTryAt = The<Clock>().RealTime() + PauseAfter(report->Tries, LongestPause);
    return Log::Warning("The win of {} {} hasn't arrived: {}", win.Game, win.Level, response->ErrorMessage);
  }
  // Removed before anybody hears of it, so that AreAllTold and IsKept already give the new state
  // to listeners.
  std::erase(_reports, report);
  Save();
  // Then an earlier try has arrived, though its answer was lost.
  if (report->Tries > 1 && IsPast(*response)) response->Success = true;
  // The answer to an older win leaves Latest alone: when stack 7 arrives after stack 8 was
  // reported, it stays Pending.
  if (win == _latest) Latest->Set(response->Success ? Outcome::Saved : Outcome::Refused);
  if (response->Success) {
    // A refusal that was turned into a success above carries no reward, so none is kept for it.
    // These rewards live in memory only.
    auto reward = response->GetJson().value("reward", Json());
    if (!reward.is_null()) _unseenRewards.emplace_back(win, reward);
    _arrived.OnNextEach();
  } else {
    The<ErrorHandler>().ParseError("WinReports", *response);
  }
  report->Answered.Complete(response);
}

void WinReports::RewardShown(std::string_view game, int level) {
  std::erase_if(_unseenRewards, [&](auto& unseen) { return IsOf(game, level)(unseen.first); });
}

std::vector<Json> WinReports::TakeUnseenRewards() {
  std::vector<Json> rewards;
  for (auto& [win, reward] : _unseenRewards) {
    if (IsOwn(win)) rewards.push_back(reward);
  }
  // Rewards of other players stay until those sign in again.
  std::erase_if(_unseenRewards, [](auto& unseen) { return IsOwn(unseen.first); });
  return rewards;
}

void WinReports::Load() {
  try {
    // All texts are parsed before the first win is added, so bad data leaves the list empty.
    for (auto& win : FromJsonText<std::vector<Win>>(The<Preferences>().Text(PreferencesKey, "[]"))) {
      // It may have arrived before the game ended.
      _reports.emplace_back(New<Kept>(std::move(win)))->Tries = 1;
    }
  } catch (const BadData& failure) {
    Log::Error("Wins that were still to be reported are lost: {}", failure.what());
  }
}

void WinReports::Save() const {
  std::vector<Win> wins;
  // Only the wins are written. The number of tries and the pauses are not, so after a restart each
  // is due at once.
  for (auto& report : _reports) wins.push_back(report->Win);
  The<Preferences>().Set(PreferencesKey, ToJsonText(wins));
  // The player may end the game right after their win.
  The<Preferences>().Save();
}

}  // namespace api
