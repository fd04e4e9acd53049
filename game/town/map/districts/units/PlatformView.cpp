/*
 * Chooses between ground and platform, and the one shadow that fits, from the column and whether
 * water is enabled.
 */
#include "game/town/map/districts/units/PlatformView.h"

#include "engine/scene/Register.h"

namespace town::map {

COMPONENT(PlatformView)

void PlatformView::Fields(engine::Fields& f) {
  f("Platforms", _platforms);
  f("GroundShadow", _groundShadow);
  f("TideShadow", _tideShadow);
  f("WaterShadow", _waterShadow);
}

void PlatformView::UpdateForCoord(std::optional<IntVec2> spot, bool isWaterEnabled) {
  Owner().SetActive(spot.has_value());
  if (!spot) return;
  // With water, x = 2 is ground, x = 0 gives platforms with the tide shadow, and x = -1 platforms
  // with the water shadow. Without water all three are ground.
  bool isOnGround = !isWaterEnabled || spot->x >= 1;
  for (auto& platform : _platforms) platform->SetActive(!isOnGround);
  _groundShadow->SetActive(isOnGround);
  _tideShadow->SetActive(!isOnGround && spot->x == 0);
  _waterShadow->SetActive(!isOnGround && spot->x < 0);
}

}  // namespace town::map
