/*
 * Works out a card list for each choice of filters and keeps it until its category is updated.
 * Narrower choices start from the cached full list, so a category's data is read once for all of
 * them.
 */
#include "game/town/shop/categories/CategoryCardsLogic.h"

#include "game/town/shop/filters/CardFilters.h"

namespace town::shop {

CategoryCardsLogic::CategoryCardsLogic(Ref<ICategoryData> data) : _data(std::move(data)) {
  AddTo(this, _data->CategoryUpdated().Subscribe([this](ShopCategory category) {
    std::erase_if(_cache, [&](auto& entry) { return entry.first.Category == category; });
  }));
}

const std::vector<CardData>& CategoryCardsLogic::GetCardsData(const Choice& choice) {
  if (auto known = _cache.find(choice); known != _cache.end()) return known->second;
  // All choices go back to one list, also while the category is outdated.
  Choice all{choice.Category};
  // Copied, so that filtering leaves the source whole. The inner call goes no deeper, as its
  // choice equals its own full one.
  auto cards = choice == all ? _data->GetCategoryCurrData(choice.Category) : GetCardsData(all);
  std::erase_if(cards, [&](const CardData& card) {
    if (choice.Obtained && *choice.Obtained != (card.Status == CardStatus::Placed)) return true;
    return choice.Partner != CardPartner::None && card.Partner != choice.Partner;
  });
  ApplyFilterSort(cards, choice.FilterSort);
  return _cache[choice] = std::move(cards);
}

}  // namespace town::shop
