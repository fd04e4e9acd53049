#include "game/legacy/scene/wiring/Events.h"

#include "engine/files/Preferences.h"
#include "game/legacy/analytics/AnalyticsMeta.h"
#include "game/legacy/events/onboarding/OnboardEntity.h"
#include "game/legacy/scene/wiring/RegionMap.h"

namespace legacy::wiring {

namespace {

void AddOnboarding(RegionMap& map) {
  auto onboarding = map.Add<OnboardEntity>({
      .IsFirstSession = IsFirstSession(),
      .TrackEvent = Calls(map.Events.Track, &GameEventsTrack::AddEvent),
      .IsMainScreenIdle = map.Menus.IsMainScreenIdle,
      .UserProgress = map.Player.Progress,
      .TerminalsTapAllowed = map.Districts.TerminalsTapAllowed,
      .StepChanged = map.Events.OnboardStepChanged,
      .CreateDistrictsEvent = std::bind_front(&MakeDistrictsLesson, std::ref(map)),
  });
  map.Events.IsHardOnboardingComplete = Calls(onboarding, &OnboardEntity::IsFirstSessionOnboardComplete);
}

// A new event is a function that makes it and hands it to `map.Events.Track`, and a line here. The smaller its
// priority, the sooner it comes: 1 for what a player is in the middle of, 3 for seasons and days, and more for what can
// wait.
void StartEvents(RegionMap& map) {
  map.Try(AddOnboarding);
  auto& track = map.Events.Track;
  track->Run();
  // What has become ready behind a menu comes when that has closed.
  map.Keep(
      map.Menus.IsMainScreenIdle->Where([](bool isIdle) { return isIdle; }).Subscribe([track] { track->RunNext(); }));
}

}  // namespace

bool IsFirstSession() { return The<Preferences>().Int(AnalyticsMeta::SessionIdPrefsKey) == 1; }

void AddGameEvents(RegionMap& map) {
  auto isKnown = [](const std::string& userId) { return !userId.empty(); };
  map.Keep(map.UserId->Where(isKnown).First().Subscribe([&map] { StartEvents(map); }));
}

}  // namespace legacy::wiring
