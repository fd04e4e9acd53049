#pragma once

#include "engine/assets/DataFile.h"
#include "engine/data/Fields.h"
#include "game/minigames/match3earlier/levels/BoardSettingsStaticData.h"

namespace minigames::match3earlier {

// A level as people write it, with a board that one can see; docs/match3-earlier.md explains the tokens. A plain level
// is spelled as those of the other match-three game are.
struct LevelFile {
  // A half-done level is read, too. Throws `BadData`, which names the file and the cell, for what can't be understood.
  static Ref<BoardSettingsStaticData> Read(const DataFile& file);
  // The file that `Read` makes this level of. Throws `BadData` for more portals than there are letters.
  static LevelFile Of(const BoardSettingsStaticData& level);
  // What is in a cell, such as "bS2!".
  static std::string TokenAt(const BoardSettingsStaticData& level, IntVec2 coord);

  Ref<BoardSettingsStaticData> ToLevel() const;

  void Fields(engine::Fields& f);

  int Moves = 0;
  std::vector<match3::ElementTypes> Goals;
  // The pieces that come in, each with its chance unless that is 1: "b c e0.5".
  std::string Bag;
  std::string Gravity = "Down";
  // From the top.
  std::vector<std::string> Rows;

  // What plain levels don't say. All names are those of `BoardSettingsStaticData`.
  std::optional<std::vector<match3earlier::OnboardingData>> OnboardingData;
  std::optional<int> OnboardingStartNumber;
  std::optional<bool> ForceDisableOnboarding, IsFirstLevelList;
  std::optional<bool> CanEnableCloseButton;
  std::optional<int> AmountOfEnergyPerLevel;
  std::optional<bool> IsHardLevel;
};

}  // namespace minigames::match3earlier
