/*
 * Runs a real level for tests. The rows and options become a level config, the board is
 * instantiated with it, and touches go in at the screen positions of cells. Subscriptions to the
 * level's channels fill the public counters and lists, which are not reset when a test closes the
 * board and opens it again. After a touch, `Settle` runs frames until the board is calm; `Spell`
 * and `Moves` then read it through a fresh `BoardSketch`.
 */
#include "game/minigames/match3/test/TestBoard.h"

#include "engine/assets/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/World.h"
#include "engine/streams/Command.h"
#include "game/minigames/match3/board/CellGrid.h"
#include "game/minigames/match3/bot/BoardInspection.h"
#include "game/minigames/match3/config/PieceType.h"
#include "game/minigames/match3/debug/RandomSeedOverrideOptions.h"
#include "game/minigames/match3/levels/LevelReader.h"
#include "game/minigames/match3/levels/LevelTokens.h"
#include "game/minigames/match3/root/BoardHost.h"

namespace match3 {

namespace {

char TokenOf(std::string_view id) {
  for (size_t code = 0; code < LevelTokens::Pieces.size(); ++code) {
    char token = LevelTokens::Pieces[code];
    // A blank stands for a code without a token, and is passed over before the code is converted
    // to a name.
    if (token != ' ' && ConvertToName(LegacyPieceType(code)) == id) return token;
  }
  // An id without a token still takes up one character, so it shows in the spelled row.
  return '?';
}

std::string MarksOn(const BoardSketch::Square& square) {
  // The order of the letters is fixed, so a test can compare whole strings: "b" under two layers
  // of stone, on a carpet, is always "bS2K".
  const std::pair<char, int> layered[] = {
      {'S', square.Stone}, {'T', square.Tape}, {'W', square.Web}, {'U', square.Stucco}};
  std::string marks;
  for (auto [letter, layers] : layered) {
    if (layers > 0) marks += fmt::format("{}{}", letter, layers);
  }
  if (square.IsInfected) marks += 'I';
  if (square.HasCarpet) marks += 'K';
  return marks;
}

}  // namespace

TestBoard::TestBoard(std::vector<std::string> rows, const Options& options) {
  _config = LevelReader({options.Moves, options.Goals, options.Bag, options.Gravity, std::move(rows)}).Level();
  // The seed and the end screen's command are in place before `Open` creates the board.
  AddTo(Game, New<RandomSeedOverrideOptions>())->Override(options.Seed);
  auto& ends = The<BoardHost>().ShowEndScreen = New<Command<bool>>();
  AddTo(Game, ends->Subscribe([this](bool isWin) { Ends.push_back(isWin); }));
  Open();
}

void TestBoard::Open() {
  _root = Instantiate(The<Assets>().Load<EntryPoint>("match3/Board"));
  _root->FixedLevel = _config;
  auto& channels = *_root->Channels();
  AddTo(_root, channels.ChipActivated->Subscribe([this] { ++MovesMade; }));
  // A swap by a booster is no move, so it adds 0.
  AddTo(_root, channels.ChipsSwapped->Subscribe([this](IntVec2, IntVec2, bool byBooster) { MovesMade += !byBooster; }));
  AddTo(_root, channels.ChipDestroyed->Subscribe([this](IntVec2, const std::string& id) { Destroyed.push_back(id); }));
  Game.Frame();
}

void TestBoard::Close() {
  // `_root` is emptied before its object is destroyed. Until `Open` is called again, nothing that
  // goes through `Parts` or `OnScreen` may be used.
  std::exchange(_root, nullptr)->Owner().Destroy();
  Game.Frame();
}

Vec2 TestBoard::OnScreen(IntVec2 cell) const { return _root->Scene->Camera->WorldToScreen(Vec3(cell, 0)); }

void TestBoard::Swipe(IntVec2 from, IntVec2 to) {
  Game.Press(OnScreen(from));
  Game.Move(OnScreen(to));
  Game.Release();
}

void TestBoard::SetOff(IntVec2 cell) {
  Tap(cell);
  Tap(cell);
}

std::vector<std::string> TestBoard::Settle(float frame) {
  // The last bounce is over by then.
  constexpr float Calm = 0.25f, Patience = 60;
  float calm = 0;
  // The calm has to last without a break, as one busy frame sets it back to zero. It also takes
  // three frames at least: with frames of 0.5 seconds the board has to rest for 1.5 seconds, not
  // for 0.25.
  for (float waited = 0; calm < std::max(Calm, 3 * frame); waited += frame) {
    // Counts the time given to the game's frames, not the time the test takes.
    if (waited > Patience) return {"the board never rests"};
    Game.Frame(frame);
    calm = IsBoardCalm(Parts()) ? calm + frame : 0;
  }
  return FaultsOf(Parts());
}

std::vector<std::string> TestBoard::Spell(bool withObstacles) const {
  BoardSketch sketch(Parts());
  auto& grid = Board().Grid;
  std::vector<std::string> rows(grid.Size().y);
  for (IntVec2 coord : grid.GetCoords()) {
    auto& square = sketch.At(coord);
    // Rows are listed from the top while y grows upwards: of three rows, y = 0 goes to index 2.
    auto& row = rows[rows.size() - 1 - coord.y];
    // Squares are appended as they come, so this relies on `GetCoords` giving the cells of a row
    // with x rising.
    if (coord.x > 0) row += ' ';
    row += square.IsCell ? TokenOf(square.ChipId()) : LevelTokens::Hole;
    if (withObstacles) row += MarksOn(square);
  }
  return rows;
}

std::vector<std::string> TestBoard::Pictures(std::string_view prefix) const {
  std::vector<std::string> names;
  for (auto& picture : The<World>().FindAll<SpriteRenderer>()) {
    if (picture->IsRunning() && picture->Sprite && picture->Sprite->Name().starts_with(prefix))
      names.emplace_back(picture->Sprite->Name().substr(prefix.size()));
  }
  std::ranges::sort(names);
  return names;
}

int TestBoard::ChipCount() const {
  return int(std::ranges::count_if(Board().Grid.GetActiveCells(), [](Cell* cell) { return bool(cell->ChipEntity); }));
}

std::vector<BoardSketch::Move> TestBoard::Moves() const {
  BoardSketch sketch(Parts());
  auto moves = sketch.Moves();
  std::erase_if(moves, [&](auto& move) { return !sketch.MakesMatch(move); });
  return moves;
}

}  // namespace match3
