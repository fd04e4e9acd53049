#pragma once

#include "engine/random/Random.h"
#include "game/minigames/match3/bot/BotBase.h"
#include "game/minigames/match3earlier/bot/MoveJudge.h"
#include "game/minigames/match3earlier/root/EntryPoint.h"

namespace minigames::match3earlier {

// Plays a level with its fingers, and inspects the board whenever that rests.
//
//     auto outcome = Bot({.Root = root, .Frame = [&] { game.Frame(); }}).PlayLevel();
class Bot : match3::BotBase {
 public:
  struct Ctx {
    // With a level that runs.
    Ref<EntryPoint> Root;
    // Lets one pass.
    std::function<void()> Frame;
    match3::BotTemper Temper = match3::BotTemper::Decent;
    uint32_t Seed = 1;
  };

  explicit Bot(Ctx ctx);

  // Until the moment when the level ends.
  match3::BotOutcome PlayLevel();

 private:
  using Move = MoveJudge::Move;

  void WaitForRest();
  void Inspect();
  void TakeTurn();
  std::set<match3::TaskType> OpenGoals() const;
  // Nothing when there is none.
  std::optional<Move> Choose();
  void Fidget();

  void Make(Move move);
  Vec2 OnScreen(IntVec2 cell) const { return _ctx.Root->Camera->WorldToScreen(Vec3(cell, 0)); }

  Ctx _ctx;
  const LevelParts& _level;
  LevelChannels& _channels;
  Random _whim;
  int _moveLimit, _movesMade = 0;
  // Turns in a row that came to nothing.
  int _refusals = 0;
  std::optional<bool> _isWin;
  Lifetime _listening;
};

}  // namespace minigames::match3earlier
