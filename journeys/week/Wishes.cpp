/*
 * Picks from the offers of an outlook those worth saving for. Offers without an item are dropped
 * once they were tried, the others when they are out of reach. The rest are sorted by a seeming
 * price, and one pass from the lowest up takes each whose currencies no earlier wish uses.
 */
#include "journeys/week/Wishes.h"

#include "journeys/week/Sites.h"

namespace journeys {

namespace {

using backend::ItemKind, backend::OfferStatus;

// The shop sells for birds and fish only to those who have a district that yields them.
constexpr std::pair<int backend::Loot::*, const char*> YieldingDistricts[] = {
    {&backend::Loot::Birds, "district_content"}, {&backend::Loot::Fish, "district_transactions"}};

bool IsCrowded(const backend::Town& town) {
  constexpr int NearlyComplete = 60;
  return std::ranges::all_of(town.Districts, [](auto& district) {
    return backend::CompletionOf(Outlook::Catalogue(), district) >= NearlyComplete;
  });
}

bool IsWithinReach(const Outlook& outlook, const Offer& offer) {
  if (offer.Status == OfferStatus::LOCKED || offer.Status == OfferStatus::PLACED) return false;
  // A district that they have already is wanted again once each district of the town has a
  // completion of 60 or more.
  if (offer.Is(ItemKind::DISTRICT) && outlook.Has(*offer.Item) && !IsCrowded(outlook.Town)) return false;
  for (auto [currency, tag] : YieldingDistricts) {
    if (offer.Price.*currency > 0 && !outlook.HasDistrict(tag)) return false;
  }
  return true;
}

// By this the price seems lower.
int LongingFor(const Outlook& outlook, const backend::Item& item) {
  if (std::ranges::count(outlook.Quests, item.Model.Key, &Quest::Subject) > 0) return 3;
  if (item.Kind() == ItemKind::DISTRICT && IsCrowded(outlook.Town)) return 4;
  return outlook.IsAskedFor("Built", item.Model.Key) ? 2 : 1;
}

// What they have comes last, and of that the best that their purse allows.
int SeemingPrice(const Outlook& outlook, const Offer& offer) {
  // What they have is sorted around this number. Prices of 500 and 200 that they can afford become
  // 999,500 and 999,800, so the dearer leads; if they can't, 1,000,500 and 1,000,200, so the
  // cheaper does.
  constexpr int Again = 1'000'000;
  int price = 0;
  for (auto [name, currency] : Currencies) price += offer.Price.*currency;
  if (!offer.Item) return price;
  if (offer.Price.Points > 0 && offer.Status == OfferStatus::OPENED) return 0;
  // A price of 300 counts as 100 when a quest is about the item.
  if (!outlook.Has(*offer.Item)) return price / LongingFor(outlook, *offer.Item);
  return outlook.CanAfford(offer) ? Again - price : Again + price;
}

}  // namespace

std::vector<Offer> WishesOf(const Outlook& outlook, const std::set<int64_t>& packsTried) {
  std::multimap<int, const Offer*> bySeemingPrice;
  for (auto& offer : outlook.Offers) {
    if (offer.Item ? !IsWithinReach(outlook, offer) : packsTried.contains(offer.Id)) continue;
    bySeemingPrice.emplace(SeemingPrice(outlook, offer), &offer);
  }

  std::vector<Offer> wishes;
  for (auto [price, offer] : bySeemingPrice) {
    auto isRival = [&](const Offer& wish) {
      return std::ranges::any_of(Currencies,
                                 [&](auto& kind) { return wish.Price.*kind.second && offer->Price.*kind.second; });
    };
    // An offer without a site is not taken, and so leaves its currencies to later ones. A free
    // offer has no currency to share, so nothing is its rival.
    if (std::ranges::none_of(wishes, isRival) && SiteFor(outlook.Town, *offer)) wishes.push_back(*offer);
  }
  return wishes;
}

}  // namespace journeys
