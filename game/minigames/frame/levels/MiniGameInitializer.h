#pragma once

#include "engine/streams/Property.h"

namespace minigames::frame {

// What the arcade game that runs was started with, and how the player's energy goes on. The moments are in seconds of
// the clock's real time.
class MiniGameInitializer final : public Module {
 public:
  struct StartData {
    int StartLevel = 0;
    int LevelsToComplete = 0;
    int ResourcesCount = 0;
    bool IsEnergyInfinite = false;
    double InfiniteInSecSinceStartup = 0;
    double NextPointRestoredInSecSinceStartup = 0;
    int StartActionPoints = 1;
  };

  void InitializeGame(const StartData& data);
  // Instead of by the town: by itself, with a way out, or by its folder, which loads it at once.
  void InitializeGame(int startLevel, int levelsToComplete, std::function<void()> onQuit);
  void InitializeGame(std::string_view gameFolder, int startLevel, std::optional<int> levelsToComplete = {});

  void SetEnergyTimes(bool isInfinite, double infiniteUntil, double nextPointAt);
  // Whether levels cost nothing at this moment. `IsEnergyInfinite` alone may be out of date.
  bool IsEnergyInfiniteNow() const;
  // What the player owns, as cards show it: with all that the levels of this visit have paid.
  int CoinsSoFar() const;

  // Counted from 0.
  int StartLevel = 0;
  // What a level costs.
  int StartActionPoints = 0;
  // After so many the player has done what they came for.
  int LevelsToComplete = 0;
  // The player's coins without those that this visit has brought.
  int ResourcesCount = 0;
  const Ref<Property<bool>> IsEnergyInfinite = New<Property<bool>>(false);
  double InfiniteInSecSinceStartup = 0;
  // 0 when none is on its way.
  double NextPointRestoredInSecSinceStartup = 0;
};

}  // namespace minigames::frame
