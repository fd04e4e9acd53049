#include "journeys/storm/PatientHands.h"

#include "engine/net/Network.h"

namespace journeys {

namespace {

// The game gives requests up after half a minute.
constexpr int LooksForAnAnswer = 80;
constexpr TimeSpan BetweenLooksForIt = 500ms;
constexpr TimeSpan LongestWaitForNews = 40s, PauseForNews = 5s;

// The log of missions is asked for with a body.
bool IsReading(const std::string& request) {
  return request.starts_with("GET ") || request.starts_with("HEAD ") || request == "POST /v3/mission";
}

}  // namespace

Json PatientHands::State() {
  for (int looks = 0; looks < LooksForAnAnswer; ++looks) {
    bool isHeard = The<Network>().IsReachable();
    if (isHeard && std::ranges::all_of(Player().Servers().Weather().UnderWay(), IsReading)) break;
    Idle(BetweenLooksForIt);
  }
  return ScreenHands::State();
}

void PatientHands::ClaimMissions() {
  for (TimeSpan waited{}; waited < LongestWaitForNews; waited += PauseForNews) {
    Idle(PauseForNews);
    GoHome();
  }
}

bool PatientHands::FindHome(Seconds patience) {
  DateTime end = Now() + std::chrono::duration_cast<TimeSpan>(patience);
  while (Now() < end) {
    try {
      GoHome();
      return true;
    } catch (const Stuck& stuck) {
      Log::Info("Errands: still seek the way home. {}", stuck.what());
    }
  }
  return false;
}

}  // namespace journeys
