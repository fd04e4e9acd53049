#pragma once

#include "engine/data/Fields.h"
#include "game/minigames/runner/levels/TypeTurn.h"

namespace minigames::runner {

// Ten units of the road, and what is on them.
struct LevelPiece {
  static constexpr int Length = 10;
  static constexpr int Lanes = 5;
  static constexpr float LaneWidth = 0.35f;
  static constexpr int Meals = 3;
  static constexpr char Meal = 'o', Nothing = '.';

  // One for each unit, the nearest first; in each a sign for each lane, from left to right.
  std::vector<std::string> Rows;
  TypeTurn Turn = TypeTurn::Center;

  // How far a lane lies to the right of the road's middle.
  static float OffsetOf(size_t lane) { return LaneWidth * (float(lane) - (Lanes - 1) / 2.0f); }
};

// All levels. Pieces are drawn as the player sees them, and a level is a list of their names:
//
//     "Pieces": {"saw": ["..S..", "o....", ...]},
//     "Levels": ["left middle ~left saw>"]
//
// `~` mirrors a piece, `<` and `>` bend it, `^` leads up a hill and `_` down again. Traps have capital letters;
// `LevelRoad` knows what else the signs mean.
class LevelsProvider final : public Object {
 public:
  static constexpr size_t PiecesInLevel = 15;

  std::map<std::string, std::vector<std::string>> Pieces;
  std::vector<std::string> Levels;

  void Fields(engine::Fields& f);

  // Levels count from 1. Throws `BadData` when one can't be played: a piece has other than three meals, there is a trap
  // before the player has got used to the road, or the road meets itself or doesn't end as high as it began.
  std::vector<LevelPiece> Read(int level) const;

 private:
  LevelPiece ReadPiece(std::string_view word) const;
};

}  // namespace minigames::runner
