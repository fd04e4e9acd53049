/*
 * Ties the payment polling records to the keys of their data, and registers the two that are
 * objects.
 */
#include "game/data/shop/PollingData.h"

#include "engine/scene/Register.h"

namespace data {

RECORD(PollingData)
RECORD(PollingResult)

void PollingParams::Fields(engine::Fields& f) {
  f("intervalMillis", Interval);
  f("timeoutMillis", Timeout);
  f("expirationMillis", ExpirationTime);
}

void PollingData::Fields(engine::Fields& f) {
  f("transactionId", TransactionId);
  f("pollParams", PollingParams);
}

// Goes by the enumerator's name, so renaming one changes the format.
void PollingResult::Fields(engine::Fields& f) { f("status", Status, FieldOption::EnumByName); }

}  // namespace data
