#include "game/town/shop/detail/DetailCardSetupLogic.h"

#include "game/analytics/legacy/Extensions.h"
#include "game/core/localization/Localize.h"
#include "game/town/resources/IUserResources.h"
#include "game/town/shop/cards/ShoppingExtensions.h"

namespace town::shop {

namespace {

using ButtonKind = CardCellView::ButtonKind;

// Birds and fish come from districts of their own.
std::optional<data::DistrictType> DistrictThatYields(ShopCurrency currency) {
  if (currency == ShopCurrency::Fish) return data::DistrictType::Transactions;
  if (currency == ShopCurrency::Bird) return data::DistrictType::Content;
  return {};
}

std::string BuyTextOf(const CardData& card) {
  if (card.LootPack) return Localize("{@ui_shop_buy}");
  return Localize(card.CardType == CardType::Character ? "{@ui_shop_settle}" : "{@ui_shop_install}");
}

}  // namespace

void DetailCardSetupLogic::SetupButton(CardCellView& cell, const CardData& card) {
  cell.HideButtons();
  cell.CardUiView->SetUnlockActionText("");
  switch (card.Status) {
    case CardStatus::None: return;
    case CardStatus::CanBuy: return OfferToBuy(cell, card);
    case CardStatus::Locked: return OfferService(cell, card);
    case CardStatus::Placed: cell.ShowButton(ButtonKind::Placed); return;
    case CardStatus::Opened:
      cell.ShowButton(ButtonKind::Opened, PurchaseAction(card, ShopButtonAnalyticsId::ShopPlace))
          .SetLabel(BuyTextOf(card));
  }
}

void DetailCardSetupLogic::OfferToBuy(CardCellView& cell, const CardData& card) {
  auto district = DistrictThatYields(card.Currency);
  if (district && !TryInvoke(_ctx.HasAnyDistrictOfType, *district)) return OfferDistrict(cell, card, *district);
  int owned = _ctx.UserResources->Get(ShopCurrencyToRewardType(card.Currency))->Value();
  if (card.Price > owned) return OfferToEarn(cell, card, owned);

  auto& button = cell.ShowButton(ButtonKind::Buy, PurchaseAction(card, ShopButtonAnalyticsId::ShopBuy));
  button.SetLabel(BuyTextOf(card));
  button.SetAmount(card.Price);
  button.SetIcon(_ctx.Config->CurrencyIcons.at(card.Currency));
}

void DetailCardSetupLogic::OfferDistrict(CardCellView& cell, const CardData& card, data::DistrictType type) {
  auto& button = cell.ShowButton(ButtonKind::ToDistrict);
  button.SetIcon(_ctx.Config->CurrencyIcons.at(card.Currency));
  button.SetButtonAction(OnBehalfOf(this, [this, &button, card, type] {
    button.SetButtonAction({});
    TryInvoke(_ctx.TryPurchaseDistrict, type);
    TryInvoke(_ctx.ReportClick, card, ShopButtonAnalyticsId::ShopToDistrict);
  }));
}

void DetailCardSetupLogic::OfferToEarn(CardCellView& cell, const CardData& card, int owned) {
  auto earn = OnBehalfOf(this, [this, card, owned] {
    bool isPoints = card.Currency == ShopCurrency::Glintra;
    if (card.Currency == ShopCurrency::Coin) {
      TryInvoke(_ctx.OpenMiniGames);
    } else {
      TryInvoke(_ctx.OpenWebView, isPoints ? _ctx.GlintraPointsInfoUrl : _ctx.CurrenciesInfoUrl);
    }
    TryInvoke(_ctx.ReportClick, card, ShopButtonAnalyticsId::ShopEarnCurrency);
    if (isPoints) _ctx.Signals->EarnGlintraPointsClicked->Execute(card, owned);
  });
  auto& button = cell.ShowButton(ButtonKind::Earn, earn);
  button.SetAmount(card.Price - owned);
  button.SetIcon(_ctx.Config->CurrencyIcons.at(card.Currency));
}

void DetailCardSetupLogic::OfferService(CardCellView& cell, const CardData& card) {
  auto* partner = ShoppingExtensions::FindLook(*_ctx.Config->Partners, card.Partner);
  auto& look = partner && !partner->IsOwn ? *partner : _ctx.Config->DefaultPartnerLook;
  cell.CardUiView->SetUnlockActionText(card.UnlockDescription);
  cell.CardUiView->SetUnlockActionFrameColor(look.Ground);
  cell.SetLockedHintType(card.CardType);
  if (card.ButtonCustomLink.empty()) return;

  auto openService = OnBehalfOf(this, [this, card] {
    TryInvoke(_ctx.OpenWebView, card.ButtonCustomLink);
    analytics::SendShopServiceButtonClicked(*_ctx.LegacyAnalytics, NameOf(card.Partner), card.Id,
                                            card.Meta ? card.Meta->BusinessId : "");
  });
  auto& button = cell.ShowButton(ButtonKind::Service, openService);
  button.SetLabel(card.ButtonCustomText);
  button.SetIcon(look.Picture);
}

std::function<void()> DetailCardSetupLogic::PurchaseAction(const CardData& card, ShopButtonAnalyticsId button) {
  return OnBehalfOf(this, [this, card, button] {
    TryInvoke(_ctx.Purchase, card);
    TryInvoke(_ctx.ReportClick, card, button);
  });
}

}  // namespace town::shop
