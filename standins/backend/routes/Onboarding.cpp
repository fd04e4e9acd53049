#include "standins/backend/Route.h"

namespace standins::backend {

// The town asks as it opens. Without steps, nobody is led through it.
ROUTE(Get, "v2/onboarding/steps") { return {{"steps", Json::array()}, {"currentStep", nullptr}}; }

}  // namespace standins::backend
