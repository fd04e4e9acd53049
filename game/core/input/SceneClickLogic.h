#pragma once

#include "engine/streams/Command.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/core/input/InteractableFinder.h"

namespace core {

struct InteractData {
  // What the touched objects stand for, nearest first.
  std::vector<Ref<Object>> Objects;
  Vec2 ScreenPosition{0, 0};
};

// Tells which objects of the scene were tapped.
class SceneClickLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Observable<Vec2> ClickPerformed;
    Ref<Command<InteractData>> ClickEvent;
    // The main camera when there is none.
    Ref<IContent<Camera>> CameraContent;
    // The one layer that can be touched; all when it is empty.
    std::string Mask;
    int RaycastBufferSize = 1;
  };

  explicit SceneClickLogic(Ctx ctx);

  bool Enabled = true;

 private:
  void OnClick(Vec2 position);

  Ctx _ctx;
  InteractableFinder _finder;
};

}  // namespace core
