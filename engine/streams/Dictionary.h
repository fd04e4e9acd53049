#pragma once

#include "engine/base/Failure.h"
#include "engine/streams/ChangeStreams.h"

namespace engine {

// A map in the order of insertion that one can read and follow.
template <class Key, class Value>
class ReadOnlyDictionary : public ChangeStreams<Key, Value> {
 public:
  const tsl::ordered_map<Key, Value>& Entries() const { return _entries; }
  auto begin() const { return _entries.begin(); }
  auto end() const { return _entries.end(); }
  int Count() const { return static_cast<int>(_entries.size()); }

  bool Contains(const Key& key) const { return _entries.contains(key); }
  // The value of a key that must be there.
  const Value& At(const Key& key) const { return _entries.at(key); }
  // The value, or nothing.
  const Value* Find(const Key& key) const {
    auto entry = _entries.find(key);
    return entry == _entries.end() ? nullptr : &entry->second;
  }

 protected:
  tsl::ordered_map<Key, Value> _entries;
};

template <class Key, class Value>
class Dictionary final : public ReadOnlyDictionary<Key, Value>, public IDisposable {
 public:
  // A key that is there already is an error.
  void Add(Key key, Value value) {
    if (this->Contains(key)) throw ArgumentError("The dictionary has this key already");
    Set(std::move(key), std::move(value));
  }

  // Adds or replaces.
  void Set(Key key, Value value) {
    // A listener may drop the last reference to this, here and below.
    Ref<Object> self = this;
    auto [entry, isNew] = this->_entries.try_emplace(key, value);
    if (isNew) {
      this->_added.OnNext(key, value);
      this->_countChanged.OnNext(this->Count());
    } else {
      Value old = std::exchange(entry.value(), value);
      this->_replaced.OnNext(key, old, value);
    }
  }

  // Tells whether the key was there.
  bool Remove(const Key& key) {
    auto entry = this->_entries.find(key);
    if (entry == this->_entries.end()) return false;
    Ref<Object> self = this;
    auto [removed, value] = *entry;
    this->_entries.erase(entry);
    this->_removed.OnNext(removed, value);
    this->_countChanged.OnNext(this->Count());
    return true;
  }

  void Clear() {
    Ref<Object> self = this;
    this->ClearItems(this->_entries);
  }

  void Dispose() override {
    Ref<Object> self = this;
    this->EndStreams();
  }
};

}  // namespace engine
