/*
 * Tests the brushes, resizing and random filling on small boards written as text. `LevelOf` turns
 * rows into a level, a tool changes it, and `RowsOf` writes it back for comparison, so one
 * comparison covers pieces, blockers, holes, spawn points and portals together. The filling is
 * random, so its test checks rules that must hold for any outcome instead of fixed rows.
 */
#include "game/minigames/match3earlier/editor/EditorBrush.h"

#include <gmock/gmock.h>

#include "engine/test/TestGame.h"
#include "game/minigames/match3earlier/editor/FillRandom.h"
#include "game/minigames/match3earlier/levels/LevelFile.h"
#include "game/minigames/match3earlier/matching/MatchFinder.h"

namespace minigames::match3earlier {

namespace {

using match3::LockCode;
using testing::IsEmpty;
using namespace EditorBrush;
using Drawing = std::vector<std::string>;

// The same bag goes into every level, so the cases differ in their rows alone.
Ref<BoardSettingsStaticData> LevelOf(Drawing rows) {
  return LevelFile{.Bag = "b c e s", .Rows = std::move(rows)}.ToLevel();
}

// Without the blanks that line up the columns.
Drawing RowsOf(const BoardSettingsStaticData& level) {
  Drawing rows;
  // The top row has the highest y, so going down from there gives the order in which the drawings
  // are written.
  for (int y = level.Height() - 1; y >= 0; --y) {
    auto& row = rows.emplace_back();
    for (int x = 0; x < level.Width(); ++x) row += (x > 0 ? " " : "") + LevelFile::TokenAt(level, {x, y});
  }
  return rows;
}

TEST(LevelEditorBrush, EachToolKeepsToItsRules) {
  struct Case {
    Drawing Before;
    std::function<std::string_view(BoardSettingsStaticData&)> Draw;
    Drawing After;
    bool IsRefused = false;
  };
  // In the drawings `.` is an empty cell, `_` a hole, `!` a spawn point, `[a` a way in and `]a` a
  // way out, with `<` for one that leads left. Letters belong to portals by their order in the
  // list: once the first is removed, the one that was b is written as a.
  const Case cases[] = {
      {{"b ."}, [](auto& level) { return DrawPiece(level, {1, 0}, PieceType::Bomb_9); }, {"b *"}},
      {{"b _"}, [](auto& level) { return DrawPiece(level, {1, 0}, PieceType::Bomb_9); }, {"b _"}, true},
      {{"b ."}, [](auto& level) { return DrawPiece(level, {0, 0}, PieceType::None); }, {". ."}},
      {{"bS1"}, [](auto& level) { return DrawPiece(level, {0, 0}, PieceType::None); }, {"bS1"}, true},
      // What holds a piece needs one, and what lies under it doesn't.
      {{"."}, [](auto& level) { return DrawLockedCell(level, {0, 0}, LockCode::Stone3); }, {"."}, true},
      {{"."}, [](auto& level) { return DrawLockedCell(level, {0, 0}, LockCode::Carpet); }, {".K"}},
      {{"bS1"}, [](auto& level) { return DrawLockedCell(level, {0, 0}, LockCode::None); }, {"b"}},
      {{"b", "bS2!]a", "b[a"}, [](auto& level) { return RemoveTile(level, {0, 1}); }, {"b", "_]a", "b[a"}},
      {{"_ b"}, [](auto& level) { return AddTile(level, {0, 0}); }, {". b"}},
      {{"b!"}, [](auto& level) { return AddSpawnPoint(level, {0, 0}); }, {"b!"}},
      {{"b! b!"}, [](auto& level) { return RemoveSpawnPoint(level, {0, 0}); }, {"b b!"}},
      // Ways out go to the first way in that waits.
      {{"b b"}, [](auto& level) { return AddPortalOut(level, {1, 0}, Directions::Down); }, {"b b"}, true},
      {{"b[a b[b b"}, [](auto& level) { return AddPortalOut(level, {2, 0}, Directions::Left); }, {"b[a b[b b]a<"}},
      {{"b[a b]a b]b b[b"}, [](auto& level) { return RemovePortals(level, {0, 0}); }, {"b b b]a b[a"}},
      {{"b[a b]a<"}, [](auto& level) { return RemovePortals(level, {1, 0}); }, {"b[a b"}},
      {{"b[a[b b]a b]b"}, [](auto& level) { return RemovePortals(level, {1, 0}); }, {"b[a b b]a"}},
  };
  for (auto& [before, draw, after, isRefused] : cases) {
    // Each case gets a level of its own, since the tools change it in place.
    auto level = LevelOf(before);
    // Only whether there is an answer is compared, not its wording. The drawing printed here tells
    // which case failed.
    EXPECT_EQ(!draw(*level).empty(), isRefused) << testing::PrintToString(before);
    // Refused cases are compared too, with `After` equal to `Before`, so a tool that refuses but
    // still changes something fails.
    EXPECT_EQ(RowsOf(*level), after);
  }
}

TEST(LevelEditorBrush, ABoardOfAnotherSizeKeepsItsDrawingTogether) {
  const Drawing before{"b!  _   c[a", "s   eS1 c", "b]a s   _"};
  // At 4 by 4 a column comes in at the right and a row below. At 3 by 2 the bottom row goes with
  // the way out, and the way in stays open. At 2 by 3 the right column goes with the way in, so
  // the way out at the lower left disappears as well.
  const std::pair<IntVec2, Drawing> cases[] = {
      {{4, 4}, {"b! _ c[a .", "s eS1 c .", "b]a s _ .", ". . . ."}},
      {{3, 2}, {"b! _ c[a", "s eS1 c"}},
      {{2, 3}, {"b! _", "s eS1", "b s"}},
  };
  for (auto& [size, after] : cases) {
    auto level = LevelOf(before);
    Resize(*level, size);
    EXPECT_EQ(RowsOf(*level), after);
  }
}

TEST(LevelEditorBrush, FillingAtRandomLeavesNoMatchAndSparesWhatItShould) {
  TestGame game;
  // A board of one piece is full of matches, so leaving it as it is can't pass.
  auto level = LevelOf(Drawing(7, "b b b b b b b"));
  level->ListPieceTypes.At({3, 3}) = PieceType::Bomb_9;
  level->ListPieceTypes.At({0, 0}) = PieceType::Duckling_6;
  RemoveTile(*level, {6, 6});
  // Only the corner is passed as locked. The bomb has to survive by itself, because filling takes
  // just empty cells and ordinary pieces.
  FillRandom(*level, {{0, 0}});

  // Made after the filling, so that it looks at the pieces that came out of it.
  MatchFinder finder(*level);
  for (IntVec2 cell : level->ListPieceTypes.GetCoords()) {
    EXPECT_THAT(finder.FindMatchesAt(cell), IsEmpty());
    // Comparing the two conditions checks both ways: the hole must stay without a piece, and no
    // other cell may lack one.
    EXPECT_EQ(level->ListPieceTypes.At(cell) == PieceType::None, cell == IntVec2(6, 6));
  }
  EXPECT_EQ(level->ListPieceTypes.At({3, 3}), PieceType::Bomb_9);
  EXPECT_EQ(level->ListPieceTypes.At({0, 0}), PieceType::Duckling_6);
}

}  // namespace
}  // namespace minigames::match3earlier
