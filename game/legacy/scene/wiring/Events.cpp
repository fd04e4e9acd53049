/*
 * Decides what the game tells the player of its own accord, and in which order. Once the player's
 * id is known, each step here makes its events and puts them on `map.Events.Track` with a
 * priority; then the track runs, and is asked for the next one whenever the main screen becomes
 * idle. An event that has to wait brings a condition and a stream of changes after which to ask
 * again. Preferences tell which lessons are over.
 */
#include "game/legacy/scene/wiring/Events.h"

#include "engine/files/Preferences.h"
#include "game/api/player/GlintraPointsParser.h"
#include "game/legacy/analytics/AnalyticsMeta.h"
#include "game/legacy/camera/CameraEntity.h"
#include "game/legacy/events/GameEventsPrefs.h"
#include "game/legacy/events/TovnikBuildingPlacementEvent.h"
#include "game/legacy/events/TovnikDeepLinkScreenEvent.h"
#include "game/legacy/events/onboarding/OnboardEntity.h"
#include "game/legacy/events/onboarding/TovnikGlintraOnboardEvent.h"
#include "game/legacy/events/pointers/PointersScreen.h"
#include "game/legacy/events/presents/TovnikRewardGlintraPointsOnboardEvent.h"
#include "game/legacy/events/presents/TovnikRewardOnboardEvent.h"
#include "game/legacy/events/seasons/SeasonalEventsQueue.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/partners/subscription/TovnikGlintraSubscriptionEvent.h"
#include "game/legacy/scene/wiring/RegionMap.h"
#include "game/legacy/seasons/SeasonalEventsController.h"
#include "game/ui/zorvik/common/UISceneConstraint.h"
#include "game/ui/zorvik/screens/widgets/CloseButton.h"

