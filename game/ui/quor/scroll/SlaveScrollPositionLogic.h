#pragma once

#include "engine/canvas/ListScroller.h"
#include "engine/math/Curve.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/ui/quor/scroll/ScrollBlend.h"

namespace ui::quor {

// Lets a list with one cell for each group go along with a carousel, and stand still within a group.
class SlaveScrollPositionLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ListScroller> SlaveScroller;
    Ref<ReadOnlyProperty<ScrollBlend>> Blend;
    // How it goes from one group to the next; evenly when missing.
    std::optional<Curve> BlendCurve;
  };

  explicit SlaveScrollPositionLogic(Ctx ctx);

 private:
  void Follow(const ScrollBlend& blend);

  Ctx _ctx;
};

}  // namespace ui::quor
