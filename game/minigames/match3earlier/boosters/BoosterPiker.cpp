/*
 * Answers `UseBooster` by looking at which booster is in hand. The hook is only shown and stays in
 * hand unspent; the eraser and the brush are spent first, then hit their cells through
 * `DestroyPieces`. The brush works as four arms from the tapped cell, each with its own timing,
 * and records for each cell whether carpet goes there.
 */
#include "game/minigames/match3earlier/boosters/BoosterPiker.h"

#include "game/minigames/match3/data/SaveSystem.h"

namespace minigames::match3earlier {

using match3::BoosterType;

BoosterPiker::BoosterPiker(Ctx ctx) : _ctx(std::move(ctx)) {
  // A second cell means a swap, which isn't dealt with here.
  AddTo(this, _ctx.Channels->UseBooster->Subscribe([this](IntVec2 cell, const std::optional<IntVec2>& to) {
    if (!to) ActivateBooster(cell);
  }));
}

void BoosterPiker::ActivateBooster(IntVec2 cell) {
  // A copy, as `SpendBooster` empties the channel while the type is still needed below.
  auto type = _ctx.Channels->CurrentBooster->Value();
  if (!type) return;
  if (type == BoosterType::Swap) {
    if (auto& piece = _ctx.Board->GetPiece(cell)) _ctx.Effects->PlayHook(piece);
    return;
  }
  if (type == BoosterType::Cell && !CanErase(cell)) return;
  // First, as what it does may win the level, of which the town is told at once.
  SpendBooster(*type);
  float destroyTime = _ctx.Boosters->Find(*type)->DestroyTime;
  type == BoosterType::Cell ? DestroyCell(cell, destroyTime) : DestroyRowColumn(cell, destroyTime);
}

// Lowering the saved number is enough: `SpawnerBooster` listens for the drop, redraws the count
// and tells the town.
void BoosterPiker::SpendBooster(BoosterType type) {
  The<match3::SaveSystem>().Progress().ListBoosterData[size_t(type)].SubtractNumber(1);
  _ctx.Channels->CurrentBooster->Set(std::nullopt);
}

// A blocker can be hit whatever lies beneath it. Without one there must be a piece, and not a
// block, except for those whose goal is `Nut`. If this says no, the eraser stays in hand and costs
// nothing.
bool BoosterPiker::CanErase(IntVec2 cell) const {
  auto& piece = _ctx.Board->GetPiece(cell);
  // Only its way out takes a block.
  bool isBlock = piece && IsBlock(piece->Type) && GoalOf(piece->Type) != match3::TaskType::Nut;
  return _ctx.Board->GetBlocker(cell) || (piece && !isBlock);
}

void BoosterPiker::DestroyCell(IntVec2 cell, float destroyTime) {
  auto entity = _ctx.Destroyer->GetPieceOrEmpty(cell);
  _ctx.Effects->PlayEraser(cell, destroyTime);
  _ctx.Destroyer->Clear({entity}, {.TypeDestroyPiece = TypeDestroyPiece::BoosterCell, .DestroyTime = destroyTime});
  // What has a shell or a blocker over it may stay.
  if (entity.Piece && entity.Piece->IsMarkedDestroy()) entity.Piece->DoFade(destroyTime / 2, destroyTime / 2, 0);
}

void BoosterPiker::DestroyRowColumn(IntVec2 cell, float destroyTime) {
  // The column is hit later and goes quicker, so that all fall at about the same time.
  constexpr float RowDelay = 0.35f, ColumnDelay = 0.85f, Interval = 0.1f, ColumnShare = 0.3f;
  using namespace Directions;
  auto initial = _ctx.Board->GetPiece(cell);
  PieceDamageData row{.TypeDestroyPiece = TypeDestroyPiece::BoosterRowColumn,
                      .DestroyTime = destroyTime,
                      .DestroyDelay = RowDelay,
                      .DestroyInterval = Interval,
                      .InitialPiece = initial};
  // Copied before the changes, so the row keeps its own time and delay. The arms below only refer
  // to these two, which must therefore outlive them.
  auto column = row;
  column.DestroyTime *= ColumnShare;
  column.DestroyDelay = ColumnDelay;

  struct Arm {
    MatchFinder::Cells Cells;
    const PieceDamageData& Damage;
  };
  Arm arms[] = {{GetBrushCells(cell, Left), row},
                {GetBrushCells(cell, Right), row},
                {GetBrushCells(cell, Up), column},
                {GetBrushCells(cell, Down), column}};
  // Only the left arm gets the tapped cell, at its front, so that it is hit once and with the
  // row's timing.
  arms[0].Cells.insert(arms[0].Cells.begin(), cell);
  MatchFinder::Cells all;
  for (auto& arm : arms) all.insert(all.end(), arm.Cells.begin(), arm.Cells.end());

  // Read before the first arm clears anything. Carpet here goes out along all four arms, while
  // carpet met further out stays within its own arm.
  bool isOnCarpet = _ctx.Board->BlockerAt(cell) == LockCellType::Carpet_4;
  _ctx.Effects->PlayBrush(cell, ColumnDelay);
  for (auto& [cells, damage] : arms) {
    MarkCarpet(cells, isOnCarpet);
    DestroyPieces::Group group;
    for (IntVec2 at : cells) {
      group.push_back(_ctx.Destroyer->GetPieceOrEmpty(at));
      // Paint follows the distance, holes included: two cells away it comes after 0.35 + 0.2 =
      // 0.55 s in the row and 0.85 + 0.2 = 1.05 s in the column. The tapped cell is painted at
      // once.
      _ctx.Effects->Paint(at, at == cell ? 0 : damage.DestroyDelay + Interval * glm::distance(Vec2(at), Vec2(cell)));
    }
    _ctx.Destroyer->Clear(group, damage, all);
  }
}

MatchFinder::Cells BoosterPiker::GetBrushCells(IntVec2 cell, IntVec2 direction) const {
  MatchFinder::Cells cells;
  // Holes are skipped but don't stop the brush; only the edge of the board does. The tapped cell
  // itself is left out.
  for (IntVec2 at = cell + direction; _ctx.Board->Contains(at); at += direction) {
    if (_ctx.Board->HasCell(at)) cells.push_back(at);
  }
  return cells;
}

// From the first cell with carpet on, it is taken along.
void BoosterPiker::MarkCarpet(const MatchFinder::Cells& line, bool isOnCarpet) {
  for (IntVec2 cell : line) {
    // Relies on the cells coming from near to far: carpet on the third of four gives false, false,
    // true, true.
    isOnCarpet |= _ctx.Board->BlockerAt(cell) == LockCellType::Carpet_4;
    _ctx.Channels->HeatMapBonusesAndBoosters.push_back({cell, isOnCarpet});
  }
}

}  // namespace minigames::match3earlier
