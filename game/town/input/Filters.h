#pragma once

#include "game/core/input/FilterGroup.h"

namespace town {

// Lets nothing through.
class NoneFilter final : public Object, public IFilter {
 public:
  bool Filter(const Ref<Object>&) override { return false; }
};

// Lets only one kind of thing through, as the editors do while they are open.
template <class T>
class TypeFilter final : public Object, public IFilter {
 public:
  bool Filter(const Ref<Object>& data) override { return bool(data.template As<T>()); }
};

namespace map {
class DecorGridSurfaceView;
class SpotView;
}  // namespace map

using SpotFilter = TypeFilter<map::SpotView>;
using DecorGridSurfaceFilter = TypeFilter<map::DecorGridSurfaceView>;

}  // namespace town
