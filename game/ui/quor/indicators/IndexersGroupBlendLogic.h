#pragma once

#include "engine/canvas/ListScroller.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/ui/quor/scroll/ScrollBlend.h"

namespace ui::quor {

// Lets the light go from dot to dot along with a carousel of grouped cards. Between two groups it doesn't fade: both
// the last dot of the one and the first of the other are lit.
class IndexersGroupBlendLogic final : public BaseDisposable {
 public:
  struct Ctx {
    // Has an `IndexerGroupCellView` for each group.
    Ref<engine::ListScroller> ListScroller;
    Ref<ReadOnlyProperty<ScrollBlend>> Blend;
  };

  explicit IndexersGroupBlendLogic(Ctx ctx);

 private:
  void Show(const ScrollBlend& blend);

  Ctx _ctx;
};

}  // namespace ui::quor
