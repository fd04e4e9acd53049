#pragma once

#include "engine/data/Fields.h"
#include "engine/streams/Command.h"
#include "game/minigames/match3/data/BoosterType.h"

namespace match3 {

struct SessionData {
  // A level has been started from the town.
  bool IsStartSession = false;

  void Fields(engine::Fields& f);
};

struct LevelData {
  // As the town has sent it, and as it is shown to the player.
  int Number = 0, FakeNumber = 1;

  void Fields(engine::Fields& f);

  void IncreaseLevel(int number);
  void SetFakeNumber(int number) { FakeNumber = number; }
};

struct BoosterData {
  match3::BoosterType BoosterType = match3::BoosterType::Swap;
  int Number = 0;
  bool CanActivateOnboarding = true, OnboardingHasBeenActivated = false;
  // After each change of the number.
  Ref<Command<>> Updated = New<Command<>>();

  void Fields(engine::Fields& f);

  void AddNumber(int number);
  // Nothing is taken from none.
  void SubtractNumber(int number);
};

// One entry for each kind, in their order.
struct ListBoosterData {
  std::vector<BoosterData> List = {{BoosterType::Swap}, {BoosterType::RowColumn}, {BoosterType::Cell}};

  void Fields(engine::Fields& f);

  BoosterData& operator[](size_t index) { return List.at(index); }
};

struct OnboardingData {
  bool CanPlay = true;

  void Fields(engine::Fields& f);
};

struct SessionScore {
  int Score = 0;

  void Fields(engine::Fields& f);
};

struct MusicSettingData {
  float StartTime = 0;

  void Fields(engine::Fields& f);
};

// What the device remembers of match-three.
struct PlayerProgress {
  match3::SessionData SessionData;
  match3::LevelData LevelData;
  match3::ListBoosterData ListBoosterData;
  match3::OnboardingData OnboardingData;
  match3::SessionScore SessionScore;
  match3::MusicSettingData MusicSettingData;

  void Fields(engine::Fields& f);

  void StartLevel(int number);
};

}  // namespace match3
