#pragma once

namespace core {

// A map that several threads may use at once. Each operation is done in one step and tells whether it was possible.
template <class Key, class Value>
class ConcurrentMap {
 public:
  bool Contains(const Key& key) const { return TryGet(key).has_value(); }

  std::optional<Value> TryGet(const Key& key) const {
    std::lock_guard lock(_lock);
    auto entry = _entries.find(key);
    return entry == _entries.end() ? std::nullopt : std::optional(entry->second);
  }

  bool TryAdd(const Key& key, Value value) {
    std::lock_guard lock(_lock);
    return _entries.try_emplace(key, std::move(value)).second;
  }

  // Only while the value is still the one that the caller has seen.
  bool TryUpdate(const Key& key, Value value, const Value& seen) {
    std::lock_guard lock(_lock);
    auto entry = _entries.find(key);
    if (entry == _entries.end() || !(entry->second == seen)) return false;
    entry->second = std::move(value);
    return true;
  }

  bool TryRemove(const Key& key) {
    std::lock_guard lock(_lock);
    return _entries.erase(key) > 0;
  }

 private:
  mutable std::mutex _lock;
  std::unordered_map<Key, Value> _entries;
};

// A queue that several threads may use at once.
template <class T>
class ConcurrentQueue {
 public:
  void Enqueue(T item) {
    std::lock_guard lock(_lock);
    _items.push_back(std::move(item));
  }

  std::optional<T> TryDequeue() {
    std::lock_guard lock(_lock);
    if (_items.empty()) return {};
    std::optional<T> first = std::move(_items.front());
    _items.pop_front();
    return first;
  }

 private:
  std::mutex _lock;
  std::deque<T> _items;
};

}  // namespace core
