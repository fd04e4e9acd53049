#pragma once

#include "game/data/loot/RewardType.h"
#include "game/data/shop/ShopItemData.h"

namespace town::shop {

// `Opened` needs no payment before it is placed.
enum class CardStatus { None, CanBuy, Opened, Placed, Locked };
BOOST_DESCRIBE_ENUM(CardStatus, None, CanBuy, Opened, Placed, Locked)

enum class CardType { None, SmallDecor, MediumDecor, LargeDecor, Character, Vehicle, Energy, Coins, District };
BOOST_DESCRIBE_ENUM(CardType, None, SmallDecor, MediumDecor, LargeDecor, Character, Vehicle, Energy, Coins, District)

enum class CardPartner {
  None,
  Tradory,
  Showvik,
  Movaro,
  Pagelume,
  Fuvanta,
  Tunario,
  Gobbla,
  Pantrix,
  Walletra,
  Cabbo,
  GlintraScore,
  Glintra
};
BOOST_DESCRIBE_ENUM(CardPartner, None, Tradory, Showvik, Movaro, Pagelume, Fuvanta, Tunario, Gobbla, Pantrix, Walletra,
                    Cabbo, GlintraScore, Glintra)

enum class ShopCurrency { Coin, Glintra, Bird, Fish };
BOOST_DESCRIBE_ENUM(ShopCurrency, Coin, Glintra, Bird, Fish)

inline data::RewardType ShopCurrencyToRewardType(ShopCurrency currency) {
  using enum data::RewardType;
  return std::array{Coins, GlintraPoints, Birds, Fish}.at(size_t(currency));
}

// An item of the shop as its card shows it: what it is, what it costs, and how it stands with this player. Texts that
// an item doesn't have are empty.
struct CardData {
  int64_t Id = 0;
  // One of the two.
  Ref<data::Meta> Meta;
  std::optional<data::LootBundle> LootPack;
  // Of its picture and its video.
  std::string AssetKey;
  CardStatus Status = CardStatus::None;
  ShopCurrency Currency = ShopCurrency::Coin;
  double Price = 0;
  CardPartner Partner = CardPartner::None;
  std::string Name, Description, ShortDescription;
  std::string PurchaseButtonTitle;
  std::string UnlockDescription;
  shop::CardType CardType = shop::CardType::None;
  // The button of a locked item.
  std::string ButtonCustomText, ButtonCustomLink;
  // Empty for an item without a video.
  std::map<data::VideoOffsetType, data::VideoOffsetData> VideoOffset;
  std::string PurchaseSuccessText;
  // The share of one of a district's four stars that it brings.
  float DisplayedDistrictProgress = 0;
  int Experience = 0;

  // It holds the place of an item that is still being fetched.
  bool IsBlank() const { return AssetKey.empty(); }
};

}  // namespace town::shop
