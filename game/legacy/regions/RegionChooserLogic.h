#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/regions/IRegionFocus.h"

namespace legacy {

// Chooses the region that stands out: the one that a feature has focused, or else the one that the camera looks at.
class RegionChooserLogic final : public BaseDisposable, public IRegionFocus {
 public:
  struct Ctx {
    Ref<ReadOnlyProperty<std::string>> CameraRegion;
    Ref<Property<std::string>> ChosenRegion;
    Observable<> CameraMoved;
    // Without it none is chosen.
    Ref<ReadOnlyProperty<bool>> Allow;
  };

  explicit RegionChooserLogic(Ctx ctx);

  const std::string& FocusedRegion() const override { return _ctx.ChosenRegion->Value(); }
  void FocusRegion(const std::string& region) override;
  void UnfocusRegion() override;

 private:
  void Choose();

  Ctx _ctx;
  std::string _focused;
};

}  // namespace legacy
