#pragma once

#include "engine/data/Fields.h"

namespace data {

// The steps by which a new player is led through the town, in their order.
struct UserOnboardingSteps {
  std::vector<std::string> Steps;
  std::string CurrentStep;

  void Fields(engine::Fields& f);
};

struct UserOnboardingNextStep {
  std::string CurrentStep;

  void Fields(engine::Fields& f);
};

}  // namespace data
