#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/ui/quor/indicators/IndexerView.h"
#include "game/ui/quor/scroll/ScrollBlend.h"

namespace engine {
class RectTransform;
}

namespace ui::quor {

// The dots below a carousel: one for each card, and the light goes along with the player.
class CarouselDots final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<IndexerView> Dot;
    Ref<RectTransform> Row;
    Ref<ReadOnlyProperty<int>> CellCount;
    // Where the carousel stands. A `ScrollBlendLogic` tells.
    Ref<Property<ScrollBlend>> Blend;
  };

  explicit CarouselDots(const Ctx& ctx);
};

}  // namespace ui::quor
