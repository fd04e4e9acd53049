#pragma once

#include "game/town/input/Filters.h"

namespace legacy {

// Keeps taps and holds from everything on the map. Locking twice is locking once.
class LockFilterManager final : public Object {
 public:
  struct Ctx {
    Ref<FilterGroup> ClickFilters;
    Ref<FilterGroup> HoldFilters;
  };

  explicit LockFilterManager(Ctx ctx) : _ctx(std::move(ctx)) {}

  void Lock() {
    _ctx.ClickFilters->AddFilter(_lockFilter);
    _ctx.HoldFilters->AddFilter(_lockFilter);
  }
  void Unlock() {
    _ctx.ClickFilters->RemoveFilter(_lockFilter);
    _ctx.HoldFilters->RemoveFilter(_lockFilter);
  }

 private:
  Ctx _ctx;
  Ref<IFilter> _lockFilter = New<town::NoneFilter>();
};

}  // namespace legacy
