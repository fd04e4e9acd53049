#pragma once

#include "engine/streams/Property.h"
#include "game/town/hud/SlidingWidget.h"
#include "game/town/hud/buttons/HudButtonUiView.h"

namespace town {

// What all buttons of the HUD do; most need no more.
class HudButtonUiEntity : public SlidingWidget {
 public:
  struct Ctx {
    Ref<HudButtonUiView> View;
    Observable<bool> Highlighted;
    std::function<void()> Open;
    // May be missing.
    Ref<ReadOnlyProperty<bool>> HasStar;
  };

  explicit HudButtonUiEntity(const Ctx& ctx);

  void Disable() override;
};

}  // namespace town
