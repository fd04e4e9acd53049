#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseFsm.h"
#include "game/core/input/FilterGroup.h"
#include "game/town/input/Interactions.h"
#include "game/town/map/districts/camera/DistrictFocusLogic.h"
#include "game/town/map/districts/spots/SpotsDisplayLogic.h"
#include "game/town/map/districts/units/IDistrictUnits.h"

namespace town::map {

// What placing a district works with.
struct DistrictEditingTools {
  Ref<DistrictGridLogic> Grid;
  Ref<SpotsDisplayLogic> SpotsDisplay;
  DistrictFocusLogic Focus;
  Observable<ClickInteraction> SceneClick;
  Ref<FilterGroup> ClickFilters;
  Ref<Property<bool>> IsDistrictEditMode;
  Ref<ReadOnlyProperty<bool>> IsAwaitConfirm;
  std::function<void()> RefreshBridges;
  std::function<void()> RefreshPlatforms;
  Ref<Command<>> OnPlaceSelected;
};

// The state in which the player picks a spot: markers show the free ones, and a tap puts the preview there. The town
// grows ring by ring: no spot is offered beyond the first ring that isn't full.
class DistrictEditingLogic final : public BaseDisposable, public IFsmState {
 public:
  DistrictEditingLogic(DistrictEditingTools tools, Ref<IDistrictUnit> preview);

  void Start() override;

 private:
  void OnDispose() override;
  int Perimeter() const;
  void PlaceAt(IntVec2 spot);

  DistrictEditingTools _tools;
  Ref<IDistrictUnit> _preview;
  Ref<IFilter> _spotClickFilter;
};

}  // namespace town::map
