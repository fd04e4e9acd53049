#pragma once

#include "engine/random/Random.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3/bot/BoardSketch.h"
#include "game/minigames/match3/root/EntryPoint.h"

namespace match3 {

// Plays a level with its fingers, follows the tutorial if there is one, and inspects the board whenever that rests.
//
//     auto outcome = Bot({.Root = root, .Frame = [&] { game.Frame(); }}).PlayLevel();
class Bot {
 public:
  enum class Temper {
    // Waits for the board, makes the move that does most for the goals, and uses no boosters.
    Decent,
    // The same, but it also swipes, taps and uses boosters all over the board while the chips still fall.
    Impatient,
    // Makes the move that does least.
    Hopeless
  };

  struct Ctx {
    // With a level that runs.
    Ref<EntryPoint> Root;
    // Lets one pass.
    std::function<void()> Frame;
    Bot::Temper Temper = Bot::Temper::Decent;
    uint32_t Seed = 1;
  };

  struct Outcome {
    bool IsWin = false;
    int MovesSpent = 0;
    // It gives up at the first rest that has any.
    std::vector<std::string> Faults;
  };

  explicit Bot(Ctx ctx);

  // Until the moment when the level ends, which is before any screen tells of that.
  Outcome PlayLevel();

 private:
  bool IsOver() const { return _channels.IsOver(); }
  bool Within(double seconds, const std::function<bool()>& condition);
  void WaitForRest();
  void Inspect();
  int BoostersInAll() const;
  void Check(bool isWrong, std::string what);

  void TakeTurn();
  void FollowTutorial();
  std::set<TaskType> OpenGoals() const;
  BoardSketch::Move Choose(BoardSketch& sketch, const std::vector<BoardSketch::Move>& moves);
  void Fidget();

  void Make(BoardSketch::Move move);
  void Touch(Vec2 from, Vec2 to);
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
  std::vector<std::string> _faults;
  Lifetime _listening;
};

}  // namespace match3
