#pragma once

#include "engine/canvas/ListScroller.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/ui/quor/scroll/MasterScrollBase.h"
#include "game/ui/quor/scroll/ScrollBlend.h"

namespace ui::quor {

// Tells between which two things a carousel of grouped cards stands, and in which groups they are.
class ScrollGroupBlendLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<engine::ListScroller> ListScroller;
    Ref<IMasterScroll> MasterScroll;
    Ref<Property<ScrollBlend>> Blend;
    // Has the blend told again, for followers that were filled anew. May be missing.
    std::optional<Observable<>> ForceUpdate;
  };

  explicit ScrollGroupBlendLogic(Ctx ctx);

 private:
  ScrollBlend GetBlend() const;

  Ctx _ctx;
};

}  // namespace ui::quor
