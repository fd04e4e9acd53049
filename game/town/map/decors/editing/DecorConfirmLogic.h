#pragma once

#include "game/town/map/decors/editing/DecorEditingEntity.h"
#include "game/town/map/decors/editing/DecorRequests.h"
#include "game/town/map/purchasing/PurchaseFlow.h"

namespace town::map {

// Between the editor and the backend: starts the edit of what is being bought, and asks for each purchase or move that
// the player confirms. When that fails, the edit goes on.
class DecorConfirmLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<DecorEditingEntity> Editing;
    PurchaseServices Purchasing;
    DecorRequests Requests;
    Observable<> ConfirmPurchasing;
    Observable<> ConfirmMoving;
  };

  explicit DecorConfirmLogic(Ctx ctx);

 private:
  Task<> MoveDecor();
  Task<Ref<data::MapItem>> RequestPurchase(int64_t shopItemId);
  Task<Ref<data::ImmovableMapItem>> RequestMove();
  // Nothing, with a warning, while the player hasn't given it a place.
  Ref<data::ImmovableMapItem> PlacedDecor() const;

  Ctx _ctx;
};

}  // namespace town::map
