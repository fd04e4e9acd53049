/*
 * Puts a number on one move by adding up what the squares it hits would bring. `WorthOf` tells
 * three cases apart: a tap on a bonus, two bonuses swapped together, and a plain swap. Matches and
 * bonuses both come down to `OfHit` for a single square, the former through `OfMatch`, the latter
 * mostly through `OfArea`. The sketch is the caller's own: a plain swap is made in it, judged and
 * taken back, so the helpers see the board as it stands after the swap.
 */
#include "game/minigames/match3/bot/MoveJudge.h"

#include "game/minigames/match3/bot/MoveValues.h"
#include "game/minigames/match3/config/BonusUtils.h"

namespace match3 {

using namespace MoveValues;

float MoveJudge::WorthOf(BoardSketch::Move move) {
  auto [from, to] = move;
  auto *moved = _sketch.At(from).Chip, *pushed = _sketch.At(to).Chip;
  if (from == to) return OfBonus(to, nullptr);
  if (moved->IsActivatable && pushed->IsActivatable) return OfPair(to, moved->TypeId(), pushed->TypeId());

  // From here `moved` stands on `to` and `pushed` on `from`. A return before the swap back would
  // leave the caller's board changed.
  _sketch.SwapChips(move);
  float worth = OfMatch(_sketch.MatchAt(from)) + OfMatch(_sketch.MatchAt(to));
  if (moved->IsActivatable) worth += OfBonus(to, pushed);
  if (pushed->IsActivatable) worth += OfBonus(from, moved);
  for (auto [left, reached] : {std::pair(from, to), std::pair(to, from)}) {
    if (BonusUtils::IsCanister(_sketch.At(reached).ChipId()) && _sketch.At(reached).IsBelowCanister &&
        !_sketch.At(left).IsExit) {
      worth += Goal(TaskType::Canister_block);
    }
  }
  _sketch.SwapChips(move);
  return worth;
}

// Without the check a goal that isn't open would still count, as `OfGoal` gives 1 even for types
// it doesn't list.
float MoveJudge::Goal(TaskType type) const { return _goals.contains(type) ? OfGoal(type) : 0; }

float MoveJudge::OfHit(IntVec2 coord, bool byBonus, bool spreadsCarpet) const {
  auto& square = _sketch.At(coord);
  if (!square.IsCell) return 0;
  float forCanister = square.IsBelowCanister ? Goal(TaskType::Canister_block) : 0;
  float forChip = square.Chip ? Goal(square.Chip->DestroyChipEventType) : 0;
  // The hit goes to the lock, so the chip and the carpet count half. With only ribbons asked for,
  // a locked square with tape is worth 0.8 + 2.5 = 3.3, and 0.8 more if it is infected.
  if (square.IsLocked()) {
    return AnyLayer + forCanister + (forChip + Goal(TaskType::Carpet)) / 2 +
           (square.Tape > 0 ? Goal(TaskType::Ribbon) : 0) +
           (square.IsInfected ? AnyLayer + Goal(TaskType::Infection) : 0);
  }
  float worth = spreadsCarpet && !square.HasCarpet ? Goal(TaskType::Carpet) : 0;
  if (square.Stucco > 0) worth += Goal(TaskType::Stucco);
  if (!square.Chip || BonusUtils::IsCanister(square.ChipId())) return worth;
  // Only a bonus cracks a nut. A match gets 0 here, even with stucco on the square.
  if (BonusUtils::IsNut(square.ChipId())) return byBonus ? worth + AnyLayer + forChip + forCanister : 0;
  return worth + AnyChip + forChip + forCanister;
}

float MoveJudge::OfMatch(const BoardSketch::Match& match) const {
  bool spreadsCarpet = std::ranges::any_of(match.Cells, [this](IntVec2 coord) { return _sketch.At(coord).HasCarpet; });
  float worth = OfKeeping(match.Bonus);
  for (IntVec2 coord : match.Cells) {
    worth += OfHit(coord, false, spreadsCarpet);
    for (IntVec2 side : Directions::Sides) {
      // `At` is asked one step beyond the edge too, and there `OfHit` gives 0. A stone that
      // touches two squares of the match counts twice.
      auto& neighbour = _sketch.At(coord + side);
      if (neighbour.Stone > 0 || neighbour.IsInfected) worth += OfHit(coord + side, false, false);
    }
  }
  return worth;
}

float MoveJudge::OfKeeping(std::string_view bonus) const {
  if (bonus.empty()) return 0;
  float worth = BonusUtils::IsCube(bonus) ? 8 : BonusUtils::IsBomb(bonus) ? 6 : 3.5f;
  // Nuts need a bonus, so having one is worth more while they are asked for: a bomb then gets 6 +
  // 3 = 9.
  return worth + Goal(TaskType::Nut) + Goal(_game.FindVariant(bonus)->DestroyChipEventType);
}

float MoveJudge::OfBonus(IntVec2 at, const ChipVariant* swappedWith) const {
  using namespace BonusUtils;
  auto& bonus = *_sketch.At(at).Chip;
  auto id = bonus.TypeId();
  float worth = Goal(bonus.DestroyChipEventType);
  // A tapped cube has no partner and picks the kind itself.
  if (IsCube(id)) return worth + OfKind(at, swappedWith ? swappedWith : CubesOwnChoice());
  if (IsAirplane(id)) return worth + OfFlight(at);
  return worth + OfArea(at, [id](IntVec2 offset) {
           return IsBomb(id) ? IsInBlast(offset, 2) : (IsHorRocket(id) ? offset.y : offset.x) == 0;
         });
}

float MoveJudge::OfPair(IntVec2 at, std::string_view first, std::string_view second) const {
  using namespace BonusUtils;
  // Gives 0, 1 or 2. Two cubes thus get the whole board and one gets half, without loss, as the
  // worth is a float before it is divided.
  auto count = [&](auto isKind) { return int(isKind(first)) + int(isKind(second)); };
  // What a cube makes of the other one gets at about half of the board.
  if (count(IsCube) > 0) return OfArea(at, [](IntVec2) { return true; }) * count(IsCube) / 2;
  if (count(IsAirplane) > 0) return 3 * OfFlight(at);
  if (count(IsBomb) == 2) return OfArea(at, [](IntVec2 offset) { return IsInBlast(offset, 3); });
  // Two rockets make a cross one line wide, a bomb and a rocket one of three lines.
  return OfArea(at, [width = count(IsBomb)](IntVec2 offset) { return IsInCross(offset, width); });
}

float MoveJudge::OfArea(IntVec2 center, const Area& area) const {
  float worth = 0;
  for (IntVec2 coord : _sketch.Cells()) {
    if (coord != center && area(coord - center)) worth += OfHit(coord, true, _sketch.At(center).HasCarpet);
  }
  return worth;
}

float MoveJudge::OfKind(IntVec2 cube, const ChipVariant* kind) const {
  // Kinds are compared by address. Without the test of `kind`, a null one would match the empty
  // squares.
  return OfArea(cube, [&](IntVec2 offset) { return kind && _sketch.At(cube + offset).Chip == kind; });
}

// It takes its neighbours along, and knows where it is needed most.
float MoveJudge::OfFlight(IntVec2 start) const {
  float best = 0;
  for (IntVec2 coord : _sketch.Cells()) best = std::max(best, OfHit(coord, true, _sketch.At(start).HasCarpet));
  return best + OfArea(start, [](IntVec2 offset) { return SquaredDistance(offset, {0, 0}) == 1; });
}

const ChipVariant* MoveJudge::CubesOwnChoice() const {
  // Kinds that aren't regular count 0, and the first of equals wins. The list of chip types must
  // not be empty.
  return std::ranges::max(
             _game.ChipTypes, {},
             [this](auto& kind) {
               auto isOfKind = [&](IntVec2 coord) { return _sketch.At(coord).Chip == kind.Get(); };
               return BonusUtils::IsRegular(kind->TypeId()) ? std::ranges::count_if(_sketch.Cells(), isOfKind) : 0;
             })
      .Get();
}

}  // namespace match3
