#include "game/minigames/match3/test/TestBoard.h"

#include "engine/assets/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/World.h"
#include "engine/streams/Command.h"
#include "game/minigames/match3/board/CellComps.h"
#include "game/minigames/match3/board/CellGrid.h"
#include "game/minigames/match3/board/ChipComps.h"
#include "game/minigames/match3/board/IsBoardBusy.h"
#include "game/minigames/match3/config/Directions.h"
#include "game/minigames/match3/config/PieceType.h"
#include "game/minigames/match3/debug/RandomSeedOverrideOptions.h"
#include "game/minigames/match3/levels/LevelReader.h"
#include "game/minigames/match3/levels/LevelTokens.h"
#include "game/minigames/match3/root/BoardHost.h"
#include "game/minigames/match3/views/ChipView.h"

namespace match3 {

namespace {

char TokenOf(std::string_view id) {
  for (size_t code = 0; code < LevelTokens::Pieces.size(); ++code) {
    char token = LevelTokens::Pieces[code];
    if (token != ' ' && ConvertToName(LegacyPieceType(code)) == id) return token;
  }
  return '?';
}

template <class Mark>
int LayersOf(EcsWorld& world, const Cell& cell) {
  auto* mark = world.TryGetComp<Mark>(cell.Entity);
  return mark ? mark->Lvl : 0;
}

std::string MarksOn(EcsWorld& world, const Cell& cell) {
  const std::pair<char, int> layered[] = {{'S', LayersOf<StoneMark>(world, cell)},
                                          {'T', LayersOf<TapeMark>(world, cell)},
                                          {'W', LayersOf<WebMark>(world, cell)},
                                          {'U', LayersOf<StuccoMark>(world, cell)}};
  std::string marks;
  for (auto [letter, layers] : layered) {
    if (layers > 0) marks += fmt::format("{}{}", letter, layers);
  }
  if (world.HasComp<InfectionMark>(cell.Entity)) marks += 'I';
  if (world.HasComp<CarpetMark>(cell.Entity)) marks += 'K';
  return marks;
}

bool IsMatchAt(const CellMap<char>& pieces, IntVec2 at) {
  char kind = pieces.At(at);
  auto is = [&](int x, int y) { return pieces.Contains(at + IntVec2(x, y)) && pieces.At(at + IntVec2(x, y)) == kind; };
  return std::islower(kind) && ((is(1, 0) && is(2, 0)) || (is(0, 1) && is(0, 2)) || (is(1, 0) && is(0, 1) && is(1, 1)));
}

bool HasMatchNear(const CellMap<char>& pieces, IntVec2 near) {
  for (int i = 0; i < 16; ++i) {
    IntVec2 at = near + IntVec2(i % 4 - 2, i / 4 - 2);
    if (pieces.Contains(at) && IsMatchAt(pieces, at)) return true;
  }
  return false;
}

}  // namespace

TestBoard::TestBoard(std::vector<std::string> rows, const Options& options) {
  _config = LevelReader({options.Moves, options.Goals, options.Bag, options.Gravity, std::move(rows)}).Level();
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
  AddTo(_root, channels.ChipsSwapped->Subscribe([this](IntVec2, IntVec2, bool byBooster) { MovesMade += !byBooster; }));
  AddTo(_root, channels.ChipDestroyed->Subscribe([this](IntVec2, const std::string& id) { Destroyed.push_back(id); }));
  Game.Frame();
}

void TestBoard::Close() {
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

bool TestBoard::IsBusy() const {
  auto isLeaving = [this](Cell* cell) {
    return Board().World.HasComp<CanisterMark>(cell->ChipEntity) && Board().IsEndCell(cell->Position);
  };
  return IsBoardBusy(Parts()) || std::ranges::any_of(Board().Grid.GetActiveCells(), isLeaving);
}

std::vector<std::string> TestBoard::Settle(float frame) {
  // The last bounce is over by then.
  constexpr float Calm = 0.25f, Patience = 60;
  float calm = 0;
  for (float waited = 0; calm < std::max(Calm, 3 * frame); waited += frame) {
    if (waited > Patience) return {"the board never rests"};
    Game.Frame(frame);
    calm = IsBusy() ? 0 : calm + frame;
  }
  return Faults();
}

std::vector<std::string> TestBoard::Faults() const {
  std::vector<std::string> faults;
  auto& world = Board().World;
  auto& grid = Board().Grid;
  if (world.Filter<ChipRefactorComp>().Count() != ChipCount()) faults.push_back("cells and chips don't pair up");
  if (Channels().SelectorsCash->Count() > 0) faults.push_back("a target is still framed");
  if (world.Filter<CarpetMark>().Count() != Channels().CarpetCellsCount->Value())
    faults.push_back("carpet is miscounted");

  auto pieces = PiecesToMatch();
  for (Cell* cell : grid.GetActiveCells()) {
    auto check = [&](bool isWrong, std::string_view what) {
      if (isWrong) faults.push_back(fmt::format("{}: {}", CoordText(cell->Position), what));
    };
    check(cell->IsSpawner && !cell->ChipEntity, "the spawner is empty");
    check(Board().IsCellBlocked(cell->Position) !=
              world.HasComp<StoneMark, TapeMark, WebMark, InfectionMark>(cell->Entity),
          "it is blocked without an obstacle, or free with one");
    if (!cell->ChipEntity) continue;
    check(Parts().Damaging->TryGetHp(cell->ChipEntity) == 0, "a cracked nut is left");
    auto& view = *world.GetComp<ChipRefactorComp>(cell->ChipEntity).View;
    check(glm::distance(view.GetTransform().Position(), Board().ChipPlace(cell->Position)) > 0.01f,
          "the chip is elsewhere");
    check(!view.IsRunning() || view.GetTransform().LocalScale().x < 0.99f, "the chip can't be seen");
    check(Board().CellOf(cell->ChipEntity) != cell, "the chip is in two cells");
    check(IsMatchAt(pieces, cell->Position), "a match is left");
    Cell* next = grid.GetCell(Board().TryGetOutPortal(cell->Position).value_or(cell->Position + _config->Gravity));
    check(next && !next->ChipEntity && !Board().IsCellBlocked(cell->Position), "the chip could fall");
  }
  return faults;
}

CellMap<char> TestBoard::Pieces() const {
  auto& grid = Board().Grid;
  CellMap<char> pieces(grid.Size());
  for (IntVec2 coord : grid.GetCoords()) {
    pieces.At(coord) = grid.GetCell(coord) ? TokenOf(Board().TypeIdOf(grid.ChipAt(coord))) : LevelTokens::Hole;
  }
  return pieces;
}

CellMap<char> TestBoard::PiecesToMatch() const {
  auto& world = Board().World;
  auto pieces = Pieces();
  for (Cell* cell : Board().Grid.GetActiveCells()) {
    if (world.HasComp<StoneMark, InfectionMark>(cell->Entity) || LayersOf<WebMark>(world, *cell) > 1)
      pieces.At(cell->Position) = LevelTokens::Hole;
  }
  return pieces;
}

std::vector<std::string> TestBoard::RowsWithObstacles() const {
  auto pieces = Pieces();
  std::vector<std::string> rows(pieces.Size().y);
  for (IntVec2 coord : pieces.GetCoords()) {
    Cell* cell = Board().Grid.GetCell(coord);
    rows[rows.size() - 1 - coord.y] +=
        fmt::format("{}{}{}", coord.x > 0 ? " " : "", pieces.At(coord), cell ? MarksOn(Board().World, *cell) : "");
  }
  return rows;
}

std::vector<std::string> TestBoard::Rows() const {
  auto pieces = Pieces();
  std::vector<std::string> rows(pieces.Size().y);
  for (IntVec2 coord : pieces.GetCoords()) {
    auto& row = rows[rows.size() - 1 - coord.y];
    if (coord.x > 0) row += ' ';
    row += pieces.At(coord);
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

std::vector<std::pair<IntVec2, IntVec2>> TestBoard::Moves() const {
  auto isFree = [this](IntVec2 coord) { return Board().Grid.ChipAt(coord) && !Board().IsCellBlocked(coord); };
  auto pieces = PiecesToMatch();
  std::vector<std::pair<IntVec2, IntVec2>> moves;
  for (IntVec2 from : pieces.GetCoords()) {
    for (IntVec2 to : {from + Directions::Right, from + Directions::Up}) {
      if (!isFree(from) || !isFree(to)) continue;
      std::swap(pieces.At(from), pieces.At(to));
      if (HasMatchNear(pieces, from)) moves.emplace_back(from, to);
      std::swap(pieces.At(from), pieces.At(to));
    }
  }
  return moves;
}

}  // namespace match3
