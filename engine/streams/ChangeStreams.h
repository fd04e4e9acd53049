#pragma once

#include "engine/streams/Subject.h"

namespace engine {

// What a collection or dictionary tells about itself; the keys of a collection are its indices. These are later changes
// only: walk what is there, then subscribe.
template <class Key, class Value>
class ChangeStreams : public Object {
 public:
  Observable<Key, Value> Added() const { return _added; }
  Observable<Key, Value> Removed() const { return _removed; }
  // With the old value and the new one, which may be equal.
  Observable<Key, Value, Value> Replaced() const { return _replaced; }
  // Everything was thrown out at once.
  Observable<> Reset() const { return _reset; }
  Observable<int> CountChanged() const { return _countChanged; }

 protected:
  template <class Items>
  void ClearItems(Items& items) {
    bool hadAny = !items.empty();
    items.clear();
    _reset.OnNext();
    if (hadAny) _countChanged.OnNext(0);
  }

  void EndStreams() {
    _added.Dispose();
    _removed.Dispose();
    _replaced.Dispose();
    _reset.Dispose();
    _countChanged.Dispose();
  }

  Subject<Key, Value> _added, _removed;
  Subject<Key, Value, Value> _replaced;
  Subject<> _reset;
  Subject<int> _countChanged;
};

}  // namespace engine
