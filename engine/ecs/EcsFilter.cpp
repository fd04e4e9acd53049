/*
 * Keeps a filter's members in order while loops run over them. Whoever leaves becomes an empty
 * entry that iterators skip, and the entries are erased once no loop is running.
 */
#include "engine/ecs/EcsFilter.h"

namespace engine {

// The end is fixed here, so entities that join later lie beyond it.
EcsFilter::Iterator::Iterator(EcsFilter& filter) : _filter(filter), _end(filter._members.size()) {
  ++_filter._loops;
  SkipGaps();
}

EcsFilter::Iterator::~Iterator() {
  --_filter._loops;
  _filter.CloseGaps();
}

void EcsFilter::Iterator::operator++() {
  ++_at;
  SkipGaps();
}

void EcsFilter::Iterator::SkipGaps() {
  while (_at < _end && !_filter._members[_at]) ++_at;
}

void EcsFilter::Follow(EcsEntity entity, EcsMask before, EcsMask now) {
  // A change of components that doesn't alter membership keeps the entity's place in the order.
  if (Takes(before) == Takes(now)) return;
  if (Takes(now)) {
    _members.push_back(entity);
    ++_count;
  } else {
    *std::ranges::find(_members, entity) = {};
    --_count;
    CloseGaps();
  }
}

void EcsFilter::CloseGaps() {
  // Erasing moves later members forward, which would make a running loop miss some.
  if (_loops == 0 && _count < int(_members.size())) std::erase(_members, EcsEntity());
}

}  // namespace engine
