#include "standins/backend/Route.h"

namespace standins::backend {

// One for each game that can be played.
ROUTE(Get, "v1/mini-game/status") { return Json::array(); }

}  // namespace standins::backend
