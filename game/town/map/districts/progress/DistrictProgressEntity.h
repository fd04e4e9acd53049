#pragma once

#include "engine/streams/Property.h"
#include "engine/tasks/CompletionSource.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/map/districts/progress/DistrictProgressShowEvent.h"
#include "game/town/ui/IUiCommon.h"

namespace engine {
class Camera;
}

namespace town::UiWidgetIds {
inline constexpr auto DistrictProgress = "DistrictProgress";
}

namespace town::map {

class DistrictProgressUiEntity;
class DistrictProgressUiView;

// Shows how far a decor has brought its district, on top of whatever is on the screen.
class DistrictProgressEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<DistrictProgressUiView> ViewTemplate;
    Ref<IUiCommon> UiCommon;
    Ref<engine::Camera> Camera;
    Ref<ReadOnlyProperty<float>> CameraDistance;
  };

  explicit DistrictProgressEntity(Ctx ctx);

  // Ends when the badge has come, filled and gone, or when another takes its place.
  Task<> ShowDistrictProgress(const DistrictProgressShowEvent& event);

 private:
  Ctx _ctx;
  Ref<DistrictProgressUiEntity> _uiEntity;
  CompletionSource<> _shown;
};

}  // namespace town::map
