#include "standins/backend/town/Shop.h"

#include <charconv>

#include "standins/backend/Route.h"
#include "standins/backend/missions/Missions.h"
#include "standins/backend/town/Descriptions.h"

namespace standins::backend {

namespace {

// Who comes for a mission finds some of what it asks for at the top. The rest stays in its order.
std::vector<const Item*> WithWhatMissionsAskForFirst(Call& call, const std::vector<const Item*>& items) {
  constexpr size_t Most = 5;
  auto models = ModelsForMissions(call);
  std::vector<const Item*> first, rest;
  for (auto* item : items) {
    bool isSought = std::ranges::any_of(models, [&](auto& model) { return item->Model.Key.starts_with(model); });
    (isSought && first.size() < Most ? first : rest).push_back(item);
  }
  std::ranges::copy(rest, std::back_inserter(first));
  return first;
}

// What only waits for its place comes first, so that a present is found, and what the player has already last.
Json DescribeCategory(Call& call, Category category, size_t most = SIZE_MAX) {
  std::vector<const Item*> open, placed;
  for (auto* item : ItemsOf(call, category))
    (StatusOf(call, *item) == OfferStatus::PLACED ? placed : open).push_back(item);
  if (most == SIZE_MAX) open = WithWhatMissionsAskForFirst(call, open);
  auto& unplaced = call.State<Purchases>().Unplaced;
  std::ranges::stable_partition(open, [&](auto* item) { return std::ranges::count(unplaced, item->Model.Key) > 0; });
  Json offers = Json::array();
  auto offer = [&](const auto& thing) {
    if (offers.size() < most) offers.push_back(DescribeOffer(call, thing));
  };
  for (auto* item : open) offer(*item);
  if (category == Category::GLINTRA_POINTS) std::ranges::for_each(call.Rules<ShopRules>().Packs, offer);
  for (auto* item : placed) offer(*item);
  return {{"category", NameOf(category)}, {"shopItems", offers}};
}

struct PaymentIntent {
  void Fields(engine::Fields& f) {
    f("requestId", RequestId, FieldOption::Required);
    f("shopItemId", ShopItemId, FieldOption::Required);
  }

  std::string RequestId;
  int64_t ShopItemId = 0;
};

}  // namespace

ROUTE(Get, "v2/shop/categories/preview") {
  auto& shop = call.Rules<ShopRules>();
  Json categories = Json::array();
  for (auto category : shop.Categories) categories.push_back(DescribeCategory(call, category, shop.PreviewLength));
  return {{"categories", categories}};
}

ROUTE(Get, "v2/shop/categories/{category}/items") { return DescribeCategory(call, call.Path<Category>("category")); }

// The videos of the shop's cards, by the folders of their models, for whoever frames them.
ROUTE_OF(Json, Get, "Solvarn/Video/Prod/catalog.json", Anyone) {
  Json videos = Json::object();
  for (auto& item : call.Rules<Catalogue>().Items) {
    if (!item.HasVideo) continue;
    auto& key = item.Model.Key;
    size_t slash = key.find('/');
    videos[key.substr(0, slash)].push_back(key.substr(slash + 1));
  }
  return videos;
}

// An item and its description have the same id. Unknown ones are left out.
ROUTE(Get, "v2/shop/items") {
  std::string ids = call.Query(call.HasInQuery("metaIds") ? "metaIds" : "shopItemIds");
  Json offers = Json::array();
  for (auto id : ids | std::views::split(',')) {
    int64_t number = 0;
    if (std::from_chars(id.data(), id.data() + id.size(), number).ec != std::errc()) throw Refusal("bad-request", ids);
    if (auto* item = call.Rules<Catalogue>().Find(number)) offers.push_back(DescribeOffer(call, *item));
    if (auto* pack = call.Rules<ShopRules>().FindPack(number)) offers.push_back(DescribeOffer(call, *pack));
  }
  return offers;
}

// The points go at once, so a payment is whole even if nobody ever asks how it ended.
ROUTE(Post, "v2/shop/items/purchase-intent") {
  auto intent = call.Body<PaymentIntent>();
  auto& purchases = call.State<Purchases>();
  auto& payments = purchases.Payments;
  std::erase_if(payments, [&](auto& earlier) { return call.Now() - earlier.Begun > std::chrono::days(1); });
  auto payment = std::ranges::find(payments, intent.RequestId, &Payment::RequestId);
  if (payment == payments.end()) {
    bool isPaid = TryPayInPoints(call, intent.ShopItemId);
    payment = payments.insert(payments.end(), {intent.RequestId, ++purchases.PaymentsEver, call.Now(), isPaid});
  }
  auto& polling = call.Rules<ShopRules>().Polling;
  return {
      {"transactionId", std::to_string(payment->Number)},
      {"pollParams",
       {{"intervalMillis", std::to_string(polling.Interval)},
        {"timeoutMillis", std::to_string(polling.Timeout)},
        {"expirationMillis", std::to_string(polling.Expiration)}}},
  };
}

ROUTE(Get, "v2/shop/items/purchase-intent/{transaction}/status") {
  auto& payments = call.State<Purchases>().Payments;
  auto payment = std::ranges::find(payments, call.Path<int>("transaction"), &Payment::Number);
  if (payment == payments.end()) throw Refusal("no-such-transaction", "", Refusal::NotFound);
  std::chrono::milliseconds settling(call.Rules<ShopRules>().Polling.Settling);
  bool isSettled = call.HasCome(payment->Begun + settling, settling);
  return {{"status", !isSettled ? "IN_PROGRESS" : payment->IsPaid ? "COMPLETED" : "FAILED"}};
}

}  // namespace standins::backend
