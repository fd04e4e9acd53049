#pragma once

#include "game/town/shop/cards/CardData.h"
#include "game/town/shop/filters/MetaFilterSort.h"

namespace town::shop {

// What a card is, in the terms of the filters. Districts and packs are none of it.
MetaFilter FiltersOf(const CardData& card);

// The chosen sizes are one group and the chosen kinds of decor another; a decor has to match each that has a choice.
// Characters and vehicles come on top.
bool Passes(const CardData& card, MetaFilter filter);

// Cards of one price stay in their order.
void ApplyFilterSort(std::vector<CardData>& cards, MetaFilterSort choice);

}  // namespace town::shop
