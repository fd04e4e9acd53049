/*
 * Starts a real level from spelled rows, lets a test act on it by the board or by touch, and
 * spells the board back in the same tokens.
 */
#include "game/minigames/match3earlier/test/TestBoard.h"

#include "engine/assets/Assets.h"
#include "engine/scene/Instantiate.h"
#include "game/minigames/match3/debug/RandomSeedOverrideOptions.h"

namespace minigames::match3earlier {

TestBoard::TestBoard(std::vector<std::string> rows, const Options& options) {
  // The seed and the town's say have to be set before the entry point is made and its first frame
  // runs, or the level would begin without them.
  AddTo(Game, New<match3::RandomSeedOverrideOptions>())->Override(options.Seed);
  if (options.Town) options.Town(The<GlobalCtx>());
  auto level = LevelFile{options.Moves, options.Goals, options.Bag, "Down", std::move(rows)}.ToLevel();
  _root = Instantiate(The<Assets>().Load<EntryPoint>("match3-earlier/Board"));
  _root->FixedLevel = level;
  // `Parts` reads the running level, so a frame has to pass before anything asks for it.
  Game.Frame();
  AddTo(Game, Parts().Destroyer->Destroyed().Subscribe(
                  [this](const Ref<GamePiece>& piece) { Destroyed.push_back(piece->Type); }));
}

void TestBoard::Clear(const MatchFinder::Cells& cells, TypeDestroyPiece cause) {
  DestroyPieces::Group group;
  for (IntVec2 cell : cells) group.push_back(Parts().Destroyer->GetPieceOrEmpty(cell));
  Parts().Destroyer->Clear(group, {.TypeDestroyPiece = cause});
}

void TestBoard::Exchange(IntVec2 a, IntVec2 b) {
  // Both are copies, as the first `Place` changes what one of the cells holds. Each cell must have
  // a piece.
  auto first = Board().GetPiece(a), second = Board().GetPiece(b);
  Board().Place(first, b);
  Board().Place(second, a);
  first->GetTransform().SetPosition(Vec3(b, 0));
  second->GetTransform().SetPosition(Vec3(a, 0));
}

void TestBoard::Swipe(IntVec2 from, IntVec2 to) {
  Game.Press(OnScreen(from));
  Game.Move(OnScreen(to));
  Game.Release();
}

bool TestBoard::Settle(float frame) {
  constexpr float Calm = 0.3f, Patience = 60;
  float calm = 0;
  for (float waited = 0; waited < Patience; waited += frame) {
    Game.Frame(frame);
    calm = Board().IsStatic() ? calm + frame : 0;
    // A board may be static for a moment between two steps, so it has to stay so for 0.3 seconds,
    // or for 3 frames if that is longer: frames of 0.2 seconds need 0.6.
    if (calm >= std::max(Calm, 3 * frame)) return true;
  }
  return false;
}

std::vector<std::string> TestBoard::Spell(bool withBlockers) const {
  auto& board = Board();
  // Puts the board's state into the form of a level's data, so that `LevelFile` spells it as it
  // does a level.
  auto now = New<BoardSettingsStaticData>();
  now->ListPieceTypes = CellMap<PieceType>(board.Size());
  now->StartingLockCellMap = CellMap<match3::LockCode>(board.Size());
  std::vector<std::string> rows(board.Size().y);
  for (IntVec2 coord : board.Coords()) {
    if (!board.HasCell(coord)) now->StartingObstacles.push_back(coord);
    if (auto& piece = board.GetPiece(coord)) now->ListPieceTypes.At(coord) = piece->Type;
    if (auto& blocker = board.GetBlocker(coord); blocker && withBlockers)
      now->StartingLockCellMap.At(coord) = blocker->Code();
    // In a board of 3 rows, y 0 goes to row 2, the last. Tokens are appended, so `Coords` has to
    // go through each row from left to right.
    auto& row = rows[board.Size().y - 1 - coord.y];
    row += fmt::format("{}{}", coord.x > 0 ? " " : "", LevelFile::TokenAt(*now, coord));
  }
  return rows;
}

}  // namespace minigames::match3earlier
