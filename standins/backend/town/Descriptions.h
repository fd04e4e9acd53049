#pragma once

#include "standins/backend/town/Town.h"

// Items as the game reads them.
namespace standins::backend {

struct Pack;

// As the shop offers it to this player.
Json DescribeOffer(Call& call, const Item& item);
Json DescribeOffer(Call& call, const Pack& pack);

// As they stand on the map.
Json DescribeDistrict(Call& call, const District& district);
Json DescribeDecor(Call& call, const District& district, const Placed& decor);
Json DescribeRoamer(Call& call, const Placed& roamer);

}  // namespace standins::backend
