/*
 * Keeps the cards of a category and fetches them again once a refresh request has marked them
 * dirty. Callers of RefreshCategory who come during a request wait for that same request. An
 * arriving answer is stored, passed on to the item cache and then announced, so listeners find
 * both up to date.
 */
#include "game/town/shop/categories/CategoriesDataLogic.h"

#include "game/network/endpoints/ShopRequests.h"
#include "game/town/shop/cards/ShoppingExtensions.h"

namespace town::shop {

CategoriesDataLogic::CategoriesDataLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  constexpr int BlankOffered = 11, BlankObtained = 9;
  _cardsDataSkeleton.assign(BlankOffered, {.Price = 10});
  _cardsDataSkeleton.insert(_cardsDataSkeleton.end(), BlankObtained, {.Status = CardStatus::Placed, .Price = 10});
  AddTo(this, _ctx.Signals->RefreshRequest->Subscribe([this] {
    for (auto& [category, entry] : _entries) entry.IsDirty = entry.IsOvertaken = true;
  }));
}

const std::vector<CardData>& CategoriesDataLogic::GetCategoryCurrData(ShopCategory category) const {
  auto entry = _entries.find(category);
  // Dirty cards are still handed out until new ones arrive. The blanks stand in until the first
  // answer; a category stored as empty stays empty.
  return entry != _entries.end() && entry->second.Cards ? *entry->second.Cards : _cardsDataSkeleton;
}

bool CategoriesDataLogic::IsCategoryDirty(ShopCategory category) const {
  return !_entries.contains(category) || _entries.at(category).IsDirty;
}

Task<> CategoriesDataLogic::RefreshCategory(ShopCategory category) {
  if (!IsCategoryDirty(category)) co_return;
  auto counter = _ctx.Signals->RefreshCounter;
  counter->Set(counter->Value() + 1);
  auto fetch = _entries[category].Fetch;
  if (!fetch || fetch.IsDone()) _entries[category].Fetch = fetch = Fetch(category);
  // Errors end here, so that the counter raised above is lowered again.
  try {
    co_await fetch;
  } catch (const OperationCancelled&) {
  } catch (...) {
    Log::Exception();
  }
  counter->Set(counter->Value() - 1);
}

Task<> CategoriesDataLogic::Fetch(ShopCategory category) {
  auto type = ShoppingExtensions::TryConvert(category);
  if (!type) {
    Log::Error("can't conver ShopCategory {} to ShopCategoryType", NameOf(category));
    // Storing nothing makes the category clean, which keeps later refreshes from failing the same
    // way.
    co_return Store(category, {});
  }
  network::ShopCategoryRequest request(_ctx.NetworkClient);
  while (IsCategoryDirty(category)) {
    _entries[category].IsOvertaken = false;
    auto answer = co_await request.GetAsync(*type);
    // The category stays dirty, by which the caller can tell that the fetch failed.
    if (!answer || IsDisposed()) co_return;
    Store(category, answer->ShopItems);
  }
}

void CategoriesDataLogic::Store(ShopCategory category, const std::vector<data::ShopItemData>& items) {
  auto& entry = _entries[category];
  entry.Cards = ShoppingExtensions::ConvertAll(items);
  // Marked while the request was under way, the category stays dirty, and the loop in Fetch asks
  // once more.
  entry.IsDirty = std::exchange(entry.IsOvertaken, false);
  for (auto& card : *entry.Cards) _ctx.ItemCache->UpdateItem(card);
  _categoryUpdated->Execute(category);
}

}  // namespace town::shop
