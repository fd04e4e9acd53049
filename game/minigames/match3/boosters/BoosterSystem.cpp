/*
 * Carries a booster from being taken in hand to being spent or put away. TryActivate lights the
 * targets, CellTapped passes a tap on to the derived class, and that class calls SetPerforming and
 * Spend around its work. While it performs, taps are ignored and TryDeactivate refuses.
 */
#include "game/minigames/match3/boosters/BoosterSystem.h"

namespace match3 {

BoosterSystem::BoosterSystem(const LevelCtx& level, Ctx ctx) : BoardSystem(level), _ctx(std::move(ctx)) {
  AddTo(this, _ctx.Available->Subscribe([this](int count) {
    if (count < 1) _isActive->Set(false);
  }));
  AddTo(this, _channels.BoosterCellTap->Subscribe([this](std::optional<IntVec2> coord) { CellTapped(coord); }));
}

bool BoosterSystem::TryActivate() {
  if (_isPerforming || _ctx.Available->Value() < 1 || _channels.ChipsOnMove->Value() > 0) return false;
  _isActive->Set(true);
  LightOnly(_grid.GetCoords());
  return true;
}

bool BoosterSystem::TryDeactivate() {
  // One that isn't in hand also answers true, which BoostersFeature relies on when it clears the
  // others away.
  if (_isPerforming) return false;
  _isActive->Set(false);
  OnDeactivated();
  LightOnly({});
  return true;
}

void BoosterSystem::CellTapped(std::optional<IntVec2> coord) {
  if (!IsWaitingForTarget()) return;
  coord&& IsTarget(*coord) ? OnTargetTapped(*coord) : void(TryDeactivate());
}

void BoosterSystem::LightOnly(const Board::Coords& coords) {
  auto before = std::exchange(_highLightedCoords, {});
  for (IntVec2 coord : coords) {
    if (IsTarget(coord)) _ctx.Background->SetHighLightStatus(_highLightedCoords.emplace_back(coord), true);
  }
  for (IntVec2 coord : before) _ctx.Background->SetHighLightStatus(coord, false);
}

void BoosterSystem::SetPerforming(bool isPerforming) {
  // A repeated value changes nothing, so each booster adds at most one to the shared count and
  // takes off only what it added.
  if (std::exchange(_isPerforming, isPerforming) == isPerforming) return;
  _channels.BoostersAtWork->Set(_channels.BoostersAtWork->Value() + (isPerforming ? 1 : -1));
}

void BoosterSystem::Spend() {
  _ctx.Available->Set(_ctx.Available->Value() - 1);
  _ctx.Spent->Set(_ctx.Spent->Value() + 1);
}

}  // namespace match3
