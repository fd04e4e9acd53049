/*
 * Holds the saved state of match-three, in parts that each list their own fields, and the few
 * changes made to it. `PlayerProgress` passes the parts on under their keys.
 */
#include "game/minigames/match3/data/PlayerProgress.h"

namespace match3 {

void SessionData::Fields(engine::Fields& f) { f("IsStartSession", IsStartSession); }

void LevelData::Fields(engine::Fields& f) {
  f("Number", Number);
  f("FakeNumber", FakeNumber);
}

// The shown number goes up by one whatever comes in: 7 sent while 3 is shown gives 7 and 4.
void LevelData::IncreaseLevel(int number) {
  Number = number;
  FakeNumber++;
}

// `Updated` is left out, being a signal and not state.
void BoosterData::Fields(engine::Fields& f) {
  f("BoosterType", BoosterType);
  f("Number", Number);
  f("CanActivateOnboarding", CanActivateOnboarding);
  f("OnboardingHasBeenActivated", OnboardingHasBeenActivated);
}

void BoosterData::AddNumber(int number) {
  Number += number;
  // Sent after the change, so listeners read the new number.
  Updated->Execute();
}

void BoosterData::SubtractNumber(int number) {
  // Goes through `AddNumber` to signal as well; at zero nothing is sent.
  if (Number != 0) AddNumber(-number);
}

void ListBoosterData::Fields(engine::Fields& f) { f("List", List); }
void OnboardingData::Fields(engine::Fields& f) { f("CanPlay", CanPlay); }
void SessionScore::Fields(engine::Fields& f) { f("Score", Score); }
void MusicSettingData::Fields(engine::Fields& f) { f("StartTime", StartTime); }

void PlayerProgress::Fields(engine::Fields& f) {
  f("SessionData", SessionData);
  f("LevelData", LevelData);
  f("ListBoosterData", ListBoosterData);
  f("OnboardingData", OnboardingData);
  f("SessionScore", SessionScore);
  f("MusicSettingData", MusicSettingData);
}

// Boosters and onboarding carry over from level to level.
void PlayerProgress::StartLevel(int number) {
  MusicSettingData.StartTime = 0;
  SessionData.IsStartSession = true;
  SessionScore.Score = 0;
  LevelData.IncreaseLevel(number);
}

}  // namespace match3
