#pragma once

#include "engine/scene/Component.h"

namespace legacy {

class BuildingApplyButton;

// Lets the player say that a building is where it is to be.
class BuildingPlaceView final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  // What the player's approval does. It comes at once, while the button still goes.
  void SetApplyClickedAction(std::function<void()> action) { _applyClicked = std::move(action); }

  // Finds the button's place above a building of this size and height.
  void Refresh(Vec3 position, int size, float height);
  void Enable();
  void Disable();

  // Of the spots for buildings of this size, in units.
  static float SizeToUnits(int size);

 private:
  // A low building has its button farther above it than a high one.
  float GetHeight(float buildingHeight) const;

  Ref<BuildingApplyButton> _applyButton;
  float _buildingMinHeight = 1, _buildingMaxHeight = 11;
  float _offsetMinHeight = 1, _offsetMaxHeight = 5;
  std::function<void()> _applyClicked;
};

}  // namespace legacy
