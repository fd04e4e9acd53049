#pragma once

#include "engine/scene/Component.h"

namespace engine {

// Fades everything from its object downwards, and decides whether any of it can be touched.
class CanvasGroup final : public Component {
 public:
  // Multiplies with that of the groups above. What has faded away can still be touched.
  float Alpha = 1;
  // If not, touches go to what lies behind.
  bool BlocksRaycasts = true;
  // Whether it alone decides about that, and not the groups above as well.
  bool BlocksRegardless = false;
  // If not, the buttons below take no clicks.
  bool IsInteractable = true;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override;
};

}  // namespace engine
