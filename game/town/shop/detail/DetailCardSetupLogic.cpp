/*
 * Picks what stands below a card from its status, the player's balance and the districts they
 * have, and carries out the click. SetupButton clears the cell and hands a buyable card to
 * OfferToBuy and a locked one to OfferService; HandleClick later maps the button that was pressed
 * to an action. The two share no stored state about the card: the button kind is the only link
 * between them. So each kind has to be shown only for cards that its branch in HandleClick can
 * serve.
 */
#include "game/town/shop/detail/DetailCardSetupLogic.h"

#include "game/analytics/named/Extensions.h"
#include "game/core/localization/Localize.h"
#include "game/town/resources/IUserResources.h"
#include "game/town/shop/cards/ShoppingExtensions.h"

namespace town::shop {

namespace {

using ButtonKind = CardCellView::ButtonKind;

// Birds and fish come from districts of their own. Without one, nothing is sold for them.
std::optional<data::DistrictType> DistrictThatYields(ShopCurrency currency) {
  if (currency == ShopCurrency::Fish) return data::DistrictType::Transactions;
  if (currency == ShopCurrency::Bird) return data::DistrictType::Content;
  return {};
}

// Anything but Transactions gets the fun district's text, which fits because the argument comes
// from DistrictThatYields, and that knows just two types.
std::string_view NeededDistrictKeyOf(data::DistrictType type) {
  return type == data::DistrictType::Transactions ? "{@ui_shop_needs_trade_district}" : "{@ui_shop_needs_fun_district}";
}

// The loot pack is tested first, so a pack is bought even if its card type is Character.
std::string_view BuyKeyOf(const CardData& card) {
  if (card.LootPack) return "{@ui_shop_buy}";
  return card.CardType == CardType::Character ? "{@ui_shop_settle}" : "{@ui_shop_install}";
}

// Empty for what can't be locked.
std::string_view LockedHintKeyOf(CardType type) {
  switch (type) {
    case CardType::Character: return "{@ui_shop_unlock_action_type_char_hint}";
    case CardType::District: return "{@ui_shop_unlock_action_type_dist_hint}";
    case CardType::Vehicle: return "{@ui_shop_unlock_action_type_veh_hint}";
    case CardType::LargeDecor:
    case CardType::MediumDecor:
    case CardType::SmallDecor: return "{@ui_shop_unlock_action_type_decor_hint}";
    default: return "";
  }
}

}  // namespace

void DetailCardSetupLogic::SetupButton(CardCellView& cell, const CardData& card) {
  // The same cell is set up again when the resources change, so what an earlier call showed must
  // go first. Otherwise an Earn button would stay beside the new Buy button.
  cell.HideButtons();
  cell.CardUiView->SetUnlockActionText("");
  switch (card.Status) {
    // An outdated card has this status and ends up with no button at all, so it can't be clicked
    // into a purchase.
    case CardStatus::None: return;
    case CardStatus::CanBuy: return OfferToBuy(cell, card);
    case CardStatus::Locked: return OfferService(cell, card);
    case CardStatus::Placed: cell.ShowButton(ButtonKind::Placed); return;
    case CardStatus::Opened: return cell.ShowButton(ButtonKind::Opened).SetLabel(TextOf(BuyKeyOf(card)));
  }
}

// The district is checked before the balance: a player without it is sent there even if they could
// pay. After that the button depends on what is missing. For a price of 150 and 100 owned, Earn
// shows 50 and the price tag appears, as the button tells only the gap. With 150 or more owned,
// missing is 0 or less and Buy shows the full 150.
void DetailCardSetupLogic::OfferToBuy(CardCellView& cell, const CardData& card) {
  // at() throws for a currency without an icon. It runs before the district check, so the config
  // needs an entry for the currency of each buyable card, even where the icon isn't used in the
  // end.
  auto& icon = _ctx.Config->CurrencyIcons.at(card.Currency);
  auto district = DistrictThatYields(card.Currency);
  if (district && !TryInvoke(_ctx.HasAnyDistrictOfType, *district)) {
    cell.ShowPriceTag();
    return cell.ShowButton(ButtonKind::ToDistrict).SetLabel(TextOf(NeededDistrictKeyOf(*district)));
  }
  double missing = card.Price - Owned(card.Currency);
  if (missing > 0) cell.ShowPriceTag();
  auto& button = cell.ShowButton(missing > 0 ? ButtonKind::Earn : ButtonKind::Buy);
  if (missing <= 0) button.SetLabel(TextOf(BuyKeyOf(card)));
  button.SetAmount(missing > 0 ? missing : card.Price);
  button.SetIcon(icon);
}

// The description and the hint appear for a locked card in any case, the button only if the card
// has a link to open. A partner that isn't found or is marked as own gets the default look, for
// the frame as well as for the button's picture.
void DetailCardSetupLogic::OfferService(CardCellView& cell, const CardData& card) {
  auto* partner = ShoppingExtensions::FindLook(*_ctx.Config->Partners, card.Partner);
  auto& look = partner && !partner->IsOwn ? *partner : _ctx.Config->DefaultPartnerLook;
  cell.CardUiView->SetUnlockActionText(card.UnlockDescription);
  cell.CardUiView->SetUnlockActionFrameColor(look.Ground);
  if (auto hint = LockedHintKeyOf(card.CardType); !hint.empty()) cell.ShowLockedHint(TextOf(hint));
  if (card.ButtonCustomLink.empty()) return;

  auto& button = cell.ShowButton(ButtonKind::Service);
  button.SetLabel(card.ButtonCustomText);
  button.SetIcon(look.Picture);
}

// The card is taken by value. Some branches pass it to one callback after another, and the first
// of them may lead to the caller's list being filled anew, which would leave a reference dangling.
void DetailCardSetupLogic::HandleClick(ButtonKind button, CardData card) {
  switch (button) {
    case ButtonKind::Buy: return Purchase(card, ShopButtonAnalyticsId::ShopBuy);
    case ButtonKind::Opened: return Purchase(card, ShopButtonAnalyticsId::ShopPlace);
    case ButtonKind::Earn: return LeadToEarning(card);
    case ButtonKind::Service: return OpenService(card);
    case ButtonKind::Placed: return;
    case ButtonKind::ToDistrict:
      // OfferToBuy shows this button only for a currency that has a district, so value() finds
      // one. For another currency it would throw.
      TryInvoke(_ctx.TryPurchaseDistrict, DistrictThatYields(card.Currency).value(), card.Id);
      TryInvoke(_ctx.ReportClick, card, ShopButtonAnalyticsId::ShopToDistrict);
  }
}

void DetailCardSetupLogic::Purchase(const CardData& card, ShopButtonAnalyticsId button) {
  TryInvoke(_ctx.Purchase, card);
  TryInvoke(_ctx.ReportClick, card, button);
}

// Coins are earned in the mini games, the other currencies are explained on a web page, and
// Glintra has a page of its own.
void DetailCardSetupLogic::LeadToEarning(const CardData& card) {
  // Read before anything is opened, so that the signal at the end carries the balance at the time
  // of the click.
  int owned = Owned(card.Currency);
  bool isPoints = card.Currency == ShopCurrency::Glintra;
  if (card.Currency == ShopCurrency::Coin) {
    TryInvoke(_ctx.OpenMiniGames);
  } else {
    TryInvoke(_ctx.OpenWebView, isPoints ? _ctx.GlintraPointsInfoUrl : _ctx.CurrenciesInfoUrl);
  }
  TryInvoke(_ctx.ReportClick, card, ShopButtonAnalyticsId::ShopEarnCurrency);
  if (isPoints) _ctx.Signals->EarnGlintraPointsClicked->Execute(card, owned);
}

void DetailCardSetupLogic::OpenService(const CardData& card) {
  TryInvoke(_ctx.OpenWebView, card.ButtonCustomLink);
  analytics::SendShopServiceButtonClicked(*_ctx.LegacyAnalytics, NameOf(card.Partner), card.Id,
                                          card.Meta ? card.Meta->BusinessId : "");
}

int DetailCardSetupLogic::Owned(ShopCurrency currency) const {
  return _ctx.UserResources->Get(ShopCurrencyToRewardType(currency))->Value();
}

// try_emplace looks up and inserts in one step: a new key gets an empty text, which is then
// filled. The map keeps only a view of the key, so pass string literals or other text that
// outlives this object. The returned reference stays valid when more texts are added, as map nodes
// don't move.
const std::string& DetailCardSetupLogic::TextOf(std::string_view key) {
  auto [text, isNew] = _texts.try_emplace(key);
  if (isNew) text->second = Localize(std::string(key));
  return text->second;
}

}  // namespace town::shop
