#pragma once

#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/data/player/UserPromocode.h"

namespace network {
class INetworkClient;
}

namespace town::promocodes {

using Service = data::UserPromocode::Promocode::Service;

// One promo code as its card shows it.
struct PromocodesCellViewData {
  promocodes::Service Service{};
  std::string Header;
  std::string Code;
  // Where it is used, with the code in it if the service takes it that way.
  std::string Link;
  // "Until 5 March"
  std::string ExpirationTime;
  bool IsExpired = false;
};

// The promo codes that the player has won. Whether one has expired goes by the backend's clock.
class PromocodesLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<network::INetworkClient> NetworkClient;
    Ref<Property<bool>> HasActivePromocodes;
  };

  explicit PromocodesLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  // When it fails, all stays as it was.
  Task<> UpdatePromocodes();
  // The active ones first.
  std::vector<PromocodesCellViewData> GetPromocodesData() const;

 private:
  bool IsActive(const data::UserPromocode::Promocode& promocode) const;

  Ctx _ctx;
  data::UserPromocode _known;
  // How far the device's clock was ahead of the backend's when that came.
  TimeSpan _clockOffset{};
};

}  // namespace town::promocodes
