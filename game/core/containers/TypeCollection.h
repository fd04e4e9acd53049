#pragma once

#include "engine/base/Ref.h"

namespace core {

// One object for each type it was added as, which need not be its own type.
template <class TObj>
class TypeCollection {
 public:
  // Keeps what is there unless told to replace it.
  template <class T>
  void Add(Ref<T> value, bool overrideExisting = false) {
    auto [entry, isNew] = _dict.try_emplace(typeid(T), value);
    if (!isNew && overrideExisting) entry.value() = value;
  }

  template <class T>
  bool Contains() const {
    return _dict.contains(typeid(T));
  }

  // Empty when there is none.
  template <class T>
  Ref<T> Get() const {
    auto entry = _dict.find(typeid(T));
    return entry == _dict.end() ? Ref<T>() : entry->second.template As<T>();
  }

  void Clear() { _dict.clear(); }

  auto begin() const { return _dict.begin(); }
  auto end() const { return _dict.end(); }

 private:
  tsl::ordered_map<std::type_index, Ref<TObj>> _dict;
};

}  // namespace core
