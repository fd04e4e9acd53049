#pragma once

#include "standins/backend/town/Town.h"

// Items as the game reads them.
namespace standins::backend {

struct Pack;

// As the shop offers it to this player.
Json DescribeOffer(Call& call, const Item& item);
Json DescribeOffer(Call& call, const Pack& pack);

// As they stand on the map.
Json DescribeDistrict(const Catalogue& catalogue, const District& district);
Json DescribeDecor(const Catalogue& catalogue, const District& district, const Placed& decor);
Json DescribeRoamer(const Catalogue& catalogue, const Placed& roamer);

}  // namespace standins::backend
