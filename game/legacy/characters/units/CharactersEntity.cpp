/*
 * Spawns characters by product id, ticks them every frame and gives their views back to the
 * builder. A spawn notes the id in `_onTheirWay`, waits for the view, places it, wraps it in a
 * unit and lists that in `_units`. Release undoes this from the unit outwards.
 */
#include "game/legacy/characters/units/CharactersEntity.h"

#include "engine/streams/Timers.h"
#include "game/town/population/walkers/ForEachCharacter.h"

namespace legacy {

CharactersEntity::CharactersEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, EveryFrame().Subscribe([this] { UpdateUnits(); }));
}

Task<Ref<CharacterUnit>> CharactersEntity::SpawnCharacter(int64_t productId, std::string assetKey, bool isInitialSpawn,
                                                          Vec3 position, Vec3 direction) {
  // An id sits in `_onTheirWay` while its view loads and in `_units` once the unit stands, so both
  // are checked. Without the first, a second call during loading would build a twin.
  if (_units.contains(productId) || _onTheirWay.contains(productId)) {
    Log::Error("Try create product {} second time", productId);
    co_return nullptr;
  }
  auto view = co_await BuildView(productId, std::move(assetKey));
  // The entity may be disposed during the wait. No unit holds the view then, so it goes back to
  // the builder here.
  if (IsDisposed()) {
    _ctx.ViewBuilder->Release(view);
    throw OperationCancelled();
  }

  view->GetTransform().SetPosition(position);
  view->GetTransform().SetRotation(LookRotation(direction));
  auto unit = AddTo(this, New<CharacterUnit>({
                              .View = view,
                              .AnimationHash = town::population::AnimationHashes(_ctx.AnimationParamsProvider),
                              .IsNewCharacter = !isInitialSpawn,
                              .MovementProvider = _ctx.MovementProvider,
                              .Update = _ctx.Update,
                          }));
  _units.emplace(productId, unit);
  if (!isInitialSpawn && _ctx.FocusCamera) _ctx.FocusCamera->Execute(view->GetTransform().Position());
  co_return unit;
}

Task<Ref<CharacterView>> CharactersEntity::BuildView(int64_t productId, std::string assetKey) {
  _onTheirWay.insert(productId);
  try {
    auto view = co_await _ctx.ViewBuilder->SpawnAsync(std::move(assetKey));
    _onTheirWay.erase(productId);
    co_return view;
  } catch (...) {
    // A failed load frees the id too, or the product could not be spawned again.
    _onTheirWay.erase(productId);
    throw;
  }
}

void CharactersEntity::ReleaseCharacter(int64_t productId) {
  auto unit = TryGetCharacterUnit(productId);
  if (!unit) return Log::Warning("Can't release character, product {} not found", productId);
  // Disposed before its view goes back, since a crossing under way still needs the agent to
  // restore its area mask. The local reference keeps the unit usable after the erase.
  unit->Dispose();
  _units.erase(productId);
  _ctx.ViewBuilder->Release(unit->View());
}

std::optional<int64_t> CharactersEntity::TryGetProductId(const Ref<CharacterView>& view) const {
  auto found = std::ranges::find_if(_units, [&](auto& entry) { return entry.second->View() == view; });
  return found != _units.end() ? std::optional(found->first) : std::nullopt;
}

Ref<CharacterUnit> CharactersEntity::TryGetCharacterUnit(int64_t productId) const {
  auto found = _units.find(productId);
  return found != _units.end() ? found->second : nullptr;
}

void CharactersEntity::UpdateUnits() {
  town::population::ForEachCharacter(_units,
                                     [deltaTime = The<Clock>().DeltaTime()](auto& unit) { unit.OnUpdate(deltaTime); });
}

}  // namespace legacy
