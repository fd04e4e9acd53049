#pragma once

#include "engine/base/Failure.h"
#include "engine/streams/Subject.h"

namespace engine {

// A map in the order of insertion that one can read and follow. Its events tell later changes only: walk what is there
// first, then subscribe.
template <class K, class V>
class ReadOnlyDictionary : public Object {
 public:
  using Map = tsl::ordered_map<K, V>;

  const Map& Entries() const { return _entries; }
  auto begin() const { return _entries.begin(); }
  auto end() const { return _entries.end(); }
  int Count() const { return static_cast<int>(_entries.size()); }

  bool Contains(const K& key) const { return _entries.contains(key); }
  // The value of a key that must be there.
  const V& At(const K& key) const { return _entries.at(key); }
  // The value, or nothing.
  const V* Find(const K& key) const {
    auto entry = _entries.find(key);
    return entry == _entries.end() ? nullptr : &entry->second;
  }

  Observable<K, V> Added() const { return _added; }
  Observable<K, V> Removed() const { return _removed; }
  // The key, the old value and the new one, which may be equal.
  Observable<K, V, V> Replaced() const { return _replaced; }
  // Everything was thrown out at once.
  Observable<> Reset() const { return _reset; }
  Observable<int> CountChanged() const { return _countChanged; }

 protected:
  Map _entries;
  Subject<K, V> _added, _removed;
  Subject<K, V, V> _replaced;
  Subject<> _reset;
  Subject<int> _countChanged;
};

template <class K, class V>
class Dictionary final : public ReadOnlyDictionary<K, V>, public IDisposable {
 public:
  // A key that is there already is an error.
  void Add(K key, V value) {
    if (this->Contains(key)) throw ArgumentError("The dictionary has this key already");
    Set(std::move(key), std::move(value));
  }

  // Adds or replaces.
  void Set(K key, V value) {
    Ref<Object> self = this;
    auto [entry, isNew] = this->_entries.try_emplace(key, value);
    if (isNew) {
      this->_added.OnNext(key, value);
      this->_countChanged.OnNext(this->Count());
    } else {
      V old = std::exchange(entry.value(), value);
      this->_replaced.OnNext(key, old, value);
    }
  }

  bool Remove(const K& key) {
    auto entry = this->_entries.find(key);
    if (entry == this->_entries.end()) return false;
    Ref<Object> self = this;
    auto [removedKey, value] = *entry;
    this->_entries.erase(entry);
    this->_removed.OnNext(removedKey, value);
    this->_countChanged.OnNext(this->Count());
    return true;
  }

  void Clear() {
    Ref<Object> self = this;
    bool hadAny = this->Count() > 0;
    this->_entries.clear();
    this->_reset.OnNext();
    if (hadAny) this->_countChanged.OnNext(0);
  }

  void Dispose() override {
    Ref<Object> self = this;
    this->_added.Dispose();
    this->_removed.Dispose();
    this->_replaced.Dispose();
    this->_reset.Dispose();
    this->_countChanged.Dispose();
  }
};

}  // namespace engine
