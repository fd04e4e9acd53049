/*
 * Holds the entities of a level and links cells to chips: a cell names its chip by entity, and the
 * chip's component carries its variant and view. SpawnChip creates the entity and Dress gives it
 * both, taking the view from a pool; ChangeChipVariant dresses the same entity anew. The match
 * checks build on each other, from the state of a single chip through one shape at one place up to
 * any combination on the whole board.
 */
#include "game/minigames/match3/board/Board.h"

#include "engine/base/Log.h"
#include "game/minigames/match3/board/ChipComps.h"
#include "game/minigames/match3/board/NewPlace.h"
#include "game/minigames/match3/config/BonusUtils.h"
#include "game/minigames/match3/config/Directions.h"
#include "game/minigames/match3/views/IChipIdleAnimation.h"

namespace match3 {

// Members are initialised in the order they are declared: World, Grid, Chance, then _ctx. Grid
// therefore gets a finished World, and ctx is read before it is moved from. Declaring _ctx earlier
// would break that.
Board::Board(Ctx ctx) : Grid(*ctx.Level, World, *ctx.Parent), Chance(ctx.Seed), _ctx(std::move(ctx)) {
  content::TemplatePool<ChipView>::Templates templates;
  for (auto& variant : _ctx.Game->ChipTypes) templates.emplace(variant->TypeId(), variant->Source);
  _chipViews =
      AddTo(this, New<content::TemplatePool<ChipView>>(templates, &NewPlace("ChipGoPool", *_ctx.Parent), true));
}

void Board::OnDispose() {
  // Has to come before Clear, which takes away the components that hold the sequences.
  for (auto chip : World.Filter<ChipRefactorComp>()) World.GetComp<ChipRefactorComp>(chip).SetSequence(nullptr);
  World.Clear();
}

EcsEntity Board::SpawnChip(IntVec2 coord, const Ref<ChipVariant>& variant, bool allowDuplicate) {
  Cell* cell = Grid.GetCell(coord);
  if (!cell || (cell->ChipEntity && !allowDuplicate)) {
    Log::Warning("[CREATE COMPONENT IN CELL {}] {}", CoordText(coord),
                 cell ? "No duplicate chips allowed!" : "null cell!");
    return {};
  }
  // With allowDuplicate this overwrites the link to the old chip. Its entity lives on, but CellOf
  // no longer finds a cell for it.
  auto chip = cell->ChipEntity = World.AddComp(ChipRefactorComp{.FallIndex = _ctx.SpawnFallIndex});
  Dress(chip, variant, ChipPlace(coord), cell->Transform.Get());
  if (BonusUtils::IsCanister(variant->TypeId())) {
    World.AddComp(chip, CanisterMark());
    World.AddComp(chip, IndestructibleMark());
  }
  // Announced last, so that listeners find the chip with its variant, view and canister marks in
  // place.
  _ctx.Channels->ChipSpawned->Execute(chip);
  _ctx.Channels->ChipCoordUpdated->Execute(chip, coord);
  return chip;
}

void Board::ChangeChipVariant(IntVec2 coord, const Ref<ChipVariant>& variant) {
  auto chip = Grid.ChipAt(coord);
  auto* old = World.TryGetComp<ChipRefactorComp>(chip);
  if (!old) return;
  Log::Info("Transmuted chip at {} {}->{}", CoordText(coord), old->Variant->TypeId(), variant->TypeId());
  // The sequence is taken out of the component before it completes, so code that runs on
  // completion doesn't find it there. The position is read only afterwards, and the new view
  // starts where the old one ended up.
  if (auto sequence = std::exchange(old->Sequence, nullptr)) sequence->Complete();
  Vec3 position = old->View->GetTransform().Position();
  Transform* parent = old->View->GetTransform().Parent();
  // The old view must go back before Dress overwrites the component's reference to it, and after
  // its position and parent have been read.
  ReleaseView(old->View);
  Dress(chip, variant, position, parent);
}

void Board::Dress(EcsEntity chip, const Ref<ChipVariant>& variant, Vec3 position, Transform* parent) {
  auto view = _chipViews->Get(std::string(variant->TypeId()));
  auto& place = view->GetTransform();
  place.SetParent(parent, Transform::Keep::LocalPlace);
  // Views are reused from the pool and may still have the scale of their last use.
  place.SetLocalScale(Vec3(1));
  place.SetPosition(position);

  auto& comp = World.GetComp<ChipRefactorComp>(chip);
  comp.Variant = variant;
  comp.View = view;
  // The idle animation belongs to the previous view. Removing it first leaves none behind when the
  // new view has no such animation.
  World.DelComp<ChipStateAnimationComp>(chip);
  if (auto idle = view->Owner().GetComponent<IChipIdleAnimation>()) World.AddComp(chip, ChipStateAnimationComp{{idle}});
}

void Board::Hide(EcsEntity chip) {
  if (auto* comp = World.TryGetComp<ChipRefactorComp>(chip)) comp->View->Owner().SetActive(false);
}

const ChipVariant* Board::VariantOf(EcsEntity chip) {
  auto* comp = World.TryGetComp<ChipRefactorComp>(chip);
  return comp ? comp->Variant.Get() : nullptr;
}

std::string_view Board::TypeIdOf(EcsEntity chip) {
  auto* variant = VariantOf(chip);
  return variant ? variant->TypeId() : "";
}

bool Board::IsActivatable(EcsEntity chip) {
  auto* variant = VariantOf(chip);
  return variant && variant->IsActivatable;
}

bool Board::IsChipOnMove(EcsEntity chip) const {
  return World.HasComp<ChipOnMoveMark, ChipMoveComp, OnSwapMark, OnShuffleMark>(chip);
}

Cell* Board::CellOf(EcsEntity chip) const {
  auto found = std::ranges::find(Grid.GetActiveCells(), chip, &Cell::ChipEntity);
  // An empty entity would match the first cell without a chip, hence the test of the chip itself.
  return chip && found != Grid.GetActiveCells().end() ? *found : nullptr;
}

bool Board::CanHoldChip(EcsEntity chip) {
  if (World.HasComp<IndestructibleMark>(chip)) return false;
  if (auto* hp = World.TryGetComp<Hp>(chip); hp && hp->Value > 0) return false;
  auto* comp = World.TryGetComp<ChipRefactorComp>(chip);
  return comp && !IsCellBlocked(comp->BoardPosition());
}

std::optional<IntVec2> Board::TryGetOutPortal(IntVec2 coord) {
  auto* portal = World.TryGetComp<Portal>(Grid.CellEntityAt(coord));
  return portal ? std::optional(portal->OutCoord) : std::nullopt;
}

bool Board::IsEndCell(IntVec2 coord) {
  // Looks just one step along gravity. With gravity (0, -1), the cell (3, 4) is an end if (3, 3)
  // is a hole, even when there are cells below that.
  return Grid.GetCell(coord) && !Grid.GetCell(coord + _ctx.Level->Gravity) && !TryGetOutPortal(coord);
}

bool Board::IsFreeToMatch(const Cell& cell) {
  return cell.ChipEntity && !IsChipOnMove(cell.ChipEntity) && !World.HasComp<UsedInCombinationMark>(cell.ChipEntity) &&
         !World.HasComp<CombinationBlocker>(cell.Entity);
}

bool Board::IsFreeToSwap(IntVec2 coord) {
  Cell* cell = Grid.GetCell(coord);
  // Stricter than for a match: a chip in a blocked cell can be part of one, but can't be moved to
  // make one.
  return cell && IsFreeToMatch(*cell) && !IsCellBlocked(coord);
}

const ChipVariant* Board::MatchableAt(IntVec2 coord) {
  Cell* cell = Grid.GetCell(coord);
  auto* variant = cell && IsFreeToMatch(*cell) ? VariantOf(cell->ChipEntity) : nullptr;
  return variant && variant->IsCombinable && !variant->IsActivatable ? variant : nullptr;
}

bool Board::CheckBoard(const CombinationData& shape, IntVec2 start, Coords& found, Coords* misses) {
  found.clear();
  if (misses) misses->clear();
  // Tests the far corner of the shape. A shape of size (3, 1) at (6, 0) ends at (8, 0), which is
  // outside a grid with columns 0 to 7.
  if (!Grid.IsCoordInGridBounds(start + shape.Size - 1)) return false;
  const ChipVariant* kind = nullptr;
  for (auto& place : shape.Places) {
    IntVec2 coord = start + place.Offset;
    // Applies also to a place that needs no matching chip, because a swap moves what lies there.
    if (place.IsMoved && !IsFreeToSwap(coord)) return false;
    if (!place.IsNeeded) continue;
    auto* variant = MatchableAt(coord);
    if (!kind) kind = variant;
    // The first needed place sets the kind, and variants are compared by address. A place without
    // a matchable chip fails the shape even with misses. After a failure, found may keep the cells
    // gathered so far.
    if (!variant || (variant != kind && !misses)) return false;
    (variant == kind ? found : *misses).push_back(coord);
  }
  return true;
}

bool Board::CheckBoard(const CombinationData& shape, Coords& found) {
  // Stops at the first corner that fits, so found describes that one.
  return std::ranges::any_of(Grid.GetCoords(), [&](IntVec2 start) { return CheckBoard(shape, start, found); });
}

bool Board::HasReadyMatch() {
  Coords found;
  for (auto& combination : _ctx.Game->Combinations) {
    for (auto& shape : combination.Data()) {
      if (CheckBoard(shape, found)) return true;
    }
  }
  return false;
}

}  // namespace match3
