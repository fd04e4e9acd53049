#pragma once

#include "game/core/graph/State.h"

namespace legacy {

// Shows the card, and goes on to "product_screen_idle".
class MainToProductState final : public core::graph::State {
 public:
  void OnEnter() override;
};

// Closes it.
class ProductToMainState final : public core::graph::State {
 public:
  void OnEnter() override;
};

}  // namespace legacy
