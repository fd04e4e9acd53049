/*
 * Reads the shop's catalogue from the rules and answers questions about it: which item has an id
 * or a model, what kind it is, and what its sale brings. An item's kind follows from the folder in
 * its model's key, and the rules for selling build on that kind and on the refund.
 */
#include "standins/backend/town/Catalogue.h"

namespace standins::backend {

RULES(Catalogue)

void Plot::Fields(engine::Fields& f) {
  f("layer", Layer);
  f("minX", MinX);
  f("minY", MinY);
  f("maxX", MaxX);
  f("maxY", MaxY);
}

void ModelFacts::Fields(engine::Fields& f) {
  f("key", Key);
  f("name", Name);
  f("sizeX", Size.x);
  f("sizeY", Size.y);
  f("tags", Tags);
  f("bounds", Plots);
}

void Item::Fields(engine::Fields& f) {
  f("Id", Id);
  f("Model", Model);
  f("Description", Description);
  f("Partner", Partner);
  f("IsOffered", IsOffered);
  f("NeedsService", NeedsService);
  f("HasVideo", HasVideo);
  f("Price", Price);
  f("Experience", Experience);
  f("Welcomes", Welcomes);
}

ItemKind Item::Kind() const {
  if (Model.Key.starts_with("districts/")) return ItemKind::DISTRICT;
  if (Model.Key.starts_with("characters/")) return ItemKind::PERSON;
  if (Model.Key.starts_with("vehicles/")) return ItemKind::VEHICLE;
  return ItemKind::IMMOVABLE;
}

void Catalogue::DecorSize::Fields(engine::Fields& f) {
  f("Label", Label);
  f("Progress", Progress);
}

void Catalogue::Fields(engine::Fields& f) {
  f("FirstDistrict", FirstDistrict);
  f("RefundPercent", RefundPercent);
  f("CoinsPerPoint", CoinsPerPoint);
  f("GiftRefund", GiftRefund);
  f("DearestGiftForSale", DearestGiftForSale);
  f("Sizes", Sizes);
  f("Items", Items);
}

const Item* Catalogue::Find(int64_t id) const {
  // The pointer leads into `Items`, so it holds as long as that list isn't changed.
  auto found = std::ranges::find(Items, id, &Item::Id);
  return found == Items.end() ? nullptr : &*found;
}

const Item& Catalogue::OfModel(std::string_view key) const {
  auto found = std::ranges::find_if(Items, [&](const Item& item) { return item.Model.Key == key; });
  if (found == Items.end()) throw BadData(fmt::format("The catalogue has no '{}'", key));
  return *found;
}

const Catalogue::DecorSize& Catalogue::SizeOf(const Item& decor) const {
  // The longer side chooses the entry, counted from one: a decor of 2 by 3 cells takes the third.
  // Without a size the index would be -1, for which `at` throws, so people and vehicles can't be
  // asked about.
  return Sizes.at(std::max(decor.Model.Size.x, decor.Model.Size.y) - 1);
}

bool Catalogue::IsForSale(const Item& item, bool isGift) const {
  if (item.Kind() == ItemKind::DISTRICT) return false;
  // The refund is worked out as if the item had been bought, since for a present it would be the
  // flat `GiftRefund`, whatever the item costs.
  return !isGift || RefundOf(item, false).Coins <= DearestGiftForSale;
}

Loot Catalogue::RefundOf(const Item& item, bool isGift) const {
  if (isGift) return GiftRefund;
  // Whole numbers round down, for each currency by itself: 50 percent of 15 is 7. Points become
  // coins first, so 3 points at 10 coins each count as 30.
  auto share = [this](int price) { return price * RefundPercent / 100; };
  return {.Coins = share(item.Price.Coins + item.Price.Points * CoinsPerPoint),
          .Birds = share(item.Price.Birds),
          .Fish = share(item.Price.Fish)};
}

}  // namespace standins::backend
