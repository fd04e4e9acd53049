/*
 * Works out what each thing of the catalogue is to the player: its category, whether it is locked,
 * to be paid in points, free to place or standing already, and its price. The answers rest on two
 * states, the town and the purchases. Presents and things paid for in points wait in Unplaced
 * until Acquire turns them into a placed thing. Event handlers at the end keep the lists of used
 * services, sold things and sold-out currencies that StatusOf and ExperienceFor read.
 */
#include "standins/backend/town/Shop.h"

#include "standins/backend/Event.h"
#include "standins/backend/routes/Wallet.h"

namespace standins::backend {

RULES(ShopRules)
RULES(VideoOffsets)
STATE(Purchases)

namespace {

bool IsAmong(const std::vector<std::string>& names, const std::string& name) {
  return std::ranges::find(names, name) != names.end();
}

// The player may have several of a kind. False when there is none.
bool TakeOne(std::vector<std::string>& models, const std::string& model) {
  auto one = std::ranges::find(models, model);
  if (one == models.end()) return false;
  models.erase(one);
  return true;
}

// The currencies in which each thing has its price, without the points.
constexpr std::pair<const char*, int Loot::*> Currencies[] = {
    {"Coins", &Loot::Coins}, {"Birds", &Loot::Birds}, {"Fish", &Loot::Fish}};

// A building that stands in the town can be bought once more when one of the currencies in its
// price is sold out. Other kinds can't, and a price in points alone doesn't count.
bool IsSoldAgain(const Purchases& purchases, const Item& item) {
  if (item.Kind() != ItemKind::IMMOVABLE) return false;
  return std::ranges::any_of(Currencies, [&](auto& currency) {
    return item.Price.*currency.second > 0 && IsAmong(purchases.SoldOut, currency.first);
  });
}

// The first match decides, so something with a price in both points and fish is listed under
// points. Whatever has no listed tag needs its partner in CategoryByPartner, as at() throws for a
// missing key.
Category CategoryOf(const ShopRules& shop, const Item& item) {
  if (item.Kind() == ItemKind::DISTRICT) return Category::DISTRICT;
  if (item.Price.Points > 0) return Category::GLINTRA_POINTS;
  if (item.Price.Birds > 0 || item.Price.Fish > 0) return Category::SECRET;
  for (auto& tag : item.Model.Tags) {
    if (shop.CategoryByTag.contains(tag)) return shop.CategoryByTag.at(tag);
  }
  return shop.CategoryByPartner.at(item.Partner);
}

}  // namespace

void Pack::Fields(engine::Fields& f) {
  f("Id", Id);
  f("Model", Model);
  f("Description", Description);
  f("Points", Points);
  f("Reward", Reward);
}

void VideoOffset::Fields(engine::Fields& f) {
  f("offsetX", OffsetX);
  f("offsetY", OffsetY);
  f("zoom", Zoom);
}

void ShopRules::Service::Fields(engine::Fields& f) {
  f("Task", Task);
  f("Title", Title);
  f("Link", Link);
}

void ShopRules::PollingTimes::Fields(engine::Fields& f) {
  f("Interval", Interval);
  f("Timeout", Timeout);
  f("Expiration", Expiration);
  f("Settling", Settling);
}

void ShopRules::Fields(engine::Fields& f) {
  f("Categories", Categories);
  f("PreviewLength", PreviewLength);
  f("Pinned", Pinned);
  f("CategoryByTag", CategoryByTag);
  f("CategoryByPartner", CategoryByPartner);
  f("Services", Services);
  f("Packs", Packs);
  f("PayTitle", PayTitle);
  f("UsualVideoOffset", UsualVideoOffset);
  f("Polling", Polling);
}

const Pack* ShopRules::FindPack(int64_t id) const {
  auto found = std::ranges::find(Packs, id, &Pack::Id);
  return found == Packs.end() ? nullptr : &*found;
}

void Payment::Fields(engine::Fields& f) {
  f("RequestId", RequestId);
  f("Number", Number);
  f("Begun", Begun);
  f("IsPaid", IsPaid);
}

// Unplaced and Gifts name a model once for each thing, so repeats count. UsedServices, Sold and
// SoldOut hold a name just once, since their handlers look before they add.
void Purchases::Fields(engine::Fields& f) {
  f("Payments", Payments);
  f("PaymentsEver", PaymentsEver);
  f("Unplaced", Unplaced);
  f("UsedServices", UsedServices);
  f("Sold", Sold);
  f("Gifts", Gifts);
  f("SoldOut", SoldOut);
}

// Moves the mark of a present from the list to the thing itself. Gifts matched by an unplaced
// thing stay listed, the others mark equal things in the town. With two trees in Gifts and one in
// Unplaced, one tree stays and the other marks a tree in the town. A second run finds nothing left
// to move.
void MarkGifts(Town& town, Purchases& purchases) {
  auto unplaced = purchases.Unplaced;
  auto onMap = std::ranges::stable_partition(purchases.Gifts, [&](auto& model) { return TakeOne(unplaced, model); });
  std::vector<std::string> models(onMap.begin(), onMap.end());
  purchases.Gifts.erase(onMap.begin(), onMap.end());
  auto mark = [&](Placed& thing) {
    // Something marked already is passed over, or it would use up a present that belongs to an
    // equal thing.
    if (!thing.IsGift) thing.IsGift = TakeOne(models, thing.Item);
  };
  std::ranges::for_each(town.Roamers, mark);
  for (auto& district : town.Districts) std::ranges::for_each(district.Decors, mark);
}

std::vector<const Item*> ItemsOf(Call& call, Category category) {
  auto& catalogue = call.Rules<Catalogue>();
  auto& shop = call.Rules<ShopRules>();
  std::vector<const Item*> items;
  if (category == Category::PROMO) {
    // Pinned things come first, in the order of the rules, whether they are offered or not.
    for (auto& key : shop.Pinned) items.push_back(&catalogue.OfModel(key));
  }
  for (auto& item : catalogue.Items) {
    if (item.IsOffered && CategoryOf(shop, item) == category) items.push_back(&item);
  }
  return items;
}

int CountIn(const Town& town, const Item& item) {
  auto count = [&](const auto& things) { return int(std::ranges::count(things, item.Model.Key, &Placed::Item)); };
  int all = count(town.Roamers);
  for (auto& district : town.Districts) all += count(district.Decors);
  return all;
}

OfferStatus StatusOf(Call& call, const Item& item) { return StatusOf(TownOf(call), call.State<Purchases>(), item); }

// The order of the checks matters. What waits to be placed comes first, so a present can be placed
// even if it isn't offered, its service is unused or an equal thing already stands there.
OfferStatus StatusOf(const Town& town, const Purchases& purchases, const Item& item) {
  if (IsAmong(purchases.Unplaced, item.Model.Key)) return OfferStatus::OPENED;
  if (CountIn(town, item) > 0 && !IsSoldAgain(purchases, item)) return OfferStatus::PLACED;
  if (!item.IsOffered) return OfferStatus::LOCKED;
  if (item.NeedsService && !IsAmong(purchases.UsedServices, item.Partner)) return OfferStatus::LOCKED;
  return item.Price.Points > 0 ? OfferStatus::CAN_BE_PURCHASED_FOR_POINTS : OfferStatus::OPENED;
}

Loot PriceOf(const Town& town, const Purchases& purchases, const Item& item) {
  if (IsAmong(purchases.Unplaced, item.Model.Key)) return {};
  // Each further building of a kind costs more: with two in the town and a price of 100 coins, the
  // third costs 300. Points are left out, as TryPayInPoints charges them.
  int times = item.Kind() == ItemKind::IMMOVABLE ? CountIn(town, item) + 1 : 1;
  return {.Coins = item.Price.Coins * times, .Birds = item.Price.Birds * times, .Fish = item.Price.Fish * times};
}

// Experience is earned once for each model. It must be asked for before the thing is put into the
// town, as otherwise it counts as had and gives 0. CountIn sees roamers and decors only, so
// districts are looked up separately.
int ExperienceFor(Call& call, const Item& item) {
  bool hasHadIt = IsAmong(call.State<Purchases>().Sold, item.Model.Key) || CountIn(TownOf(call), item) > 0 ||
                  std::ranges::count(TownOf(call).Districts, item.Model.Key, &District::Item) > 0;
  return hasHadIt ? 0 : item.Experience;
}

Placed Acquire(Call& call, const Item& item) {
  switch (StatusOf(call, item)) {
    case OfferStatus::LOCKED: throw Refusal("not-offered");
    case OfferStatus::CAN_BE_PURCHASED_FOR_POINTS: throw Refusal("not-paid");
    case OfferStatus::PLACED: throw Refusal("placed-already");
    case OfferStatus::OPENED: break;
  }
  auto& purchases = call.State<Purchases>();
  // The price has to be found while the thing is still in Unplaced, since that is what makes it
  // free.
  Charge(call, PriceOf(TownOf(call), purchases, item));
  Placed thing = TownOf(call).Make(item.Model.Key);
  thing.IsGift = TakeOne(purchases.Gifts, item.Model.Key);
  TakeOne(purchases.Unplaced, item.Model.Key);
  return thing;
}

void Give(Call& call, const Item& item) {
  auto& purchases = call.State<Purchases>();
  purchases.Unplaced.push_back(item.Model.Key);
  purchases.Gifts.push_back(item.Model.Key);
}

// False means that it can't be paid for now; a thing without a price in points is refused
// outright. Once paid, an item is in Unplaced and its status is OPENED, so a repeated call takes
// no more points. Packs have no status and are granted at each payment.
bool TryPayInPoints(Call& call, int64_t shopItemId) {
  auto* item = call.Rules<Catalogue>().Find(shopItemId);
  auto* pack = call.Rules<ShopRules>().FindPack(shopItemId);
  int points = item ? item->Price.Points : pack ? pack->Points : 0;
  if (points == 0) throw Refusal("not-for-points");
  if (call.State<Wallet>().Points < points) return false;
  if (item && StatusOf(call, *item) != OfferStatus::CAN_BE_PURCHASED_FOR_POINTS) return false;

  Charge(call, {.Points = points});
  if (item) call.State<Purchases>().Unplaced.push_back(item->Model.Key);
  if (pack) Grant(call, pack->Reward);
  return true;
}

ON_EVENT(UnlockItemsOfService) {
  if (event.Name != "UsedService") return;
  auto& used = call.State<Purchases>().UsedServices;
  if (!IsAmong(used, event.Subject)) used.push_back(event.Subject);
}

// It takes long to find out, so it isn't asked anew for each item. A visit is for who has had all of it before.
ON_EVENT(RememberWhatIsSoldOut) {
  if (event.Name != "Built" && event.Name != "Visited") return;
  auto& purchases = call.State<Purchases>();
  for (auto [name, currency] : Currencies) {
    // Districts and things without a price in this currency don't stand in the way. The rest must
    // each have been sold once or stand in the town now, whether offered or not.
    bool hasHadAll = std::ranges::all_of(call.Rules<Catalogue>().Items, [&](const Item& item) {
      return item.Kind() == ItemKind::DISTRICT || item.Price.*currency == 0 ||
             IsAmong(purchases.Sold, item.Model.Key) || CountIn(TownOf(call), item) > 0;
    });
    if (hasHadAll && !IsAmong(purchases.SoldOut, name)) purchases.SoldOut.push_back(name);
  }
}

// ExperienceFor reads this list, so selling a thing and buying it again doesn't earn its
// experience twice.
ON_EVENT(RememberWhatWasSold) {
  if (event.Name != "Sold") return;
  auto& sold = call.State<Purchases>().Sold;
  if (!IsAmong(sold, event.Subject)) sold.push_back(event.Subject);
}

}  // namespace standins::backend
