#pragma once

#include "engine/canvas/ListScroller.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/ui/quor/scroll/ScrollBlend.h"

namespace ui::quor {

// Tells between which two cells a list stands whose cells are all of one size.
class ScrollBlendLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<engine::ListScroller> ListScroller;
    Ref<Property<ScrollBlend>> Blend;
    Ref<ReadOnlyProperty<int>> CellCount;
    // Has the blend told again, for followers that were filled anew. May be missing.
    std::optional<Observable<>> ForceUpdate;
  };

  explicit ScrollBlendLogic(Ctx ctx);

 private:
  void Update(bool isForced);

  Ctx _ctx;
};

}  // namespace ui::quor
