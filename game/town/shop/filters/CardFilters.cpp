/*
 * Narrows a list of cards to a filter and sorts it by price, in place. Each card is turned into
 * flags of the same type as the filter, and the two are compared group by group.
 */
#include "game/town/shop/filters/CardFilters.h"

namespace town::shop {

MetaFilter FiltersOf(const CardData& card) {
  using enum MetaFilter;
  MetaFilter kind{};
  if (card.Meta.As<data::ImmovableMeta>()) kind = data::HasTag(card.Meta->Tags, "parkFilter") ? Park : Decor;
  switch (card.CardType) {
    case CardType::SmallDecor: return Small | kind;
    case CardType::MediumDecor: return Medium | kind;
    case CardType::LargeDecor: return Large | kind;
    case CardType::Character: return Character | kind;
    case CardType::Vehicle: return Vehicle | kind;
    default: return {};
  }
}

// Sizes and kinds must both match, but a group that the filter leaves out doesn't count: Small
// takes small items of either kind, Small with Park only those for parks. Cards without a size
// need their own flag, Character or Vehicle.
bool Passes(const CardData& card, MetaFilter filter) {
  using enum MetaFilter;
  constexpr MetaFilter Sizes = Large | Medium | Small, Kinds = Decor | Park;
  if (filter == MetaFilter{}) return true;
  MetaFilter own = FiltersOf(card);
  if (!HasAny(own, Sizes)) return HasAny(own, filter & (Character | Vehicle));

  if (!HasAny(own, Park)) own = own | Decor;
  auto matches = [&](MetaFilter group) { return !HasAny(filter, group) || HasAny(own, filter & group); };
  // The first test keeps sized items out when the filter names only Character or Vehicle, as both
  // groups would then match by default.
  return HasAny(filter, Sizes | Kinds) && matches(Sizes) && matches(Kinds);
}

void ApplyFilterSort(std::vector<CardData>& cards, MetaFilterSort choice) {
  std::erase_if(cards, [&](auto& card) { return !Passes(card, choice.Filter); });
  if (!choice.Sort) return;
  std::multimap<double, CardData> sorted;
  // Negated prices put the dearest first: -150 comes before -90. Cards of equal price keep their
  // order, as a multimap adds equal keys at the end.
  for (auto& card : cards) sorted.emplace(choice.Sort == MetaSort::Cheap ? card.Price : -card.Price, card);
  cards.clear();
  for (auto& [price, card] : sorted) cards.push_back(std::move(card));
}

}  // namespace town::shop
