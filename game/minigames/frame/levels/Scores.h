#pragma once

#include "engine/files/Preferences.h"

namespace minigames::frame {

// A whole number that outlasts the game; 0 until it is set.
struct StoredNumber {
  const char* Key;

  int Get() const { return The<Preferences>().Int(Key); }
  void Set(int number) const { The<Preferences>().Set(Key, number); }
  void Add(int number) const { Set(Get() + number); }
};

// What the player has scored in the latest level, and since they came into the game. A game sets them to 0 as it
// begins.
namespace MiniGameScoreData {
inline constexpr StoredNumber Last{"MiniGameLastLevelScore"};
inline constexpr StoredNumber Session{"MiniGameSessionScore"};
// In coins.
inline constexpr StoredNumber SessionResources{"MiniGameSessionResources"};
}  // namespace MiniGameScoreData

// The level that was reported as passed last, whichever game it was of. The older list of games shows it on its card
// for match-three.
inline constexpr StoredNumber Match3Level{"Match3LevelNumber"};

// For a level that was won.
inline void AddScore(int score) {
  MiniGameScoreData::Last.Set(score);
  MiniGameScoreData::Session.Add(score);
}

inline void ResetScores() {
  for (auto& score : {MiniGameScoreData::Last, MiniGameScoreData::Session, MiniGameScoreData::SessionResources}) {
    score.Set(0);
  }
}

}  // namespace minigames::frame
