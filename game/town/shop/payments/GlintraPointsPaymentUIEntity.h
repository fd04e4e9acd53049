#pragma once

#include "engine/streams/SerialDisposable.h"
#include "game/town/input/InputLock.h"
#include "game/town/shop/ShopScreenCtx.h"

namespace analytics {
class TallyxAnalytics;
struct PointsPayment;
}  // namespace analytics

namespace town {
class IGlintraPlaque;
class WaitSign;
}  // namespace town

namespace town::shop {

class GlintraPointsPaymentLogic;
class GlintraPointsPaymentUIView;

// The screen that asks before points are spent, waits for the payment, and tells how it has ended.
class GlintraPointsPaymentUIEntity final : public RoutedSheet {
 public:
  struct Ctx {
    ShopScreenCtx Screen;
    Ref<GlintraPointsPaymentUIView> ViewTemplate;
    Ref<Command<bool>> SetInputLocked;
    Ref<town::WaitSign> WaitSign;
    Observable<bool> ApplicationFocusChanged;
    Ref<analytics::TallyxAnalytics> TallyxAnalytics;
    Ref<IGlintraPlaque> GlintraPlaque;
    std::function<void(const CardData&)> OnPaid, OnFailed;
    // What becomes of the item once it is paid.
    std::function<void(const ShopItemPurchaseEvent&)> PlaceMapItem, ObtainLootPack;
  };

  explicit GlintraPointsPaymentUIEntity(Ctx ctx);

  // Only this brings the question back: who returns from placing a paid item isn't asked to pay again.
  void Setup(const ShopItemPurchaseEvent& purchase);

  void PlayShow(Callback onComplete) override;
  void PlayHide(Callback onComplete) override;

 private:
  enum class PaymentState { Default, Success, Failure };

  void OnDispose() override { _lock.reset(); }

  void OnPurchaseButtonClicked();
  void OnRejectButtonClicked();
  void OnPlaceButtonClicked();
  void OnBackButtonClicked();
  void OnRunning(bool isRunning);
  void OnPaid();
  void OnFailed();
  void OnFocusLost();

  void Leave(bool byUserAction = true) const;
  analytics::PointsPayment Payment() const;

  Ctx _ctx;
  Ref<GlintraPointsPaymentUIView> _view;
  Ref<GlintraPointsPaymentLogic> _logic;
  std::optional<ShopItemPurchaseEvent> _setupData;
  PaymentState _paymentState = PaymentState::Default;
  std::optional<InputLock> _lock;
  Ref<Property<bool>> _isShown = AddTo(this, New<Property<bool>>(false));
  Ref<Property<int>> _refreshCounter = AddTo(this, New<Property<int>>(0));
  Ref<SerialDisposable> _delayedUndo = AddTo(this, New<SerialDisposable>());
};

}  // namespace town::shop
