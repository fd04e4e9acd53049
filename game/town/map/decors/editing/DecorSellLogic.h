#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/map/decors/units/IDecorUnit.h"

namespace town::map {

// Takes a decor off the map, once the backend has bought it back.
class DecorSellLogic final : public BaseDisposable {
 public:
  struct Ctx {
    std::function<Task<bool>(int64_t mapItemId)> RequestSell;
    // Items of other kinds are ignored.
    Observable<Ref<data::MapItem>> SellMapItem;
    Ref<IDecorUnits> DecorUnits;
    Ref<Command<>> MapItemSold;
    Ref<Property<bool>> IsAwaitConfirm;
    std::function<void(int64_t districtId)> RefreshDistrict;
  };

  explicit DecorSellLogic(Ctx ctx);

 private:
  Task<> SellDecor(Ref<data::ImmovableMapItem> decor);

  Ctx _ctx;
};

}  // namespace town::map
