/*
 * Runs the puzzle for as long as its season is in the list. The list is first reduced to the id of
 * one puzzle season, and that id then decides which event lives. A new id replaces the event, so
 * two of them never run side by side from here.
 */
#include "game/legacy/scene/wiring/Puzzle.h"

#include "engine/streams/SerialDisposable.h"
#include "game/legacy/maps/ContentMap.h"
#include "game/legacy/puzzle/PuzzleEventEntity.h"
#include "game/legacy/puzzle/UserStoriesEntity.h"
#include "game/legacy/scene/wiring/RegionMap.h"
#include "game/legacy/seasons/SeasonalEventsController.h"
#include "game/minigames/frame/levels/MinigameNames.h"

namespace legacy::wiring {

namespace {

// The name may stand anywhere in the landing id, so text before or after it does no harm.
bool IsPuzzle(const SeasonalEventCtx& season) {
  return season.LandingId.find(minigames::frame::MinigameNames::ForSeasonalEvents::GlintraBirthday) !=
         std::string::npos;
}

Ref<PuzzleEventEntity> MakeEvent(const RegionMap& map, const SeasonalEventCtx& season) {
  return New<PuzzleEventEntity>({
      .Season = season,
      .IsOnMainScreen = map.Menus.IsMainScreenIdle,
      .Search = {.Targets = map.Bubbles.Targets,
                 .BubbleTapPerform = map.Bubbles.BubbleTapPerform,
                 .ShowBubble = map.Bubbles.ShowBubble,
                 .HideBubble = map.Bubbles.HideBubble,
                 .BubblesConfig = map.ContentMap->BubblesConfig},
  });
}

}  // namespace

void AddPuzzle(RegionMap& map) {
  map.Add<UserStoriesEntity>({.UserId = map.UserId});

  // One season after the other, and nothing between them.
  auto seasons = map.SeasonalEvents->SeasonalCtxColl();
  auto seasonId = map.Keep(New<Property<std::string>>());
  // Setting a SerialDisposable disposes of what it held before, which ends the old event.
  auto event = map.Keep(New<SerialDisposable>());
  auto follow = [=] {
    auto season = std::ranges::find_if(*seasons, IsPuzzle);
    seasonId->Set(season == seasons->end() ? "" : season->SeasonalBusinessId);
  };
  // CountChanged tells only of later changes, so the seasons already in the list are looked at
  // here.
  follow();
  map.Keep(seasons->CountChanged().Subscribe(follow));
  map.Keep(seasonId->Subscribe([&map, seasons, event](const std::string& id) {
    // The season is searched anew by its id, since the property carries nothing else. If none
    // matches, nullptr goes in and the last event ends.
    auto season = std::ranges::find(*seasons, id, &SeasonalEventCtx::SeasonalBusinessId);
    event->Set(season == seasons->end() ? nullptr : MakeEvent(map, *season));
  }));
}

}  // namespace legacy::wiring
