/*
 * Leads the player through a payment in points on one sheet, whose state decides which group of
 * the view is shown and which events are reported. Setup stores the item and resets the state to
 * the question; the purchase button hands the item to the payment logic, whose end moves the state
 * to success or failure. While the payment runs, input is locked and the spinner counter is
 * raised. The state outlives hiding, so the sheet comes back as it was left until the next Setup.
 */
#include "game/town/shop/payments/GlintraPointsPaymentUIEntity.h"

#include "engine/streams/Timers.h"
#include "game/analytics/typed/TallyxAnalytics.h"
#include "game/town/plaque/IGlintraPlaque.h"
#include "game/town/shop/payments/GlintraPointsPaymentLogic.h"
#include "game/town/shop/payments/GlintraPointsPaymentUIView.h"
#include "game/town/shop/spinner/ShopScreenSpinnerLogic.h"
#include "game/town/ui/widgets/WaitSign.h"
#include "game/ui/quor/common/UiButton.h"

namespace town::shop {

// The base takes the screen and the template out of ctx before ctx is moved into the member; bases
// are initialised first, so this order holds.
GlintraPointsPaymentUIEntity::GlintraPointsPaymentUIEntity(Ctx ctx)
    : RoutedSheet(ctx.Screen.SheetOf(ctx.ViewTemplate, ShopNavigationSource::GlintraPointsPayment)),
      _ctx(std::move(ctx)),
      _view(RootView<GlintraPointsPaymentUIView>()) {
  _logic = AddTo(this, New<GlintraPointsPaymentLogic>({
                           .NetworkClient = _ctx.Screen.NetworkClient,
                           .OnEnded = [this](bool isPaid) { isPaid ? OnPaid() : OnFailed(); },
                       }));
  // The logic clears IsRunning before it calls OnEnded, so the lock is already lifted when OnPaid
  // or OnFailed runs.
  AddTo(this, _logic->IsRunning()->Changes().Subscribe([this](bool isRunning) { OnRunning(isRunning); }));
  AddTo(this, New<ShopScreenSpinnerLogic>({_isShown, _refreshCounter, _view->Spinner}));

  AddTo(this, _view->PurchaseButton->Clicked().Subscribe([this] { OnPurchaseButtonClicked(); }));
  AddTo(this, _view->RejectButton->Clicked().Subscribe([this] { OnRejectButtonClicked(); }));
  AddTo(this, _view->PlaceButton->Clicked().Subscribe([this] { OnPlaceButtonClicked(); }));
  AddTo(this, _view->BackButton->Clicked().Subscribe([this] { OnBackButtonClicked(); }));
  AddTo(this, _ctx.ApplicationFocusChanged.Subscribe([this](bool hasFocus) {
    // Without an item there is nothing to report, and Payment would throw.
    if (!hasFocus && _setupData) OnFocusLost();
  }));
}

void GlintraPointsPaymentUIEntity::Setup(const ShopItemPurchaseEvent& purchase) {
  // OnPaid and OnFailed read the stored item when the payment ends, so replacing it midway would
  // credit the result to another one.
  if (_logic->IsRunning()->Value()) return;
  _setupData = purchase;
  _paymentState = PaymentState::Default;
}

void GlintraPointsPaymentUIEntity::PlayShow(Callback onComplete) {
  _isShown->Set(true);
  auto& tallyx = *_ctx.TallyxAnalytics;
  // After a paid item has been handed on for placing, the state is still Success, so coming back
  // shows that group and not the question.
  if (_paymentState == PaymentState::Default) _view->ShowQuestionGroup();
  if (_paymentState == PaymentState::Success) _view->ShowSuccessGroup();
  if (_paymentState == PaymentState::Failure) _view->ShowFailedGroup();
  // Before the first Setup only the group is shown: the card, its texts and the events all need
  // the item.
  if (_setupData) {
    TryInvoke(_ctx.Screen.SetupCard, {.CardUiView = _view->Card,
                                      .CardData = _setupData->CardData,
                                      .Category = ShopCategory::Glintra,
                                      .CurrentScreen = ShopNavigationSource::ShopCard});
    _view->SetTexts(_setupData->CardData);
    if (_paymentState == PaymentState::Default) tallyx.ShopPointsPaymentScreenShown(Payment());
    if (_paymentState == PaymentState::Success) tallyx.ShopPointsPaymentSuccessScreenShown(Payment());
    if (_paymentState == PaymentState::Failure) tallyx.ShopPointsPaymentFailureScreenShown(Payment());
  }
  RoutedSheet::PlayShow(std::move(onComplete));
}

void GlintraPointsPaymentUIEntity::PlayHide(Callback onComplete) {
  _isShown->Set(false);
  // Otherwise a step back that is still waiting would be sent after the sheet has closed.
  _delayedUndo->Set(nullptr);
  // A link may lead away from the spinner.
  if (_logic->IsRunning()->Value()) _ctx.WaitSign->While(_logic->IsRunning());
  // The event is that of the state at the time of hiding, so a sheet closed after a successful
  // payment reports the success screen as closed and not the question.
  if (auto& tallyx = *_ctx.TallyxAnalytics; _setupData) {
    if (_paymentState == PaymentState::Default) tallyx.ShopPointsPaymentScreenClosed(Payment());
    if (_paymentState == PaymentState::Success) tallyx.ShopPointsPaymentSuccessScreenClosed(Payment());
    if (_paymentState == PaymentState::Failure) tallyx.ShopPointsPaymentFailureScreenClosed(Payment());
  }
  RoutedSheet::PlayHide(std::move(onComplete));
}

void GlintraPointsPaymentUIEntity::OnFocusLost() {
  auto& tallyx = *_ctx.TallyxAnalytics;
  if (_paymentState == PaymentState::Default) tallyx.ShopPointsPaymentAppQuit(Payment());
  if (_paymentState == PaymentState::Success) tallyx.ShopPointsPaymentSuccessAppQuit(Payment());
  if (_paymentState == PaymentState::Failure) tallyx.ShopPointsPaymentFailureAppQuit(Payment());
}

void GlintraPointsPaymentUIEntity::OnPurchaseButtonClicked() {
  if (!_setupData) return Log::Error("Card data is null");
  // Only the question can lead to a payment. After a success or a failure a tap does nothing until
  // Setup has brought the question back.
  if (_paymentState != PaymentState::Default) return;
  _ctx.TallyxAnalytics->ShopPointsPaymentTapPurchaseConfirm(Payment());
  // Not awaited, as the result comes back through OnEnded.
  _logic->PurchaseItem(_setupData->CardData.Id);
}

void GlintraPointsPaymentUIEntity::OnRejectButtonClicked() {
  if (_setupData) _ctx.TallyxAnalytics->ShopPointsPaymentTapPurchaseCancel(Payment());
  Leave();
}

void GlintraPointsPaymentUIEntity::OnPlaceButtonClicked() {
  if (!_setupData) return Log::Error("Setup data is null");
  _ctx.TallyxAnalytics->ShopPointsPaymentTapPurchaseComplete(Payment());
  // The sheet doesn't close itself here; what follows is up to the handler. Only an item without
  // Meta, which can't be placed, makes it leave on its own.
  if (_setupData->CardData.Meta) return TryInvoke(_ctx.PlaceMapItem, *_setupData);
  Log::Error("place card data with no meta isn't support");
  Leave(false);
}

// A second tap only puts the step back off, and whatever else closes the screen meanwhile takes its place.
void GlintraPointsPaymentUIEntity::OnBackButtonClicked() {
  _ctx.TallyxAnalytics->ShopPointsPaymentTapPurchaseFailed(Payment());
  _view->HideFailedGroup();
  _delayedUndo->Set(Timer(0.5).Subscribe([this] { Leave(); }));
}

void GlintraPointsPaymentUIEntity::OnRunning(bool isRunning) {
  // The counter is only ever 1 or 0, as the logic runs one payment at a time.
  _refreshCounter->Set(isRunning ? 1 : 0);
  if (isRunning) {
    // Held for as long as the optional has a value. OnDispose empties it too, so a sheet disposed
    // during a payment doesn't keep the input locked.
    _lock.emplace(_ctx.SetInputLocked);
  } else {
    _lock.reset();
  }
}

void GlintraPointsPaymentUIEntity::OnPaid() {
  // Set before the handlers are called, so that if one of them hides the sheet, PlayHide reports
  // the success screen. The item is there, since a payment can only be started with one.
  _paymentState = PaymentState::Success;
  TryInvoke(_ctx.OnPaid, _setupData->CardData);
  _ctx.GlintraPlaque->Refresh(true);
  // The sheet itself stays open, but for the reports the question ends here and the success screen
  // begins.
  _ctx.TallyxAnalytics->ShopPointsPaymentScreenClosed(Payment());
  _ctx.TallyxAnalytics->ShopPointsPaymentSuccessScreenShown(Payment());
  // A loot pack skips the success group and the celebration, and goes straight to its handler. The
  // state remains Success all the same.
  if (_setupData->CardData.LootPack) return TryInvoke(_ctx.ObtainLootPack, *_setupData);
  _view->ShowSuccessGroup();
  _view->Celebrate();
}

void GlintraPointsPaymentUIEntity::OnFailed() {
  // Also reached when the payment has expired or no answer came. The state blocks another purchase
  // from this sheet until the next Setup.
  _paymentState = PaymentState::Failure;
  TryInvoke(_ctx.OnFailed, _setupData->CardData);
  _ctx.TallyxAnalytics->ShopPointsPaymentScreenClosed(Payment());
  _ctx.TallyxAnalytics->ShopPointsPaymentFailureScreenShown(Payment());
  _view->ShowFailedGroup();
}

void GlintraPointsPaymentUIEntity::Leave(bool byUserAction) const {
  // The flag is true for the reject and back buttons, and false only where an item can't be placed
  // and the sheet leaves by itself.
  _ctx.Screen.Signals->UiUndo->Execute({ShopNavigationSource::GlintraPointsPayment, 1, byUserAction});
}

analytics::PointsPayment GlintraPointsPaymentUIEntity::Payment() const {
  // value() throws if no item has been set up, so there has to be one before anything is reported.
  auto& card = _setupData.value().CardData;
  return {card.Id, card.AssetKey, card.Price};
}

}  // namespace town::shop
