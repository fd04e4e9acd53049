/*
 * Owns the characters and the timers that drive them: behaviour and body in every frame, decisions
 * and grid positions at two intervals from the config. `Create` takes a view from the factory and
 * publishes its model's root under the id, and `Remove` undoes both, so units, transforms and
 * views stay in step. World events find their listeners through the shared grid, not through the
 * map of units.
 */
#include "game/town/population/characters/CharacterUnitsLogic.h"

#include "engine/base/ScratchList.h"
#include "engine/streams/Timers.h"
#include "game/town/population/walkers/ForEachCharacter.h"

namespace town::population {

CharacterUnitsLogic::CharacterUnitsLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  auto& intervals = _ctx.Config->BehaviorConfig;
  AddTo(this, EveryFrame().Subscribe([this] {
    ForEachCharacter(_units, [deltaTime = The<Clock>().DeltaTime()](auto& unit) { unit.Update(deltaTime); });
  }));
  AddTo(this, Interval(intervals.ResolveInterval).Subscribe([this] {
    ForEachCharacter(_units, &CharacterUnitEntity::ResolveBehavior);
  }));
  AddTo(this, Interval(intervals.GridUpdateInterval).Subscribe([this] {
    ForEachCharacter(_units, &CharacterUnitEntity::UpdateGridPosition);
  }));
  AddTo(this, _ctx.WorldEvent.Subscribe([this](const CharacterWorldEvent& event) { Notify(event); }));
}

Ref<CharacterUnitEntity> CharacterUnitsLogic::Create(Ref<data::PersonMapItem> mapItem,
                                                     const CharacterSpawnConfig& spawn) {
  int64_t id = mapItem->Id;
  // Checked before a view is taken, so a duplicate id leaves nothing to give back.
  if (Contains(id)) throw ArgumentError(fmt::format("Character with id {} already created", id));
  auto view = _ctx.ViewFactory->Get(mapItem->Meta->AssetKey);
  Ref<CharacterUnitEntity> unit;
  try {
    unit = New<CharacterUnitEntity>({mapItem, view, _ctx.Config, spawn, _ctx.World, _ctx.ShowEmoji});
  } catch (...) {
    _ctx.ViewFactory->Release(view);
    throw;
  }
  _units.emplace(id, unit);
  _ctx.Transforms->Set(id, view->AssetRoot);
  return unit;
}

void CharacterUnitsLogic::Remove(int64_t id) {
  // Throws for an unknown id before anything changes. The reference keeps the unit past its
  // erasure, for its view is released last, after the unit is disposed.
  auto unit = Get(id);
  unit->Dispose();
  _units.erase(id);
  _ctx.Transforms->Remove(id);
  _ctx.ViewFactory->Release(unit->View());
}

Ref<CharacterUnitEntity> CharacterUnitsLogic::Find(const Ref<CharacterContainerView>& view) const {
  auto found = std::ranges::find_if(_units, [&](auto& entry) { return entry.second->View() == view; });
  return found != _units.end() ? found->second : nullptr;
}

void CharacterUnitsLogic::SetVisible(bool isVisible) {
  ForEachCharacter(_units, [=](auto& unit) { unit.SetVisible(isVisible); });
}

void CharacterUnitsLogic::SetPaused(bool isPaused) {
  ForEachCharacter(_units, [=](auto& unit) { unit.SetPaused(isPaused); });
}

void CharacterUnitsLogic::Notify(const CharacterWorldEvent& event) const {
  // The loop walks this list of its own references, so a callback may remove characters meanwhile.
  ScratchList<Ref<BehaviorContext>> near;
  // Height is left out: an event at (3, 5, 8) searches around (3, 8).
  Vec2 place(event.EventPosition.x, event.EventPosition.z);
  _ctx.World->Grid.GetNearestNonAlloc(place, event.SpatialGridNotifyRange, near);
  for (auto& character : near) TryInvoke(event.Callback, *character);
}

// Goes from the back, where erasing from the ordered map moves no other entries.
void CharacterUnitsLogic::OnDispose() {
  while (!_units.empty()) Remove(_units.back().first);
}

}  // namespace town::population
