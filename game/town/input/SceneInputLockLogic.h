#pragma once

#include "game/town/input/BaseInputLockLogic.h"
#include "game/town/input/Filters.h"

namespace town {

// Lets no click, hold or drag through to the scene while input is locked.
class SceneInputLockLogic final : public BaseInputLockLogic {
 public:
  struct Ctx {
    Ref<FilterGroup> ClickFilters;
    Ref<FilterGroup> HoldFilters;
    Ref<FilterGroup> DragFilters;
    Observable<bool> SetInputLocked;
    Ref<Property<bool>> IsSceneInputLocked;
  };

  explicit SceneInputLockLogic(Ctx ctx) : _ctx(std::move(ctx)) { Init(_ctx.SetInputLocked); }

 private:
  void Lock() override;
  void Unlock() override;

  Ctx _ctx;
  Ref<IFilter> _filter = New<NoneFilter>();
};

}  // namespace town
