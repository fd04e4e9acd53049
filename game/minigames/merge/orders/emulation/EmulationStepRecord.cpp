/*
 * Copies the id, pool and weight out of an order, and writes pairs of such copies as lines of a
 * tab-separated table.
 */
#include "game/minigames/merge/orders/emulation/EmulationStepRecord.h"

#include "engine/data/Fields.h"

namespace minigames::merge {

EmulationOrderRecord EmulationOrderRecord::Of(const OrderEntity& order) {
  // The locked reference is held while the id is read; an order without a pool gets an empty name.
  auto pool = order.Meta()->Pool.Lock();
  return {order.Meta()->Id, pool ? pool->Id : "", order.Meta()->Weight};
}

void EmulationOrderRecord::Fields(engine::Fields& f) {
  f("OrderId", OrderId);
  f("PoolId", PoolId);
  f("Weight", Weight);
}

void EmulationStepRecord::Fields(engine::Fields& f) {
  f("CompletedOrder", CompletedOrder);
  f("CreatedOrder", CreatedOrder);
  f("FormulaWeight", FormulaWeight);
}

// Spreadsheets take tabs for columns, whatever the file is called.
std::string EmulationStepRecord::CsvHeaders() {
  return "CompletedOrderOrderId\tCompletedOrderPoolId\tCompletedOrderWeight\t"
         "CreatedOrderOrderId\tCreatedOrderPoolId\tCreatedOrderWeight\tFormulaWeight\n";
}

std::string EmulationStepRecord::ToCsv() const {
  // Bindings follow the order in which the fields are declared, so moving a field there would swap
  // columns here, which must match CsvHeaders.
  auto& [done, doneIn, doneWeight] = CompletedOrder;
  auto& [next, nextIn, nextWeight] = CreatedOrder;
  return fmt::format("{}\t{}\t{:.2f}\t{}\t{}\t{:.2f}\t{:.2f}\n", done, doneIn, doneWeight, next, nextIn, nextWeight,
                     FormulaWeight);
}

}  // namespace minigames::merge
