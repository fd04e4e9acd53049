#pragma once

#include "engine/streams/Property.h"
#include "engine/streams/SerialDisposable.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/network/endpoints/ShopRequests.h"

namespace town::shop {

// Pays for an item in points: tells the backend of the intent, and asks how it stands until it has ended or expired.
class GlintraPointsPaymentLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<network::INetworkClient> NetworkClient;
    // Once for each payment. One that has failed here may still go through at the backend.
    std::function<void(bool isPaid)> OnEnded;
  };

  explicit GlintraPointsPaymentLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  Ref<ReadOnlyProperty<bool>> IsRunning() const { return _isRunning; }
  // Does nothing while one is running.
  Task<> PurchaseItem(int64_t shopItemId);

 private:
  Task<> Poll();
  void PollAfter(const Ref<SerialDisposable>& timer, const std::string& milliseconds);
  void End(bool isPaid);

  Ctx _ctx;
  Ref<Property<bool>> _isRunning = AddTo(this, New<Property<bool>>(false));
  Ref<data::PollingData> _pollingData;
  Ref<SerialDisposable> _expiration = AddTo(this, New<SerialDisposable>());
  Ref<SerialDisposable> _interval = AddTo(this, New<SerialDisposable>());
  Ref<SerialDisposable> _timeout = AddTo(this, New<SerialDisposable>());
  // Only the answer to the latest counts.
  int _polls = 0;
};

}  // namespace town::shop
