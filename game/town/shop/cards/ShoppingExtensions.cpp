/*
 * Turns a backend item into the card that the shop shows, and translates categories, currencies
 * and partners between the two sides. TryConvertOrLog fills the card in steps whose order matters:
 * the loot pack fills gaps left by the meta, the status is worked out from the price, and labels
 * may overrule the kind that the meta gave. An item without a key, price or name is refused with a
 * logged reason.
 */
#include "game/town/shop/cards/ShoppingExtensions.h"

#include <sstream>

#include "engine/text/StringTables.h"
#include "game/core/ext/StringExtensions.h"
#include "game/core/localization/Localize.h"

namespace town::shop::ShoppingExtensions {

namespace {

constexpr std::string_view DistrictProgressPrefix = "district_progress_";
constexpr std::string_view ExperiencePrefix = "experience_";

// Labels are compared whole and with their case, so "S" is a small decor and "s" is nothing.
constexpr std::pair<std::string_view, CardType> TypeLabels[] = {
    {"small", CardType::SmallDecor},    {"S", CardType::SmallDecor},     {"medium", CardType::MediumDecor},
    {"M", CardType::MediumDecor},       {"large", CardType::LargeDecor}, {"L", CardType::LargeDecor},
    {"character", CardType::Character}, {"person", CardType::Character}, {"car", CardType::Vehicle},
    {"vehicle", CardType::Vehicle},     {"energy", CardType::Energy},    {"coins", CardType::Coins},
    {"district", CardType::District}};

// The rest of the label must be one whole number that fits an int. The stream skips blanks, so
// "experience_ 9" gives 9; "experience_9x" gives nothing, because reading one more character
// succeeds.
std::optional<int> TryParseInt32(std::string_view label, std::string_view prefix) {
  if (!label.starts_with(prefix)) return {};
  std::istringstream rest{std::string(label.substr(prefix.size()))};
  int number = 0;
  char more = 0;
  if (rest >> number && !(rest >> more)) return number;
  return {};
}

// Of several labels of one kind, the last counts.
void ParseLabels(const std::vector<std::string>& labels, CardData& card) {
  for (auto& label : labels) {
    for (auto [name, type] : TypeLabels) {
      if (label == name) card.CardType = type;
    }
    if (auto percent = TryParseInt32(label, DistrictProgressPrefix)) {
      // 25 percent already fills the displayed progress: 10 gives 0.4, and 50 gives 2, cut to 1.
      // GetDistrictProgress measures the same label against 100.
      card.DisplayedDistrictProgress = std::clamp(float(*percent) / 25, 0.0f, 1.0f);
    }
    if (auto experience = TryParseInt32(label, ExperiencePrefix)) card.Experience = *experience;
  }
}

bool TakePrice(const data::ShopItemData& item, CardData& card) {
  // A glintra price wins, and the currency price is then not looked at.
  if (item.GlintraPointsPrice) {
    card.Currency = ShopCurrency::Glintra;
    card.Price = *item.GlintraPointsPrice;
    return true;
  }
  auto currency = item.CurrencyPrice ? TryConvertToShopCurrency(item.CurrencyPrice->Type) : std::nullopt;
  // A currency can be found only if CurrencyPrice is there, so its Value can be read below.
  if (!currency) return false;
  card.Currency = *currency;
  card.Price = item.CurrencyPrice->Value;
  return true;
}

// Reads the currency and price from the card, so TakePrice has to run before it.
CardStatus StatusOf(data::ShopItemPurchaseStatus status, const CardData& card) {
  using enum data::ShopItemPurchaseStatus;
  switch (status) {
    case LOCKED: return CardStatus::Locked;
    case CAN_BE_PURCHASED_FOR_POINTS: return CardStatus::CanBuy;
    case OPENED:
      // An opened item at 150 coins is still to be bought; at 0 coins, or at any glintra price, it
      // counts as opened.
      return card.Currency != ShopCurrency::Glintra && card.Price > 0 ? CardStatus::CanBuy : CardStatus::Opened;
    case PLACED: return CardStatus::Placed;
  }
  // Reached by a value outside the cases above, such as one cast from an unknown number.
  Log::Error("unsupported status {}", int(status));
  return CardStatus::None;
}

Localize DescriptionOf(data::DistrictType type) {
  if (type == data::DistrictType::Transactions) return Localize("{@ui_mining_catalog_transactions}");
  return Localize(type == data::DistrictType::Content ? "{@ui_mining_catalog_fun}" : "{@ui_mining_catalog_tovnik}");
}

void TakeMeta(const data::Meta& meta, CardData& card) {
  card.AssetKey = meta.AssetKey;
  card.Partner = ToCardPartner(meta.PartnerCategory);
  card.Name = meta.Name;
  card.ShortDescription = meta.ShortDescription;
  // The card's Meta was set when the card was created, before this call. A district gets a text by
  // its type, and the description in its meta is passed over.
  auto district = card.Meta.As<data::DistrictMeta>();
  card.Description = district ? DescriptionOf(district->GetDistrictType()).ToString() : meta.Description;
  // Other types leave the kind to the labels, which are read later and can also replace what is
  // set here.
  if (meta.Type == data::MapItemType::PERSON) card.CardType = CardType::Character;
  if (meta.Type == data::MapItemType::VEHICLE) card.CardType = CardType::Vehicle;
}

// It speaks where the meta is silent.
void TakeLootPack(const data::LootPackData& pack, CardData& card) {
  card.LootPack = pack.Reward;
  if (card.AssetKey.empty()) card.AssetKey = pack.AssetKey;
  if (card.Name.empty()) card.Name = pack.Name;
  if (card.Description.empty()) card.Description = pack.Description;
}

void TakeAppearance(const data::ShopItemAppearanceData& appearance, CardData& card) {
  if (appearance.UnlockingAction) card.UnlockDescription = appearance.UnlockingAction->Description;
  if (appearance.PurchaseSuccess) card.PurchaseSuccessText = appearance.PurchaseSuccess->Text;
  if (auto& button = appearance.PurchaseButton) {
    card.PurchaseButtonTitle = button->Title;
    if (button->LockedState) {
      card.ButtonCustomText = button->LockedState->Title;
      card.ButtonCustomLink = button->LockedState->Link;
    }
  }
  for (auto& [type, framing] : appearance.VideoOffset) {
    // A framing without a positive zoom is left out. A map that lacks a size makes CardVideoUIView
    // fall back on its default for that size.
    if (framing.Zoom > 0) card.VideoOffset[type] = framing;
  }
}

// Returning nullopt_t lets the caller log and return an empty optional in one statement.
std::nullopt_t Refuse(std::string_view reason) {
  Log::Error("{}", reason);
  return std::nullopt;
}

}  // namespace

std::optional<CardData> TryConvertOrLog(const data::ShopItemData& item) {
  if (!item.Meta && !item.LootPack) return Refuse("meta or loot pack is null");
  CardData card{.Id = item.Id, .Meta = item.Meta};
  if (item.Meta) TakeMeta(*item.Meta, card);
  if (item.LootPack) TakeLootPack(*item.LootPack, card);

  // Meta and loot pack have both had their turn by now, so a pack alone can supply the key and the
  // name.
  if (IsEmpty(card.AssetKey)) return Refuse("asset key is null");
  if (!TakePrice(item, card)) return Refuse("can't get currency and amount");
  if (IsEmpty(card.Name)) return Refuse("name is null");

  card.Status = StatusOf(item.Status, card);
  ParseLabels(item.Labels, card);
  if (item.Appearance) TakeAppearance(*item.Appearance, card);
  return card;
}

std::optional<ShopCurrency> TryConvertToShopCurrency(data::GameCurrencyType type) {
  switch (type) {
    case data::GameCurrencyType::COINS: return ShopCurrency::Coin;
    case data::GameCurrencyType::BIRDS: return ShopCurrency::Bird;
    case data::GameCurrencyType::FISH: return ShopCurrency::Fish;
    // Without a currency TakePrice fails, and the item is refused.
    default: return {};
  }
}

CardPartner ToCardPartner(data::PartnerCategory partner) {
  using enum CardPartner;
  // In the order of the backend's.
  constexpr std::array Partners{Showvik, Pagelume, Gobbla,  Movaro,       Pantrix, Tradory,
                                Tunario, Walletra, Glintra, GlintraScore, Cabbo,   Fuvanta};
  // The backend's value is the index here, so a new partner has to go in at the same place as
  // there. A value past the end makes at() throw.
  return Partners.at(size_t(partner));
}

const PartnerLook* FindLook(const PartnersConfig& looks, CardPartner partner) {
  // Looks are listed by the backend's category, which is converted before comparing; the first
  // match wins. The result points into the config and is good as long as its list stays unchanged.
  auto found = std::ranges::find(looks.Partners, partner, [](auto& look) { return ToCardPartner(look.Category); });
  return found == looks.Partners.end() ? nullptr : &*found;
}

std::vector<CardData> ConvertAll(const std::vector<data::ShopItemData>& items) {
  std::vector<CardData> cards;
  for (auto& item : items) {
    if (auto card = TryConvertOrLog(item)) cards.push_back(*std::move(card));
  }
  return cards;
}

// Both count the same categories in the same order, the shop after its `None`.
ShopCategory ToShopCategory(data::ShopCategoryType type) { return ShopCategory(int(type) + 1); }

std::optional<data::ShopCategoryType> TryConvert(ShopCategory category) {
  // `None` is 0 and would become -1, which is no category of the backend.
  if (category == ShopCategory::None) return std::nullopt;
  return data::ShopCategoryType(int(category) - 1);
}

std::string FormatPrice(double price) {
  auto text = fmt::format("{}", price);
  // 2.5 reads "2.5" in English and "2,5" in any other locale.
  if (The<StringTables>().Locale() != "en") std::ranges::replace(text, '.', ',');
  return text;
}

float GetDistrictProgress(const data::ShopItemData& item) {
  // The first label that can be read decides, whereas ParseLabels lets the last one win. Without
  // such a label the share is 0.
  for (auto& label : item.Labels) {
    if (auto percent = TryParseInt32(label, DistrictProgressPrefix))
      return std::clamp(float(*percent) / 100, 0.0f, 1.0f);
  }
  return 0;
}

}  // namespace town::shop::ShoppingExtensions
