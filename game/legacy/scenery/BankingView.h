#pragma once

#include "engine/scene/Transform.h"

namespace legacy {

// Leans into the curves that the object above flies.
class BankingView final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

 private:
  // In degrees: for each that it turns in a second, and at most.
  float _lean = 0.9f, _most = 35;
  // Closes that share of the gap in a second.
  float _agility = 2.5f;
  float _heading = 0, _roll = 0;
};

}  // namespace legacy
