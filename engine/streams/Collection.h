/*
 * Keeps a list and tells its listeners about the changes made to it. A change first takes a
 * reference to the collection, then alters `_items`, and only then sends its event, so a listener
 * that reads the list finds the change already made. If the length changed, the new count follows.
 * Disposing ends the streams but leaves the items readable.
 */
#pragma once

#include "engine/streams/ChangeStreams.h"

namespace engine {

// A list that one can read and follow.
template <class T>
class ReadOnlyCollection : public ChangeStreams<int, T> {
 public:
  const std::vector<T>& Items() const { return _items; }
  auto begin() const { return _items.begin(); }
  auto end() const { return _items.end(); }
  int Count() const { return static_cast<int>(_items.size()); }
  const T& At(int index) const { return _items.at(index); }

 protected:
  std::vector<T> _items;
};

template <class T>
class Collection final : public ReadOnlyCollection<T>, public IDisposable {
 public:
  void Add(T item) { Insert(this->Count(), std::move(item)); }

  void Insert(int index, T item) {
    if (index < 0 || index > this->Count()) throw std::out_of_range("An item can only be inserted next to others");
    // A listener may drop the last reference to this, here and below.
    Ref<Object> self = this;
    // Copied, not moved, because the listeners are still given `item`. A reference into the vector
    // could dangle once one of them changes the list.
    this->_items.insert(this->_items.begin() + index, item);
    this->_added.OnNext(index, item);
    this->_countChanged.OnNext(this->Count());
  }

  void Set(int index, T item) {
    Ref<Object> self = this;
    T old = std::exchange(this->_items.at(index), item);
    this->_replaced.OnNext(index, old, item);
  }

  // Removes the first one that is equal, and tells whether there was one.
  bool Remove(const T& item) {
    auto found = std::ranges::find(this->_items, item);
    if (found == this->_items.end()) return false;
    RemoveAt(static_cast<int>(found - this->_items.begin()));
    return true;
  }

  void RemoveAt(int index) {
    Ref<Object> self = this;
    // `at` throws on a bad index before anything has changed. The item is taken out first because
    // listeners hear of it after its place is gone.
    T item = std::move(this->_items.at(index));
    this->_items.erase(this->_items.begin() + index);
    this->_removed.OnNext(index, item);
    this->_countChanged.OnNext(this->Count());
  }

  void Clear() {
    Ref<Object> self = this;
    this->ClearItems(this->_items);
  }

  void Dispose() override {
    Ref<Object> self = this;
    this->EndStreams();
  }
};

}  // namespace engine
