#pragma once

#include "game/unused/core/ConcurrentCollections.h"

// What can only be tried on a collection that others change meanwhile, done until it succeeds or has become pointless.
namespace core::ConcurrentHelper {

// An entry that exists becomes what `updateAction` makes of its key and value, or simply the new value.
template <class Key, class Value>
void Add(ConcurrentMap<Key, Value>& map, const Key& key, const Value& value,
         const std::function<Value(const Key&, const Value&)>& updateAction = {}) {
  while (!map.TryAdd(key, value)) {
    auto old = map.TryGet(key);
    if (old && map.TryUpdate(key, updateAction ? updateAction(key, *old) : value, *old)) return;
  }
}

// Changes nothing when there is no such key.
template <class Key, class Value>
void Change(ConcurrentMap<Key, Value>& map, const Key& key, const Value& value) {
  while (auto old = map.TryGet(key)) {
    if (map.TryUpdate(key, value, *old)) return;
  }
}

template <class Key, class Value>
Value Get(const ConcurrentMap<Key, Value>& map, const Key& key) {
  return map.TryGet(key).value_or(Value());
}

template <class Key, class Value>
void Remove(ConcurrentMap<Key, Value>& map, const Key& key) {
  map.TryRemove(key);
}

template <class T>
T Dequeue(ConcurrentQueue<T>& queue) {
  return queue.TryDequeue().value_or(T());
}

}  // namespace core::ConcurrentHelper
