/*
 * Holds the data of the current visit, which other code reads straight from the fields. A start
 * with `StartData` sets the coins and the energy times as well; the other two set just the levels
 * and the cost, and the one by folder then loads the game's first scene.
 */
#include "game/minigames/frame/levels/MiniGameInitializer.h"

#include "engine/assets/SceneLoader.h"
#include "engine/frame/Clock.h"
#include "game/minigames/frame/levels/Scores.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"

namespace minigames::frame {

void MiniGameInitializer::InitializeGame(const StartData& data) {
  StartLevel = data.StartLevel;
  LevelsToComplete = data.LevelsToComplete;
  ResourcesCount = data.ResourcesCount;
  // `CoinsSoFar()` adds these to the new count, so the coins of an earlier visit must go.
  MiniGameScoreData::SessionResources.Set(0);
  SetEnergyTimes(data.IsEnergyInfinite, data.InfiniteInSecSinceStartup, data.NextPointRestoredInSecSinceStartup);
  StartActionPoints = data.StartActionPoints;
}

void MiniGameInitializer::InitializeGame(int startLevel, int levelsToComplete, std::function<void()> onQuit) {
  StartLevel = startLevel;
  LevelsToComplete = levelsToComplete;
  StartActionPoints = 1;
  The<MiniGameTovnikMediator>().SetupMiniGameContexts(std::move(onQuit), true);
}

void MiniGameInitializer::InitializeGame(std::string_view gameFolder, int startLevel,
                                         std::optional<int> levelsToComplete) {
  // Without a number, the one from before stays.
  InitializeGame(startLevel, levelsToComplete.value_or(LevelsToComplete), {});
  The<SceneLoader>().Load(fmt::format("Minigames/{}/Scenes/InitialScene", gameFolder));
}

void MiniGameInitializer::SetEnergyTimes(bool isInfinite, double infiniteUntil, double nextPointAt) {
  if (isInfinite) InfiniteInSecSinceStartup = infiniteUntil;
  NextPointRestoredInSecSinceStartup = nextPointAt;
  // Comes last, because subscribers such as `EnergyCounter` read the moments as soon as they hear
  // of it.
  IsEnergyInfinite->Set(isInfinite);
}

bool MiniGameInitializer::IsEnergyInfiniteNow() const {
  return IsEnergyInfinite->Value() && InfiniteInSecSinceStartup > The<Clock>().RealTime();
}

int MiniGameInitializer::CoinsSoFar() const { return ResourcesCount + MiniGameScoreData::SessionResources.Get(); }

}  // namespace minigames::frame
