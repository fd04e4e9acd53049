#pragma once

#include "engine/streams/Property.h"
#include "game/town/ui/backplate/BackplateConfig.h"
#include "game/town/ui/backplate/BackplateViews.h"
#include "game/town/ui/widgets/AnimatedWidget.h"

namespace town {

// The widget "Backplate": it covers the map with a still picture of it, so that the map can rest and need not be drawn
// while a full screen is open.
class BackplateEntity final : public AnimatedWidget<BackplateUiView> {
 public:
  struct Ctx {
    Ref<BackplateConfig> Config;
    Ref<Property<bool>> IsMapPaused;
    Ref<Property<bool>> IsMapRendering;
    Ref<BackplateUiView> ViewTemplate;
    Ref<Transform> WidgetMountPoint;
    Ref<WidgetTable> UiWidgets;
  };

  explicit BackplateEntity(Ctx ctx);

  void Enable() override;
  void Disable() override;
  void PlayShow(Callback onComplete) override;
  void PlayHide(Callback onComplete) override;

 private:
  void OnDispose() override;
  void CreateTexture();
  void FollowScreenSize();

  Ctx _ctx;
  IntVec2 _screenSizeOfTexture{0, 0};
};

}  // namespace town
