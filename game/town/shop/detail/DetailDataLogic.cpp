/*
 * Supplies cards at once, even outdated ones, and brings them up to date on demand. GetCards
 * strips the status from what is dirty, and Refresh then fetches the category or the single item,
 * after which GetCards should be called again. A counter of refresh requests and a set of freshly
 * fetched ids decide together whether a single card still counts as current.
 */
#include "game/town/shop/detail/DetailDataLogic.h"

#include "game/town/shop/cards/ShoppingExtensions.h"
#include "game/town/shop/categories/ICategoryData.h"

namespace town::shop {

namespace {

bool HasItem(const std::vector<CardData>& cards, int64_t id) {
  return std::ranges::find(cards, id, &CardData::Id) != cards.end();
}

}  // namespace

DetailDataLogic::DetailDataLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.RefreshRequest.Subscribe([this] {
    _freshIds.clear();
    // The count lets a fetch that is under way notice that a request came after it had started.
    ++_refreshRequests;
  }));
}

// The result holds at least one card. If the category's cards lack the item, the whole list is
// replaced: for item 9 and a grid of 7 and 8, only 9 is returned. An item that isn't cached either
// becomes a default card.
std::vector<CardData> DetailDataLogic::GetCards(const ShopCardOpenEvent& opening) const {
  bool isDirty = IsDirty(opening);
  std::vector<CardData> cards;
  if (opening.Category != ShopCategory::None) cards = TryInvoke(_ctx.GetCachedCardsData, opening);
  if (!HasItem(cards, opening.ItemId)) {
    cards = {_ctx.ItemCache->GetCardData(opening.ItemId).value_or(CardData())};
    isDirty |= IsCardDirty(opening.ItemId);
  }
  if (isDirty) {
    // This changes the copies only, so the name and picture can still be shown while the cached
    // card keeps its status.
    for (auto& card : cards) card.Status = CardStatus::None;
  }
  return cards;
}

bool DetailDataLogic::IsDirty(const ShopCardOpenEvent& opening) const {
  if (opening.Category == ShopCategory::None) return IsCardDirty(opening.ItemId);
  return _ctx.CategoryData->IsCategoryDirty(opening.Category);
}

// A card is current if it was fetched by itself or if a clean category lists it. Being listed in a
// dirty category doesn't help.
bool DetailDataLogic::IsCardDirty(int64_t id) const {
  if (_freshIds.contains(id)) return false;
  return std::ranges::none_of(EnumMembers<ShopCategory>(), [&](const EnumMember& member) {
    auto category = ShopCategory(member.Value);
    return !_ctx.CategoryData->IsCategoryDirty(category) &&
           HasItem(_ctx.CategoryData->GetCategoryCurrData(category), id);
  });
}

Task<bool> DetailDataLogic::Refresh(ShopCardOpenEvent opening) {
  if (opening.Category != ShopCategory::None) {
    co_await _ctx.CategoryData->RefreshCategory(opening.Category);
    co_return true;
  }
  // An answer is outdated when a refresh was asked for while it was under way.
  bool isKnown = true;
  // Starting at -1 lets the first pass run, as the count is never negative. If a request raises
  // the count from 0 to 1 during the fetch, the card stays dirty, 0 differs from 1, and it is
  // fetched again. If the fetch merely fails, both are equal and the loop ends instead of retrying
  // forever.
  for (int seen = -1; !IsDisposed() && IsCardDirty(opening.ItemId) && seen != _refreshRequests;) {
    seen = _refreshRequests;
    isKnown = co_await RefreshCard(opening.ItemId);
  }
  co_return isKnown;
}

Task<bool> DetailDataLogic::RefreshCard(int64_t id) {
  int seen = _refreshRequests;
  auto fetch = network::ShopItemsRequest(_ctx.NetworkClient).GetAsync({id});
  auto items = co_await fetch;
  if (IsDisposed()) co_return true;
  if (!items || items->empty()) {
    Log::Error("can't get item data for shop item {}", id);
    // No answer at all gives true, since the item may well exist. An answer without items gives
    // false.
    co_return !items;
  }
  auto card = ShoppingExtensions::TryConvertOrLog(items->front());
  if (!card) {
    Log::Error("can't convert shop item {} to card data", id);
    co_return false;
  }
  // Even an outdated answer is better than the cached card, so it is stored in any case, but only
  // one that no request has overtaken makes the id fresh.
  _ctx.ItemCache->UpdateItem(*card);
  if (seen == _refreshRequests) _freshIds.insert(id);
  co_return true;
}

}  // namespace town::shop
