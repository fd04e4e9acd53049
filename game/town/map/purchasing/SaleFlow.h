#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/data/map/MapItem.h"

namespace town::map {

// The way of every sale: an item leaves the map only when the backend has bought it back.
class SaleFlow final : public BaseDisposable {
 public:
  enum class Obstacle : uint8_t { NotOnTheMap, Refused };

  struct Ctx {
    // Items of other kinds are ignored.
    data::MapItemType Type = data::MapItemType::IMMOVABLE;
    Observable<Ref<data::MapItem>> SellMapItem;
    Ref<Property<bool>> IsAwaitConfirm;
    std::function<bool(int64_t mapItemId)> Contains;
    std::function<Task<bool>(int64_t mapItemId)> Request;
    std::function<void(const Ref<data::MapItem>&)> Remove;
    Ref<Command<>> MapItemSold;
    std::function<void(int64_t mapItemId, Obstacle)> Failed;
  };

  explicit SaleFlow(Ctx ctx);

 private:
  Task<> Sell(Ref<data::MapItem> item);

  Ctx _ctx;
};

}  // namespace town::map