namespace legacy::wiring {

namespace {

// Comes before the other steps, as it fills in the two functions on `map.Events` that tell how far
// the onboarding is. `MakeDistrictsLesson` gets the map by reference, so the lesson is made from
// what the map holds when its turn comes.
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
  map.Events.WasOnboardingComplete = Calls(onboarding, &OnboardEntity::WasComplete);
}

void AddSubscriptionWelcome(RegionMap& map) {
  map.Events.Track->AddEvent(map.Add<TovnikGlintraSubscriptionEvent>({.IsMainScreenIdle = map.Menus.IsMainScreenIdle,
                                                                      .WebViewClosed = map.Menus.WebViewClosed}),
                             7);
}

// For who has the bare town before them and could find a present in it.
OnboardEvent::Ctx TimeForPresents(const RegionMap& map) {
  // References only here: the lambda copies the `Ref`s themselves, so it doesn't depend on the
  // map's fields later on.
  auto& isIdle = map.Menus.IsMainScreenIdle;
  auto& hasPresents = map.Attractions.HasTovnikRewardPinata;
  return {
      .IsWanted =
          [=, isReady = map.Events.IsHardOnboardingComplete] {
            // An idle screen and a present aren't enough while the first onboarding is unfinished.
            // Each of the three has its own stream in `Changed`, so the last one to come true
            // starts the lesson.
            return isIdle->Value() && hasPresents->Value() && isReady();
          },
      .Changed = Merge({isIdle->Changes(), hasPresents->Changes(), map.Events.OnboardStepChanged}),
  };
}

void AddPointsLesson(RegionMap& map) {
  // Somebody who subscribes during the visit gets the lesson then, when the track is already
  // running; `First` keeps it from being added twice. Its 15 puts it behind all the others here.
  auto isSubscriber = map.Player.HasGlintraSubscription->Where([](bool isSubscriber) { return isSubscriber; });
  map.Keep(isSubscriber.First().Subscribe([&map] {
    map.Events.Track->AddEvent(map.Add<TovnikRewardGlintraPointsOnboardEvent>(
                                   {.Time = TimeForPresents(map), .UserLevel = map.Player.Progress->Level}),
                               15);
  }));
}

// Lessons that can wait. The one on Glintra comes in another visit than that on presents, so that its player gets to
// play. Whoever has points has found the partners without it.
void AddLaterLessons(RegionMap& map) {
  auto isOver = [](std::string_view key) { return GetEventPref(key) == EventState::Completed; };
  // Decided once, at the start. If the lesson on presents is still open, the one on Glintra isn't
  // added, even when the former is completed a minute later. With the toggle off, Glintra's turn
  // comes at once.
  if (map.IsOn("tovnik-reward-bubbles") && !isOver(EventPrefKeys::RewardOnboard)) {
    auto lesson =
        map.Keep(New<TovnikRewardOnboardEvent>(TimeForPresents(map), map.Attractions.OnTovnikRewardOnboardingClosed));
    map.Events.Track->AddEvent(lesson, 8);
  } else if (!isOver(EventPrefKeys::GlintraOnboard)) {
    auto& isIdle = map.Menus.IsMainScreenIdle;
    auto points = The<api::ApiData>().Get<api::GlintraPointsParser>();
    auto isWanted = [=, isReady = map.Events.WasOnboardingComplete] {
      // Null until the points have been loaded, which counts as not wanted. After that, 0 points
      // want the lesson and 1 doesn't.
      auto& known = points->GetLoadedData();
      return isIdle->Value() && isReady() && known && known->PointsAmount == 0;
    };
    // The points may arrive long after the screen is idle, so their changes count too. Their
    // values are dropped to fit the other streams, as the condition reads the data itself.
    auto changed = Merge({isIdle->Changes(), map.Events.OnboardStepChanged, points->DataChanged().WithoutValues()});
    OnboardEvent::Ctx time{.IsWanted = isWanted, .Changed = changed};
    map.Events.Track->AddEvent(map.Keep(New<TovnikGlintraOnboardEvent>(time, isIdle)), 9);
  }
  // Independent of the choice above, so it can be added beside either lesson.
  if (!isOver(EventPrefKeys::RewardGlintraPointsOnboard)) AddPointsLesson(map);
}

// What the backend calls a player's first house, and where it belongs.
constexpr auto UserHouseBusinessId = "user_house_10_02", UserHouseSpotName = "CENTER_16";

// Points at a place on the map. The pointer is shown and given its target before the animation
// starts, so that it doesn't start out from an older place.
void PointAtSpot(Vec3 place) {
  constexpr std::string_view Pointer = "House";
  auto pointers = TheScreen<PointersScreen>();
  pointers->Show(Pointer);
  pointers->GetPointer(Pointer).Owner().GetComponent<ui::zorvik::UISceneConstraint>()->SetTarget(place);
  pointers->PlayShowAnimation({});
}

// Leads the player to the spot for their first house. The onboarding check goes through the map at
// each call instead of copying the function, and the camera's entity must exist already, as its
// control is taken here.
void AddHousePlacement(RegionMap& map) {
  map.Events.Track->AddEvent(map.Add<TovnikBuildingPlacementEvent>({
                                 .BuildingBusinessId = UserHouseBusinessId,
                                 .SpotId = UserHouseSpotName,
                                 .OnBuildingPlaceClick = map.Menus.OnBuildingPlaceClick,
                                 .BuildingPurchased = map.Products.BuildingPurchased,
                                 .IsPlaceBuildingScreenActive = map.Events.IsPlaceBuildingScreenActive,
                                 .IsMainScreenIdle = map.Menus.IsMainScreenIdle,
                                 .IsHardOnboardingComplete = [&map] { return map.Events.IsHardOnboardingComplete(); },
                                 .ShowSpotArrow = &PointAtSpot,
                                 .HideSpotArrow = [] { TheScreen<PointersScreen>()->PlayHideAnimation({}); },
                                 .LockCloseButton = [] { TheScreen<ui::zorvik::CloseButtonUI>()->Hide(true); },
                                 .CameraControl = map.Camera.Entity->Control(),
                             }),
                             1);
}

// Opens the screen that a link asked for. It shares priority 1 with the house, ahead of seasons
// and lessons.
void AddDeepLinks(RegionMap& map) {
  map.Events.Track->AddEvent(map.Add<TovnikDeepLinkScreenEvent>({
                                 .DeepLinkShowParams = map.DeepLinkShowParams,
                                 .IsMainScreenIdle = map.Menus.IsMainScreenIdle,
                                 .SeasonalCtxColl = map.SeasonalEvents->SeasonalCtxColl(),
                                 .UserLevel = map.Player.Progress->Level,
                                 .IsDailyAvailable = map.Events.IsDailyAvailable,
                             }),
                             1);
}

// Gets the track itself and not a priority, so the queue adds its events on its own. The id is
// read just once, which will do because `StartEvents` waits for one that isn't empty.
void AddSeasonalEvents(RegionMap& map) {
  map.Add<SeasonalEventsQueue>({
      .Seasons = map.SeasonalEvents,
      .Track = map.Events.Track,
      .IsMainScreenIdle = map.Menus.IsMainScreenIdle,
      .UserId = map.UserId->Value(),
  });
}

// A new event is a function that makes it and hands it to `map.Events.Track`, and a line here. The smaller its
// priority, the sooner it comes: 1 for what a player is in the middle of, 3 for seasons and days, and more for what can
// wait.
void StartEvents(RegionMap& map) {
  // Each step has its own `Try`, and this one leads because `AddLaterLessons` copies the functions
  // it sets.
  map.Try(AddOnboarding);
  map.Try(AddHousePlacement);
  map.Try(AddDeepLinks);
  map.Try(AddSeasonalEvents);
  map.Try(AddSubscriptionWelcome);
  map.Try(AddLaterLessons);
  auto& track = map.Events.Track;
  // Only after the steps above, so that their events are all there to be compared by priority;
  // otherwise one with 9 could start before one with 1 was added.
  track->Run();
  // What has become ready behind a menu comes when that has closed.
  map.Keep(
      map.Menus.IsMainScreenIdle->Where([](bool isIdle) { return isIdle; }).Subscribe([track] { track->RunNext(); }));
}

}  // namespace

// Exactly 1 counts: with 0, no session has been stored yet, and from 2 on the player has been here
// before.
bool IsFirstSession() { return The<Preferences>().Int(AnalyticsMeta::SessionIdPrefsKey) == 1; }

void AddGameEvents(RegionMap& map) {
  auto isKnown = [](const std::string& userId) { return !userId.empty(); };
  // Takes the first id that isn't empty and then stops listening, so the events are never set up
  // twice. If the id is known already, they can start right away.
  map.Keep(map.UserId->Where(isKnown).First().Subscribe([&map] { StartEvents(map); }));
}

}  // namespace legacy::wiring
