/*
 * Shows the card of one item and passes its buttons on. Setup chooses the item; Enable sets what
 * the item itself can tell and starts ShowCard, which waits for the shop's data and fills in the
 * rest. The question whether to sell is moved by the dialogue logic and put back on Disable.
 */
#include "game/town/map/selling/MapItemUiEntity.h"

#include "engine/draw/Sprite.h"
#include "engine/streams/Timers.h"
#include "game/data/loot/RewardsExtensions.h"
#include "game/town/map/analytics/MapExtensions.h"
#include "game/town/map/selling/MapItemUiView.h"
#include "game/town/map/selling/SellDialogueAnimationLogic.h"
#include "game/town/shop/cards/CardDetailUIView.h"

namespace town::map {

// The base takes its sheet before the context is moved away. Fields are built in the order of
// their declaration, so _ctx and _view are ready when the dialogue logic needs them.
MapItemUiEntity::MapItemUiEntity(Ctx ctx)
    : RoutedSheet(ctx.Sheet),
      _ctx(std::move(ctx)),
      _view(RootView<MapItemUiView>()),
      _dialogueLogic(AddTo(this, New<SellDialogueAnimationLogic>({_view, _ctx.SetInputLocked}))) {
  _dialogueLogic->ResetToClose();
  AddTo(this, _view->GarbageClicked().Subscribe([this] { OnGarbageClicked(); }));
  AddTo(this, _view->SellClicked().Subscribe([this] { OnSellClicked(); }));
  AddTo(this, _view->MoveClicked().Subscribe([this] { _ctx.MoveMapItem->Execute(_selectedMapItem); }));
  // Once a frame, as the wait ends just before the sheet goes, and one that goes keeps its dots.
  AddTo(this, EveryFrame().Subscribe([this] {
    if (_isOpen) _view->SetWaiting(_ctx.IsAwaitConfirm->Value());
  }));
}

void MapItemUiEntity::Enable() {
  auto item = _selectedMapItem;
  // Without a Setup there is nothing to show, and even the base's Enable is left out.
  if (!item) return;
  RoutedSheet::Enable();
  _view->SetSellEnabled(item->Meta->CanBeSold);
  _view->AskWhetherToSell(item->Type == data::MapItemType::PERSON);
  _view->SetMoveEnabled(item->Type == data::MapItemType::IMMOVABLE);
  if (auto refund = item->Refund; refund && refund->Value > 0) {
    _view->SetRefund(refund->Value, _ctx.RewardsConfig->GetRewardLook(data::ToRewardType(refund->Type)).RewardSprite);
  } else {
    // The view serves one item after another, so the refund of the last one has to be cleared.
    _view->SetRefund(0, nullptr);
  }
  ShowCard(item);
}

void MapItemUiEntity::Disable() {
  RoutedSheet::Disable();
  _dialogueLogic->ResetToClose();
}

void MapItemUiEntity::PlayShow(Callback onComplete) {
  _isOpen = true;
  RoutedSheet::PlayShow(std::move(onComplete));
}

void MapItemUiEntity::PlayHide(Callback onComplete) {
  // Lowered before the hiding starts, so that a sale ending meanwhile doesn't step back from a
  // sheet that is already leaving.
  _isOpen = false;
  RoutedSheet::PlayHide(std::move(onComplete));
}

Task<> MapItemUiEntity::ShowCard(Ref<data::MapItem> item) {
  // The placeholder covers the time of the request, so the card of the item before isn't seen
  // under the new one.
  _view->SetCardEnabled(false);
  auto card = co_await TryInvoke(_ctx.GetCardDataAsync, item->ShopItemId);
  // Much can change during the wait: the entity is disposed, the sheet closes or another item is
  // chosen. If the Bakery's answer comes while the Cat is selected, it stops here. With no card at
  // all, the placeholder simply stays.
  if (IsDisposed() || !IsEnabled() || !card || item != _selectedMapItem) co_return;
  // What stands there has brought its experience, though the shop's card may be from before that.
  card->Experience = 0;
  // A video begins only in a card that is awake.
  _view->SetCardEnabled(true);
  TryInvoke(_ctx.SetupCard, _view->Card, *card, shop::ShopCategory::Tovnik);
  _view->Card->SetUnlockActionText("");
}

void MapItemUiEntity::OnGarbageClicked() {
  // Asked before the switch below changes it: if the question is visible, this tap closes it and
  // counts as a cancelled sale.
  auto report = _dialogueLogic->IsDialogueVisible() ? SendMapItemSellCancelled : SendMapItemSellClicked;
  report(*_ctx.Analytics, *_selectedMapItem);
  _dialogueLogic->PlaySwitchDialogue();
  _ctx.Sheet.PlaySound->Execute(SoundType::TapButtonOk);
}

void MapItemUiEntity::OnSellClicked() {
  SendMapItemSellConfirmed(*_ctx.Analytics, *_selectedMapItem);
  // Checked here too, as Enable merely hides the button that brings up the question.
  if (_selectedMapItem->Meta->CanBeSold) TryInvoke(_ctx.Sell, _selectedMapItem);
}

}  // namespace town::map
