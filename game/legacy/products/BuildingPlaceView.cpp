/*
 * Works out where the approval button hides and floats for a given building, and passes the click
 * on while the button goes back. Refresh has to come before Enable, which sends the button to the
 * places set last.
 */
#include "game/legacy/products/BuildingPlaceView.h"

#include "game/legacy/products/BuildingApplyButton.h"

namespace legacy {

COMPONENT(BuildingPlaceView)

void BuildingPlaceView::Fields(engine::Fields& f) {
  f("ApplyButton", _applyButton);
  f("BuildingMinHeight", _buildingMinHeight);
  f("BuildingMaxHeight", _buildingMaxHeight);
  f("OffsetMinHeight", _offsetMinHeight);
  f("OffsetMaxHeight", _offsetMaxHeight);
}

void BuildingPlaceView::OnEnable() {
  // Ends with each disabling, so that enabling again doesn't make one click run the action twice.
  AddUntilDisabled(_applyButton->Clicked().Subscribe([this] {
    _applyButton->PlayHideAnimation();
    TryInvoke(_applyClicked);
  }));
}

float BuildingPlaceView::SizeToUnits(int size) {
  static const std::map<int, float> Units{{2, 3.0f}, {4, 6.0f}, {8, 12.0f}, {10, 12.0f}};
  // Throws for a size that is not in the table.
  return Units.at(size);
}

float BuildingPlaceView::GetHeight(float buildingHeight) const {
  // With the default limits, a height of 1 gives an offset of 5, 6 gives 3 and 11 gives 1.
  float share = (buildingHeight - _buildingMinHeight) / (_buildingMaxHeight - _buildingMinHeight);
  return Mix(_offsetMaxHeight, _offsetMinHeight, share);
}

void BuildingPlaceView::Refresh(Vec3 position, int size, float height) {
  // For size 4 this is 3, so the button hides 3 units back along both x and z.
  float back = SizeToUnits(size) / 2;
  Vec3 origin = position - Vec3(back, 0, back);
  _applyButton->Setup(origin, origin + Vec3(0, height + GetHeight(height), 0));
}

void BuildingPlaceView::Enable() {
  _applyButton->Enable();
  _applyButton->PlayShowAnimation();
}

void BuildingPlaceView::Disable() { _applyButton->Disable(); }

}  // namespace legacy
