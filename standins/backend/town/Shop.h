#pragma once

#include "standins/backend/town/Town.h"

namespace standins::backend {

enum class Category : uint8_t { PROMO, TOVNIK, CONTENT, TRANSACTIONAL, GLINTRA_POINTS, SECRET, DISTRICT };
BOOST_DESCRIBE_ENUM(Category, PROMO, TOVNIK, CONTENT, TRANSACTIONAL, GLINTRA_POINTS, SECRET, DISTRICT)

// For what costs points, `OPENED` says that they are paid.
enum class OfferStatus : uint8_t { LOCKED, CAN_BE_PURCHASED_FOR_POINTS, OPENED, PLACED };
BOOST_DESCRIBE_ENUM(OfferStatus, LOCKED, CAN_BE_PURCHASED_FOR_POINTS, OPENED, PLACED)

// Coins or energy for points, as often as the player likes.
struct Pack {
  void Fields(engine::Fields& f);

  int64_t Id = 0;
  ModelFacts Model;
  std::string Description;
  int Points = 0;
  Loot Reward;
};

// The sizes of card on which a video plays.
enum class CardSize : uint8_t { small, medium, large, extra };
BOOST_DESCRIBE_ENUM(CardSize, small, medium, large, extra)

// How a video lies on its card.
struct VideoOffset {
  void Fields(engine::Fields& f);

  float OffsetX = 0, OffsetY = 0, Zoom = 1;
};

// By the keys of the models. The gallery's page for that copies the whole file.
using VideoOffsets = std::map<std::string, std::map<CardSize, VideoOffset>>;

// How the catalogue is laid out in the shop, and what else is sold there.
struct ShopRules {
  // What a locked item says of its partner.
  struct Service {
    void Fields(engine::Fields& f);

    std::string Task, Title, Link;
  };

  // In milliseconds.
  struct PollingTimes {
    void Fields(engine::Fields& f);

    int Interval = 0, Timeout = 0, Expiration = 0;
    int Settling = 0;
  };

  void Fields(engine::Fields& f);

  // Nothing for an unknown id.
  const Pack* FindPack(int64_t id) const;

  std::vector<Category> Categories;
  int PreviewLength = 0;
  // By the keys of their models.
  std::vector<std::string> Pinned;
  std::map<std::string, Category> CategoryByTag, CategoryByPartner;
  std::map<std::string, Service> Services;
  std::vector<Pack> Packs;
  std::string PayTitle;
  // On a large card, for a video that has no framing of its own.
  VideoOffset UsualVideoOffset;
  PollingTimes Polling;
};

struct Payment {
  void Fields(engine::Fields& f);

  std::string RequestId;
  // Of the transaction.
  int Number = 0;
  DateTime Begun;
  bool IsPaid = false;
};

// What the shop knows of a player beyond their map.
struct Purchases {
  void Fields(engine::Fields& f);

  // Those of the last day, in which a client may ask for them.
  std::vector<Payment> Payments;
  int PaymentsEver = 0;
  // The models that are paid in points, or were given, and not placed yet.
  std::vector<std::string> Unplaced;
  std::vector<std::string> UsedServices;
  // The models that they have had, and sold.
  std::vector<std::string> Sold;
  // The unplaced ones that were given. A prepared file, or one from before things had marks, names also those on the
  // map.
  std::vector<std::string> Gifts;
  // The currencies for which they have had everything, but for districts.
  std::vector<std::string> SoldOut;
};

// Takes the presents that are on the map out of `Gifts`, and marks them there.
void MarkGifts(Town& town, Purchases& purchases);

std::vector<const Item*> ItemsOf(Call& call, Category category);
// Of decors, people and vehicles.
int CountIn(const Town& town, const Item& item);
// Each thing stands on the map once, until the player has had all that is sold for a currency: from then on, its
// buildings can be bought again and again.
OfferStatus StatusOf(Call& call, const Item& item);
OfferStatus StatusOf(const Town& town, const Purchases& purchases, const Item& item);
// Each further building of a kind costs as much more as the first. What is paid or was given costs nothing more.
Loot PriceOf(const Town& town, const Purchases& purchases, const Item& item);
// For buying it now. Only the first of its kind brings any, or cheap districts and resold decors would buy levels.
int ExperienceFor(Call& call, const Item& item);

// Pays for an item that is about to be placed, and makes it. Refuses what isn't open to the player.
Placed Acquire(Call& call, const Item& item);
// It can be placed without paying, also beside an equal thing.
void Give(Call& call, const Item& item);
// False when it is declined: the points don't suffice, or the item is the player's already.
bool TryPayInPoints(Call& call, int64_t shopItemId);

}  // namespace standins::backend
