#pragma once

#include "game/town/hud/SlidingWidget.h"
#include "game/town/plaque/IGlintraPlaque.h"

namespace town {

// Brings the host's plaque along with the HUD. The view only marks the place to which points fly.
class HudGlintraPlaqueUiEntity final : public SlidingWidget {
 public:
  struct Ctx {
    Ref<SlidingView> View;
    Ref<IGlintraPlaque> GlintraPlaque;
  };

  explicit HudGlintraPlaqueUiEntity(const Ctx& ctx) : SlidingWidget(ctx.View), _plaque(ctx.GlintraPlaque) {}

  void PlayShow(Callback onComplete) override {
    SlidingWidget::PlayShow(std::move(onComplete));
    _plaque->Show(host::PlaqueAnimationType::SLIDE);
  }

  void PlayHide(Callback onComplete) override {
    SlidingWidget::PlayHide(std::move(onComplete));
    _plaque->Hide(host::PlaqueAnimationType::SLIDE);
  }

 private:
  Ref<IGlintraPlaque> _plaque;
};

}  // namespace town
