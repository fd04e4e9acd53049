#include "game/legacy/scene/wiring/UserInterface.h"

#include "engine/assets/Assets.h"
#include "engine/frame/Calendar.h"
#include "engine/host/Application.h"
#include "engine/streams/SerialDisposable.h"
#include "engine/streams/Timers.h"
#include "game/legacy/games/GamesScreenUI.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/FeatureButtonView.h"
#include "game/legacy/menus/MainMenuUI.h"
#include "game/legacy/menus/UserButtonView.h"
#include "game/legacy/scene/wiring/Partners.h"
#include "game/legacy/scene/wiring/Quests.h"
#include "game/legacy/scene/wiring/RegionMap.h"
#include "game/legacy/seasons/SeasonalEventsController.h"
#include "game/legacy/seasons/screens/SeasonsOnMenu.h"
#include "game/minigames/match3earlier/levels/BoardSettingsStaticData.h"

namespace legacy::wiring {

namespace {

using enum MSElementType;

// The button of a feature that a toggle alone decides about.
void AddFeatureButton(RegionMap& map, MSElementType type, const std::string& toggle) {
  auto isOn = map.GetFeatureEnabled(toggle);
  TheScreen<MainMenuUI>()->GetElement<FeatureButtonView>(type)->Init(
      {.IsAvailable = [isOn] { return isOn->Value(); }, .AvailabilityChanged = isOn->Changes()});
}

void AddMainMenu(RegionMap& map) {
  TheScreen<MainMenuUI>()->GetElement<UserButtonView>(User)->Init(map.Player.Progress);
  AddFeatureButton(map, Pigeon, "toggle-pigeon");
  AddFeatureButton(map, Squirrel, "toggle-squirel");

  auto achievements = map.GetFeatureEnabled("toggle-daily-achievements");
  auto subscription = map.Player.HasGlintraSubscription;
  TheScreen<MainMenuUI>()
      ->GetElement<FeatureButtonView>(DailyAchievements)
      ->Init({
          .IsAvailable = [=] { return achievements->Value() && subscription->Value(); },
          .AvailabilityChanged = Merge({achievements->Changes(), subscription->Changes()}),
      });
}

void AddGames(RegionMap& map) {
  auto levels = The<Assets>().Load<minigames::match3earlier::LevelsBoardStaticData>("config/match3-earlier/Levels");
  TheScreen<GamesScreenUI>()->Init(map.Add<GamesScreenLogic>({
      .IsMergeGameEnabled = map.GetFeatureEnabled("toggle-merge-game"),
      .StartMergeGame = map.StartMergeGame,
      .StartMiniGame = map.StartMiniGame,
      .LevelsCount = int(levels->Levels.size()),
      .IsLoadingFromMiniGame = map.IsLoadingFromMiniGame,
      .IsLoadedFromOtherMiniGame = map.IsLoadedFromOtherMiniGame,
  }));
}

bool HasNextTargetOpened(const SeasonalEventCtx& season) {
  auto target = season.EventState ? NextTarget(*season.EventState) : nullptr;
  return target && target->Status() == minigames::frame::EventTargetStatus::Unavailable &&
         target->OpeningDateTime() <= The<Calendar>().UtcNow();
}

void AddSeasons(RegionMap& map) {
  map.Add<SeasonsOnMenu>(
      {.Seasons = map.SeasonalEvents, .UserId = map.UserId, .WebViewClosed = map.Menus.WebViewClosed});

  // Some seasons count how often a service is used, be it on a page of the web or while the game is put away, and what
  // was counted may reach a target that opens only now. Back in the town, the player hears of what that has brought.
  constexpr double Minute = 60;
  auto hasReturned = The<Application>().PauseChanged().Where([](bool isPaused) { return !isPaused; });
  auto hasOpened = Interval(Minute, TimeKind::Real).Where([seasons = map.SeasonalEvents->SeasonalCtxColl()] {
    return std::ranges::any_of(*seasons, &HasNextTargetOpened);
  });
  auto isBack = map.Menus.IsMainScreenIdle->Where([](bool isIdle) { return isIdle; }).First();
  auto update = map.Keep(New<SerialDisposable>());
  map.Keep(Merge({*map.Menus.WebViewClosed, hasReturned, hasOpened}).Subscribe([&map, isBack, update] {
    update->Set(isBack.Subscribe([&map] { map.SeasonalEvents->Monitor()->Update(); }));
  }));
}

}  // namespace

// The first lies behind all others. A new menu adds its step here, in a file of its own if it has more than a few lines
// to say.
void AddUserInterface(RegionMap& map) {
  map.Try(AddMainMenu);
  map.Try(AddGames);
  map.Try(AddPartners);
  map.Try(AddAccount);
  map.Try(AddDistrictCards);
  map.Try(AddDailyQuests);
  map.Try(AddSeasons);
}

}  // namespace legacy::wiring
