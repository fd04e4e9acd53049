#pragma once

#include "standins/backend/routes/Loot.h"

namespace standins::backend {

// How far the player is in one game.
struct GameProgress {
  void Fields(engine::Fields& f);

  // The first that isn't passed.
  int Level = 1;
  // The level that was started last, and whether its result is still to come.
  int Attempt = 0;
  bool IsAttemptOpen = false;
  // Whether the older town has started it, where subscribers get more. It may have, if that was before this was stored.
  bool IsEarlier = true;
  // For it, so that who has lost the answer is told the same again. Nothing until it is won.
  Json Paid;
};

// One game as a player finds it, with the level that they are at.
struct MiniGame {
  std::string Id;
  GameProgress& Progress;
  bool IsLocked = false;
  // Whether all its levels are passed, so that there is none to start.
  bool IsOver = false;
  int Cost = 0;
  Loot Reward;
  // What subscribers get on top in the older town.
  Loot Bonus;
  // What only this game has to say of the level.
  Json Config = Json::object();
  // What missions hear of a win.
  std::string Deed;
};

MiniGame FindMatch3(Call& call);
// Throws a `Refusal` when there is no such game.
MiniGame FindArcadeGame(Call& call, const std::string& id);
std::vector<std::string> ArcadeGameIds(Call& call);

// Charges for the level, also over one that was abandoned.
void BeginAttempt(Call& call, GameProgress& progress, int level, int cost);
// Answers whether this is news: who has lost the answer tells the result again, and nothing comes of it.
bool EndAttempt(Call& call, GameProgress& progress);
// Answers what was paid, as it is delivered.
Json PayWin(Call& call, const Loot& reward, const std::string& deed);

}  // namespace standins::backend
