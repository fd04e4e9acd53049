#pragma once

#include "standins/backend/routes/Loot.h"

namespace standins::backend {

// What a mission asks for, and how that is explained. Many missions share one.
struct Errand {
  void Fields(engine::Fields& f);

  // The events that count: those of this name whose subject begins so.
  std::string Event, Subject;
  // What one of them counts where the way is measured in metres.
  int Metres = 0;
  std::string Type = "COUNTER";
  std::string Category = "GLINTRA";
  std::string Title, Description, Hint;
  // Without these, the game decides what the button says and where it leads.
  std::string Link, ButtonText;
  bool HasButton = true;
  std::vector<std::string> Looks;
  // The picture of who asks for it.
  std::string Owner;
  // By this name the merge-two game knows what it counts, and shows it there.
  std::string PredictionType;
};

struct MissionRule {
  void Fields(engine::Fields& f);

  // Below `MissionRules::IdsPerTurn`. Players' logs refer to it, so it may not change.
  int Id = 0;
  std::string BusinessId;
  std::string Errand;
  int Target = 1;
  Loot Reward;
  // The model of an item that costs points. Beside the reward, it becomes the player's as if it were paid.
  std::string Gift;
  // Without a description, it has the errand's.
  std::string Name, Description;
  // The model that it is about; then no other counts.
  std::string Item;
  // Before this level it is shown, but locked.
  int Level = 0;
};

// Missions that follow one another: by the calendar, or each when the one before is collected.
struct MissionLine {
  void Fields(engine::Fields& f);

  std::string Section;
  std::string Pool;
  // How long a turn lasts; 0 for a line that is played through once.
  int Days = 0;
  int AtOnce = 1;
  std::vector<MissionRule> Missions;
};

struct MissionRules {
  static constexpr int IdsPerTurn = 1000;

  void Fields(engine::Fields& f);

  // How many missions a newcomer has. Each one that they finish makes room for one more.
  int AtFirst = 0;
  // For each use of a partner's service.
  Loot ServiceReward;
  std::map<std::string, Errand> Errands;
  // Those of the first lines come first.
  std::vector<MissionLine> Lines;
};

}  // namespace standins::backend
