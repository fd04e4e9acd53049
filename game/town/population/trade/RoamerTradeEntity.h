#pragma once

#include "game/town/population/trade/TradeServices.h"

namespace town::population {

// Buys and sells what finds its own place in the town: people, or vehicles. A newcomer is shown to the player, who can
// do nothing else until the camera is there and the experience is on its way.
class RoamerTradeEntity final : public BaseDisposable {
 public:
  struct Ctx {
    // `PERSON` or `VEHICLE`.
    data::MapItemType Type = data::MapItemType::PERSON;
    TradeServices Services;
    // Puts a bought item on the map, and tells where its view is. It may throw.
    std::function<Ref<Transform>(const Ref<data::MapItem>&)> Spawn;
    // Ends when the camera has arrived.
    std::function<Task<>(Ref<Transform>)> FocusPurchased;
    std::function<bool(int64_t mapItemId)> Contains;
    std::function<void(int64_t mapItemId)> Remove;
  };

  explicit RoamerTradeEntity(Ctx ctx);

 private:
  // Answers nothing, and logs that, when there is no place for it.
  Ref<Transform> Spawn(const Ref<data::MapItem>& item);
  // Leaves the screen to whatever the player has there now.
  void AddQuietly(const Ref<data::MapItem>& item);
  Task<> FinalizePurchase(Ref<data::MapItem> item);
  const char* Noun() const;

  Ctx _ctx;
};

}  // namespace town::population
