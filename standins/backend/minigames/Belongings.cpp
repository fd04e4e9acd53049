/*
 * Shows how many match-three boosters a player owns and uses them up one at a time, with `Charge`
 * taking each from the stored amounts.
 */
#include "standins/backend/minigames/Belongings.h"

#include "standins/backend/Route.h"
#include "standins/backend/routes/Loot.h"

namespace standins::backend {

STATE(Belongings)

void Belongings::Fields(engine::Fields& f) {
  f("Erasers", Erasers);
  f("Brushes", Brushes);
  f("Hooks", Hooks);
  f("Chests", Chests);
}

ROUTE(Get, "v2/mini-game/match3/items") {
  auto& owned = call.State<Belongings>();
  return {{"itemsAmountByType", {{"ERASER", owned.Erasers}, {"BRUSH", owned.Brushes}, {"HOOK", owned.Hooks}}}};
}

ROUTE(Post, "v2/mini-game/match3/items/{type}/use") {
  std::string type = call.Path("type");
  // Each comparison becomes 1 or 0, so a known type asks for exactly one booster. An unknown one
  // leaves three zeros and is refused before anything is charged.
  Loot one{.Erasers = type == "ERASER", .Brushes = type == "BRUSH", .Hooks = type == "HOOK"};
  if (one.Erasers + one.Brushes + one.Hooks == 0) throw Refusal("no-such-booster", type);
  Charge(call, one);
  return {};
}

}  // namespace standins::backend
