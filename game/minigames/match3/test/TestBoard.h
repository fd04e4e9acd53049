#pragma once

#include "engine/math/Vector.h"
#include "engine/test/TestGame.h"
#include "game/minigames/match3/board/Board.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/board/LevelChannels.h"
#include "game/minigames/match3/bot/BoardSketch.h"
#include "game/minigames/match3/config/TaskType.h"
#include "game/minigames/match3/levels/LevelConfig.h"
#include "game/minigames/match3/root/EntryPoint.h"

namespace match3 {

// A real board, made of a few rows of a level's file and played by real touches.
//
//     TestBoard board({"b c b",
//                      "e b s"});
//     board.Swipe({1, 0}, {1, 1});
//     board.Settle();
//     EXPECT_THAT(board.Rows(), ElementsAre(". . .", "e c s"));
class TestBoard {
 public:
  struct Options {
    std::string Bag = "b c e s p";
    std::string Gravity = "Down";
    std::vector<ElementTypes> Goals = {{TaskType::Duckling, 1000}};
    int Moves = 1000;
    int Seed = 1;
  };

  explicit TestBoard(std::vector<std::string> rows) : TestBoard(std::move(rows), Options()) {}
  TestBoard(std::vector<std::string> rows, const Options& options);

  // Ends the level, and begins it again.
  void Close();
  void Open();

  const Ref<EntryPoint>& Root() const { return _root; }
  const LevelCtx& Parts() const { return _root->RunningLevel()->Parts(); }
  match3::Board& Board() const { return *Parts().Board; }
  LevelChannels& Channels() const { return *Parts().Channels; }

  Vec2 OnScreen(IntVec2 cell) const;
  void Tap(IntVec2 cell) { Game.Tap(OnScreen(cell)); }
  void Swipe(IntVec2 from, IntVec2 to);
  // With two taps.
  void SetOff(IntVec2 cell);

  // Lets frames of this length pass until the board rests. Answers with what is amiss then.
  std::vector<std::string> Settle(float frame = 1.0f / 60);

  // The pieces as a level's file has them, from the top.
  std::vector<std::string> Rows() const { return Spell(false); }
  // The same with the marks of what lies on the cells, such as "bS2".
  std::vector<std::string> RowsWithObstacles() const { return Spell(true); }
  // Of the sprites that are shown now, those whose keys begin so: what is left of each key, sorted.
  std::vector<std::string> Pictures(std::string_view prefix) const;
  int ChipCount() const;
  // The swaps that would make a match, found without the game's own patterns.
  std::vector<BoardSketch::Move> Moves() const;

  TestGame Game;
  // What the level has told so far: moves that were made, the kinds of the chips that went, and its ends.
  int MovesMade = 0;
  std::vector<std::string> Destroyed;
  std::vector<bool> Ends;

 private:
  std::vector<std::string> Spell(bool withObstacles) const;

  Ref<LevelConfig> _config;
  Ref<EntryPoint> _root;
};

}  // namespace match3
