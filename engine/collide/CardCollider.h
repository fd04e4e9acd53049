#pragma once

#include "engine/collide/Collider.h"

namespace engine {

class CardRenderer;

// As solid as the card that its object shows: a ray meets the rectangle of the picture where the main camera sees it.
class CardCollider final : public Collider {
 public:
  void OnEnable() override;

  Bounds WorldBounds() const override;
  std::optional<float> DistanceAlong(const Ray& ray) const override;
  bool Overlaps(const Convex& solid) const override;

 private:
  // How far the picture reaches from its foot, however it is turned.
  float Reach() const;

  Ref<CardRenderer> _card;
};

}  // namespace engine
