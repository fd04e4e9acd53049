#include "game/api/minigames/WinReports.h"

#include "engine/data/Records.h"
#include "engine/files/Preferences.h"
#include "engine/net/Network.h"
#include "engine/tasks/Combine.h"
#include "game/api/endpoints/MiniGameRequests.h"
#include "game/api/errors/ErrorHandler.h"
#include "game/api/requests/Api.h"
#include "game/config/game/GameConfig.h"

namespace api {

namespace {

constexpr std::string_view PreferencesKey = "WinsToReport";
// In seconds. Each pause is twice as long as the one before.
constexpr float FirstPause = 1, LongestPause = 15;

// What the backend has come to think of a win.
enum class Verdict { None, Taken, Refused, WrongToken };

Verdict VerdictOf(const ApiResponse& response) {
  constexpr int Unauthorized = 401, Forbidden = 403, TimedOut = 408, TooMany = 429;
  int status = response.StatusCode;
  // A hotel's network answers everything with a page of its own.
  if (response.Success) return response.GetJson().is_object() ? Verdict::Taken : Verdict::None;
  if (status == Unauthorized || status == Forbidden) return Verdict::WrongToken;
  bool isFinal = status / 100 == 4 && status != TimedOut && status != TooMany;
  return isFinal ? Verdict::Refused : Verdict::None;
}

Task<Ref<ApiResponse>> Tell(const Win& win) {
  auto& api = The<Api>();
  if (win.IsRandom) return api.Get<ApiSendRandomSuccess>()->Execute({win.Game, win.Level}, Failures::Silent);
  return api.Get<ApiSendMiniGameSuccess>()->Execute({win.Game, win.Level}, Failures::Silent);
}

}  // namespace

void Win::Fields(engine::Fields& f) {
  f("Game", Game);
  f("Level", Level);
  f("IsRandom", IsRandom);
  f("Player", Player);
}

WinReports::WinReports() {
  Load();
  if (!_reports.empty()) _delivery = Deliver();
}

Task<Ref<ApiResponse>> WinReports::Report(Win win) {
  win.Player = config::GameConfig::Instance()->UserConfig.Uid;
  _last = win;
  HasLastArrived->Set(false);
  auto known = std::ranges::find(_reports, win, [](auto& report) { return report->Win; });
  auto report = known == _reports.end() ? New<Kept>(std::move(win)) : *known;
  report->Reporter = config::GameConfig::Instance();
  report->ReportedAt = The<Clock>().RealTime();
  // Who wins again has seen what the last one has brought.
  _awaitedReward.reset();
  if (known == _reports.end()) {
    _reports.push_back(report);
    Save();
  }
  _pauseEnds = 0;
  if (_delivery.IsDone()) _delivery = Deliver();
  return report->Answered.GetTask();
}

Task<> WinReports::WhenTold(float patience) {
  _pauseEnds = 0;
  if (!FindDue()) co_return;
  try {
    co_await WithTimeout(WaitUntil([this] { return !FindDue(); }), patience);
  } catch (const TimeoutFailure&) {
  }
}

bool WinReports::AreAllTold() const {
  auto player = config::GameConfig::Instance();
  return !player ||
         std::ranges::none_of(_reports, [&](auto& report) { return report->Win.Player == player->UserConfig.Uid; });
}

bool WinReports::IsKept(std::string_view game, int level) const { return bool(FindKept(game, level)); }

Ref<WinReports::Kept> WinReports::FindKept(std::string_view game, int level) const {
  auto player = config::GameConfig::Instance();
  if (!player) return nullptr;
  auto found = std::ranges::find_if(_reports, [&](auto& report) {
    auto& win = report->Win;
    return win.Player == player->UserConfig.Uid && win.Game == game && win.Level == level;
  });
  return found == _reports.end() ? nullptr : *found;
}

void WinReports::LeaveToTown(std::string_view game, int level) {
  if (auto report = FindKept(game, level)) report->Reporter = {};
  auto arrived = std::exchange(_awaitedReward, std::nullopt);
  if (!arrived || arrived->first.Game != game || arrived->first.Level != level) return;
  _unseenRewards.emplace(arrived->first.Player, arrived->second);
}

Task<> WinReports::Deliver() {
  // In seconds. An answer that comes later still counts, but may as well be lost.
  constexpr float Impatience = 5;
  while (!_reports.empty()) {
    co_await WaitUntil([this] { return bool(FindDue()); });
    co_await WhenAny(TellOnce(FindDue()), Delay(Impatience, TimeKind::Real));
  }
}

Task<> WinReports::TellOnce(Ref<Kept> report) {
  auto token = config::GameConfig::Instance()->UserConfig.Token;
  try {
    Judge(report, co_await Tell(report->Win), token);
  } catch (const OperationCancelled&) {
    // The player has signed out meanwhile.
  }
}

Ref<WinReports::Kept> WinReports::FindDue() const {
  auto player = config::GameConfig::Instance();
  if (_reports.empty() || !player || The<Clock>().RealTime() < _pauseEnds) return nullptr;
  auto& user = player->UserConfig;
  if (!user.HasToken() || user.Token == _refusedToken) return nullptr;
  auto own = std::ranges::find_if(_reports, [&](auto& report) { return report->Win.Player == user.Uid; });
  return own != _reports.end() && The<Network>().IsReachable() ? *own : nullptr;
}

void WinReports::Judge(const Ref<Kept>& report, const Ref<ApiResponse>& response, const std::string& token) {
  if (std::ranges::count(_reports, report) == 0) return;
  auto verdict = VerdictOf(*response);
  if (verdict == Verdict::None) {
    _pause = std::clamp(2 * _pause, FirstPause, LongestPause);
    _pauseEnds = The<Clock>().RealTime() + _pause;
    return Log::Warning("The win of {} {} hasn't arrived: {}", report->Win.Game, report->Win.Level,
                        response->ErrorMessage);
  }
  _pause = 0;
  if (verdict != Verdict::Taken) The<ErrorHandler>().ParseError("WinReports", *response);
  if (verdict == Verdict::WrongToken) return void(_refusedToken = token);

  std::erase(_reports, report);
  Save();
  if (verdict == Verdict::Taken) {
    KeepReward(*report, *response);
    if (report->Win == _last) HasLastArrived->Set(true);
    _arrived.OnNextEach();
  }
  report->Answered.Complete(response);
}

void WinReports::KeepReward(const Kept& report, const ApiResponse& response) {
  auto reporter = report.Reporter.Lock();
  bool isAwaited = reporter && reporter == config::GameConfig::Instance() &&
                   The<Clock>().RealTime() < report.ReportedAt + LongestWait;
  auto reward = response.GetJson().value("reward", Json());
  if (isAwaited) {
    _awaitedReward = {report.Win, reward};
  } else {
    _unseenRewards.emplace(report.Win.Player, reward);
  }
}

std::vector<Json> WinReports::TakeUnseenRewards() {
  std::vector<Json> rewards;
  auto player = config::GameConfig::Instance();
  if (!player) return rewards;
  auto [first, end] = _unseenRewards.equal_range(player->UserConfig.Uid);
  for (auto reward = first; reward != end; ++reward) rewards.push_back(reward->second);
  _unseenRewards.erase(first, end);
  return rewards;
}

void WinReports::Load() {
  try {
    for (auto& win : FromJsonText<std::vector<Win>>(The<Preferences>().Text(PreferencesKey, "[]"))) {
      _reports.push_back(New<Kept>(std::move(win)));
    }
  } catch (const BadData& failure) {
    Log::Error("Wins that were still to be reported are lost: {}", failure.what());
  }
}

void WinReports::Save() const {
  std::vector<Win> wins;
  for (auto& report : _reports) wins.push_back(report->Win);
  The<Preferences>().Set(PreferencesKey, ToJsonText(wins));
  // The player may end the game right after their win.
  The<Preferences>().Save();
}

}  // namespace api
