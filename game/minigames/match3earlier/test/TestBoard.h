#pragma once

#include "engine/test/TestGame.h"
#include "game/minigames/match3earlier/GlobalCtx.h"
#include "game/minigames/match3earlier/levels/LevelFile.h"
#include "game/minigames/match3earlier/root/EntryPoint.h"

namespace minigames::match3earlier {

// A real board, made of a few rows of a level's file.
//
//     TestBoard board({"b c b",
//                      "e b s"});
//     board.Clear({{1, 0}});
//     board.Settle();
//     EXPECT_THAT(board.Rows(), ElementsAre("b . b", "e c s"));
class TestBoard {
 public:
  struct Options {
    // Without any, no new pieces come in.
    std::string Bag;
    std::vector<match3::ElementTypes> Goals = {{match3::TaskType::Duckling, 1000}};
    int Moves = 1000;
    int Seed = 1;
    // What the town has to say before the level begins.
    std::function<void(GlobalCtx&)> Town;
  };

  explicit TestBoard(std::vector<std::string> rows) : TestBoard(std::move(rows), Options()) {}
  TestBoard(std::vector<std::string> rows, const Options& options);

  const LevelParts& Parts() const { return _root->RunningLevel()->Parts(); }
  const Ref<EntryPoint>& Root() const { return _root; }
  match3earlier::Board& Board() const { return *Parts().Board; }
  const Ref<GamePiece>& At(int x, int y) const { return Board().GetPiece({x, y}); }

  // Hits these cells, as a rocket does unless told otherwise.
  void Clear(const MatchFinder::Cells& cells, TypeDestroyPiece cause = TypeDestroyPiece::BonusRocket);
  // Exchanges two pieces at once, which is no move of the player.
  void Exchange(IntVec2 a, IntVec2 b);

  // What a finger does, with the real board under it.
  Vec2 OnScreen(IntVec2 cell) const { return _root->Camera->WorldToScreen(Vec3(cell, 0)); }
  void Tap(IntVec2 cell) { Game.Tap(OnScreen(cell)); }
  void Swipe(IntVec2 from, IntVec2 to);

  // Lets frames of this length pass until the board rests. False when it never does.
  bool Settle(float frame = 1.0f / 60);

  // The pieces as a level's file has them, from the top; and the same with their blockers, such as "bS2".
  std::vector<std::string> Rows() const { return Spell(false); }
  std::vector<std::string> RowsWithBlockers() const { return Spell(true); }

  TestGame Game;
  // The types of the pieces that went, in that order.
  std::vector<PieceType> Destroyed;

 private:
  std::vector<std::string> Spell(bool withBlockers) const;

  Ref<EntryPoint> _root;
};

}  // namespace minigames::match3earlier
