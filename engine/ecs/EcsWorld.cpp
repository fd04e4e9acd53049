/*
 * Gives out entities by slot and generation, and keeps slots, filters and pools in step. Every
 * change of components passes through `SetMask`, which tells all filters and frees the slot when
 * the mask becomes 0.
 */
#include "engine/ecs/EcsWorld.h"

#include <typeindex>

namespace engine {

int EcsWorld::NumberKind(const std::type_info& type) {
  static std::map<std::type_index, int> kinds;
  // A new type gets the number of types known before it: 0, then 1, and so on.
  int kind = kinds.try_emplace(type, int(kinds.size())).first->second;
  if (kind >= MostKinds) throw InvalidOperation(fmt::format("There can be only {} kinds of components", MostKinds));
  return kind;
}

EcsEntity EcsWorld::NewEntity() {
  if (_free.empty()) {
    _free.push_back(int(_slots.size()));
    _slots.emplace_back();
  }
  int index = _free.back();
  _free.pop_back();
  // Not alive yet: the mask is still 0 until the first component is put in.
  return {index, _slots[index].Generation};
}

void EcsWorld::SetMask(EcsEntity entity, EcsMask mask) {
  auto& slot = _slots[entity.Index];
  EcsMask before = std::exchange(slot.Mask, mask);
  for (auto& filter : _filters) filter.Follow(entity, before, mask);
  if (mask != 0) return;
  // From here on, older names of this slot no longer match.
  ++slot.Generation;
  _free.push_back(entity.Index);
}

void EcsWorld::DelEntity(EcsEntity entity) {
  EcsMask mask = MaskOf(entity);
  if (mask == 0) return;
  // The entity leaves its filters before its components are destroyed.
  SetMask(entity, 0);
  for (int kind = 0; mask != 0; ++kind, mask >>= 1) {
    if (mask & 1) _pools[kind]->Remove(entity.Index);
  }
}

void EcsWorld::Clear() {
  // Free slots have an empty mask, so `DelEntity` passes over them.
  for (int index = 0; index < int(_slots.size()); ++index) DelEntity({index, _slots[index].Generation});
}

EcsFilter& EcsWorld::FilterOf(EcsMask with, EcsMask without) {
  for (auto& filter : _filters) {
    if (filter._with == with && filter._without == without) return filter;
  }
  // `_filters` is a deque, so adding one leaves references to the others valid.
  auto& filter = _filters.emplace_back(with, without);
  for (int index = 0; index < int(_slots.size()); ++index) {
    // Entities that live already join in the order of their slots, as if they had just got their
    // components.
    filter.Follow({index, _slots[index].Generation}, 0, _slots[index].Mask);
  }
  return filter;
}

}  // namespace engine
