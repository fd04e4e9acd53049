/*
 * Makes the hands wait for late messages before they read the state, and keep trying where a
 * single try may fail.
 */
#include "journeys/storm/PatientHands.h"

#include "journeys/storm/Attempt.h"

namespace journeys {

namespace {

constexpr TimeSpan LongestWaitForNews = 40s, PauseForNews = 5s;

}  // namespace

Json PatientHands::State() {
  WaitUntilTold(Player());
  return ScreenHands::State();
}

void PatientHands::ClaimMissions() {
  // Comes to eight rounds of idling and going home, as finished missions may turn up late.
  for (TimeSpan waited{}; waited < LongestWaitForNews; waited += PauseForNews) {
    Idle(PauseForNews);
    GoHome();
  }
}

void PatientHands::Idle(TimeSpan time) {
  if (_luck.Int(0, 30) == 0) Player().LeaveFor(1s);
  ScreenHands::Idle(time);
}

bool PatientHands::FindHome(Seconds patience) {
  DateTime end = Now() + std::chrono::duration_cast<TimeSpan>(patience);
  // The time is checked between tries, so the last one may run past the end.
  while (Now() < end) {
    try {
      GoHome();
      return true;
    } catch (const Stuck& stuck) {
      Log::Info("Bookkeeper: still seeks the way home. {}", stuck.what());
    }
  }
  return false;
}

}  // namespace journeys
