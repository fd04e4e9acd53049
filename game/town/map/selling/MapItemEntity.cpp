/*
 * Links taps on the map, the card's sheet and the end of a sale. A tap hands the item to the card
 * and routes to it; the card's sell button comes back through Sell, which notes the refund and
 * passes the item on. When MapItemSold fires, OnSold leaves the card and lets the noted refund
 * fly.
 */
#include "game/town/map/selling/MapItemEntity.h"

#include "game/data/loot/RewardsExtensions.h"
#include "game/town/map/analytics/MapExtensions.h"
#include "game/town/map/selling/CardDataLogic.h"
#include "game/town/map/selling/MapItemUiView.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town::map {

namespace {

// The route that opens the card is also the one that OnSold names to end it, so both take it from
// here.
RouteState CardState() {
  using namespace UiWidgetIds;
  return {{Backplate, Background, MapItem, BackButton}};
}

}  // namespace

MapItemEntity::MapItemEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  auto cardData = New<CardDataLogic>({_ctx.NetworkClient, _ctx.ShopItemCache});
  _card = AddTo(
      this, New<MapItemUiEntity>({
                .Sheet = RoutedSheet::Sheet::In(_ctx.UiCommon, _ctx.ViewTemplate, _ctx.PlaySound, _ctx.PlayHaptic),
                .Sell = [this](const Ref<data::MapItem>& item) { Sell(item); },
                .IsAwaitConfirm = _ctx.IsAwaitConfirm,
                .MoveMapItem = _ctx.MoveMapItem,
                .GetCardDataAsync = [cardData](int64_t shopItemId) { return cardData->GetCardDataAsync(shopItemId); },
                .SetupCard = _ctx.SetupCard,
                .RewardsConfig = _ctx.RewardsConfig,
                .SetInputLocked = _ctx.SetInputLocked,
                .Analytics = _ctx.Analytics,
            }));
  _ctx.UiCommon->Widgets()->Add(UiWidgetIds::MapItem, _card);
  AddTo(this, _ctx.MapItemClick.Subscribe([this](const Ref<data::MapItem>& item) { ShowMapItemUi(item); }));
  AddTo(this, _ctx.MapItemSold.Subscribe([this] { OnSold(); }));
}

void MapItemEntity::ShowMapItemUi(const Ref<data::MapItem>& item) {
  SendMapItemClicked(*_ctx.Analytics, *item);
  // The item must be set before the route, because the card fills itself from it in Enable and
  // does nothing there without one.
  _card->Setup(item);
  _ctx.UiCommon->Route(CardState());
}

void MapItemEntity::Sell(const Ref<data::MapItem>& item) {
  // Noted before the command runs, as MapItemSold brings no item with it and may fire while the
  // command is still executing.
  _expectedRefund = item->Refund;
  _ctx.SellMapItem->Execute(item);
}

void MapItemEntity::OnSold() {
  if (_card->IsOpen()) {
    _ctx.UiCommon->Undo();
  } else {
    // A link has led elsewhere meanwhile, and the way back would offer what is gone.
    _ctx.UiCommon->EndPassingState(CardState());
  }
  // The exchange empties the field, so another MapItemSold without a new Sell pays nothing. A
  // refund that is missing or 0 gives no flight, sound or haptic.
  if (auto refund = std::exchange(_expectedRefund, std::nullopt); refund && refund->Value > 0) PlayRefund(*refund);
}

void MapItemEntity::PlayRefund(data::GameCurrency refund) {
  RewardReceivedEvent received{.Rewards = {{std::string(NameOf(data::ToRewardType(refund.Type))), refund.Value}}};
  // The callback holds the command and the reward rather than this entity, so the refund can still
  // be granted if the entity goes during the flight.
  _ctx.PlayRewardFx->Execute({
      .AnhoredOffset = {0, 0},
      .Amount = refund.Value,
      .RewardType = data::ToRewardFxType(refund.Type),
      .OnComplete = [command = _ctx.RewardReceived, received] { command->Execute(received); },
  });
  _ctx.PlaySound->Execute(SoundType::Sell);
  TryInvoke(_ctx.PlayHaptic, host::NativeHapticType::SOFT);
}

}  // namespace town::map
