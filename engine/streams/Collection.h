#pragma once

#include "engine/streams/Subject.h"

namespace engine {

// A list that one can read and follow. Its events tell later changes only: walk what is there first, then subscribe.
template <class T>
class ReadOnlyCollection : public Object {
 public:
  const std::vector<T>& Items() const { return _items; }
  auto begin() const { return _items.begin(); }
  auto end() const { return _items.end(); }
  int Count() const { return static_cast<int>(_items.size()); }
  const T& At(int index) const { return _items.at(index); }

  // With the index.
  Observable<int, T> Added() const { return _added; }
  Observable<int, T> Removed() const { return _removed; }
  // The index, the old item and the new one.
  Observable<int, T, T> Replaced() const { return _replaced; }
  // Everything was thrown out at once.
  Observable<> Reset() const { return _reset; }
  Observable<int> CountChanged() const { return _countChanged; }

 protected:
  std::vector<T> _items;
  Subject<int, T> _added, _removed;
  Subject<int, T, T> _replaced;
  Subject<> _reset;
  Subject<int> _countChanged;
};

template <class T>
class Collection final : public ReadOnlyCollection<T>, public IDisposable {
 public:
  void Add(T item) { Insert(this->Count(), std::move(item)); }

  void Insert(int index, T item) {
    if (index < 0 || index > this->Count()) throw std::out_of_range("Items can only be inserted next to others");
    Ref<Object> self = this;
    this->_items.insert(this->_items.begin() + index, item);
    this->_added.OnNext(index, item);
    this->_countChanged.OnNext(this->Count());
  }

  void Set(int index, T item) {
    Ref<Object> self = this;
    T old = std::exchange(this->_items.at(index), item);
    this->_replaced.OnNext(index, old, item);
  }

  // The first one that is equal.
  bool Remove(const T& item) {
    auto found = std::ranges::find(this->_items, item);
    if (found == this->_items.end()) return false;
    RemoveAt(static_cast<int>(found - this->_items.begin()));
    return true;
  }

  void RemoveAt(int index) {
    Ref<Object> self = this;
    T item = std::move(this->_items.at(index));
    this->_items.erase(this->_items.begin() + index);
    this->_removed.OnNext(index, item);
    this->_countChanged.OnNext(this->Count());
  }

  void Clear() {
    Ref<Object> self = this;
    bool hadAny = this->Count() > 0;
    this->_items.clear();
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
