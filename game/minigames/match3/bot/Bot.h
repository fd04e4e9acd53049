#pragma once

#include "engine/random/Random.h"
#include "game/minigames/match3/bot/BoardSketch.h"
#include "game/minigames/match3/bot/BotBase.h"
#include "game/minigames/match3/root/EntryPoint.h"

namespace match3 {

// Plays a level with its fingers, follows the tutorial if there is one, and inspects the board whenever that rests.
//
//     auto outcome = Bot({.Root = root, .Frame = [&] { game.Frame(); }}).PlayLevel();
class Bot : BotBase {
 public:
  // The impatient one also uses boosters.
  using Temper = BotTemper;
  using Outcome = BotOutcome;

  struct Ctx {
    // With a level that runs.
    Ref<EntryPoint> Root;
    // Lets one pass.
    std::function<void()> Frame;
    Bot::Temper Temper = Bot::Temper::Decent;
    uint32_t Seed = 1;
  };

  explicit Bot(Ctx ctx);

  // Until the moment when the level ends, which is before any screen tells of that.
  Outcome PlayLevel();

 private:
  bool IsOver() const { return _channels.IsOver(); }
  void WaitForRest();
  void Inspect();
  int BoostersInAll() const;

  void TakeTurn();
  bool AwaitsTutorial() const;
  void FollowTutorial();
  std::set<TaskType> OpenGoals() const;
  BoardSketch::Move Choose(BoardSketch& sketch, const std::vector<BoardSketch::Move>& moves);
  void Fidget();

  void Make(BoardSketch::Move move);
  void Tap(IntVec2 cell) { Touch(OnScreen(cell), OnScreen(cell)); }
  void Tap(const Component& button);
  // A chip that is picked, or a booster.
  void EmptyHand();
  Vec2 OnScreen(IntVec2 cell) const;

  Ctx _ctx;
  LevelCtx _level;
  LevelChannels& _channels;
  Random _whim;
  int _moveLimit, _movesSeen;
  int _boostersInAll = BoostersInAll();
  // Turns in a row that came to nothing.
  int _refusals = 0;
  int _tutorialTurns = 0;
  Lifetime _listening;
};

}  // namespace match3
