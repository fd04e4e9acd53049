#pragma once

#include "game/minigames/merge/orders/OrderEntity.h"

namespace minigames::merge {

struct EmulationOrderRecord {
  static EmulationOrderRecord Of(const OrderEntity& order);

  void Fields(engine::Fields& f);

  std::string OrderId;
  // Empty for an order of a box.
  std::string PoolId;
  float Weight = 0;
};

// One order that was completed, and what came in its place.
struct EmulationStepRecord {
  static std::string CsvHeaders();

  void Fields(engine::Fields& f);
  std::string ToCsv() const;

  EmulationOrderRecord CompletedOrder, CreatedOrder;
  // What the pools were asked for.
  double FormulaWeight = 0;
};

}  // namespace minigames::merge
