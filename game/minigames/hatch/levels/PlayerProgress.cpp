/*
 * Keeps level numbers and score as JSON under one key of the preferences. BeginLevel and AddWin
 * save at once, so Load finds the last change.
 */
#include "game/minigames/hatch/levels/PlayerProgress.h"

#include "engine/base/Log.h"
#include "engine/data/Records.h"
#include "engine/files/Preferences.h"
#include "game/minigames/frame/levels/Scores.h"

namespace minigames::hatch {

void LevelData::Fields(engine::Fields& f) {
  f("Number", Number);
  f("FakeNumber", FakeNumber);
  f("PreviousNumber", PreviousNumber);
}

void PlayerProgress::Fields(engine::Fields& f) {
  f("LevelData", LevelData);
  f("ScoreData", ScoreData);
}

PlayerProgress PlayerProgress::Load() {
  auto text = The<Preferences>().Text(Key);
  if (text.empty()) return {};
  try {
    return FromJsonText<PlayerProgress>(text);
  } catch (const BadData& error) {
    Log::Warning("The progress of the hatch game is lost: {}", error.what());
    return {};
  }
}

void PlayerProgress::Save() const { The<Preferences>().Set(Key, ToJsonText(*this)); }

void PlayerProgress::BeginLevel(int number, int passedLevels) {
  // Must come before both numbers are overwritten. Trying again with the same count of passed
  // levels keeps the previous level.
  if (passedLevels != LevelData.FakeNumber) LevelData.PreviousNumber = LevelData.Number;
  LevelData.Number = number;
  LevelData.FakeNumber = passedLevels;
  Save();
}

void PlayerProgress::AddWin(int goals) {
  constexpr int MaxScore = 60;
  // Whole numbers: 7 goals get 8 points each, so 56 in all. There must be at least one goal, and
  // more than 60 would give 0.
  ScoreData.PerLevel = MaxScore / goals * goals;
  ScoreData.All += ScoreData.PerLevel;
  frame::AddScore(ScoreData.PerLevel);
  Save();
}

}  // namespace minigames::hatch
