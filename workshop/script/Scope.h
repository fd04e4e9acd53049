#pragma once

#include "workshop/script/Value.h"

namespace workshop {

// The values that have names at some place of a script. What it doesn't have itself is asked of the scope around it.
class Scope {
 public:
  explicit Scope(const Scope* outer = nullptr) : _outer(outer) {}

  // The name must outlive the scope; those in scripts do.
  void Set(std::string_view name, Value value) { _values.emplace_back(name, std::move(value)); }

  const Value* Find(std::string_view name) const {
    for (auto own = _values.rbegin(); own != _values.rend(); ++own) {
      if (own->first == name) return &own->second;
    }
    return _outer ? _outer->Find(name) : nullptr;
  }

 private:
  const Scope* _outer;
  std::vector<std::pair<std::string_view, Value>> _values;
};

}  // namespace workshop
