#pragma once

#include "engine/base/Ref.h"

namespace core {

// Has a say in whether something that was touched may react.
class IFilter {
 public:
  virtual ~IFilter() = default;
  virtual bool Filter(const Ref<Object>& data) = 0;
};

// Accepts what all of its filters accept; without any, everything.
class FilterGroup final : public Object {
 public:
  bool Filter(const Ref<Object>& data) const {
    return std::ranges::all_of(_filters, [&](auto& filter) { return filter->Filter(data); });
  }

  // Adding a filter twice makes no difference.
  void AddFilter(const Ref<IFilter>& filter) { _filters.insert(filter); }
  void RemoveFilter(const Ref<IFilter>& filter) { _filters.erase(filter); }

 private:
  tsl::ordered_set<Ref<IFilter>> _filters;
};

}  // namespace core
