#pragma once

#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/ui/quor/scroll/ScrollBlend.h"

namespace ui::town {

// Passes the blend of a carousel on to its cards: each hears how near it is to the middle.
class ScrollCellBlendLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ReadOnlyProperty<quor::ScrollBlend>> Blend;
    // The list shows new cards, which don't know yet.
    Observable<> OnScrollEnabled;
    std::function<void(int cellIndex, float blend)> SetCellBlendValue;
  };

  explicit ScrollCellBlendLogic(Ctx ctx);

 private:
  Task<> ApplyInNextFrame();
  void Apply();

  Ctx _ctx;
};

}  // namespace ui::town
