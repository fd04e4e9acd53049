#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/map/districts/progress/DistrictProgressShowEvent.h"
#include "game/town/ui/routing/IWidgetDisplay.h"

namespace engine {
class Camera;
class Tween;
}  // namespace engine

namespace town::map {

class DistrictProgressUiView;

// The badge as a routed widget. Its show is all of its play: it comes, fills and goes.
class DistrictProgressUiEntity final : public BaseDisposable, public IWidgetDisplay {
 public:
  struct Ctx {
    Ref<DistrictProgressUiView> ViewTemplate;
    Ref<Transform> WidgetMountPoint;
    Ref<engine::Camera> Camera;
    Ref<ReadOnlyProperty<float>> CameraDistance;
  };

  explicit DistrictProgressUiEntity(Ctx ctx);

  void Setup(const DistrictProgressShowEvent& event);

  void Enable() override;
  void Disable() override;
  void PlayShow(Callback onComplete) override;
  void PlayHide(Callback onComplete) override;
  void CompleteCurrentState() override;
  Ref<SceneObject> ViewObject() const override;

 private:
  void OnDispose() override;

  Ctx _ctx;
  Ref<DistrictProgressUiView> _view;
  float _progressFrom = 0, _progressTo = 0;
  Ref<Tween> _sequence;
};

}  // namespace town::map
