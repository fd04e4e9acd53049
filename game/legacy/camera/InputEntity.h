#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/core/entity/IContent.h"
#include "game/core/input/FilterGroup.h"
#include "game/core/input/SceneHoldLogic.h"
#include "game/legacy/camera/ITouchInput.h"

namespace engine {
class ActionMap;
}

namespace legacy {

// Tells what the first finger taps and holds on the map, and when it begins to move.
class InputEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<IContent<Camera>> CameraContent;
    Ref<ITouchInput> Touch;
    std::string SceneClickableMask;
    Ref<FilterGroup> ClickFilters;
    Ref<FilterGroup> HoldFilters;
    // What was tapped: of several things that with the lowest `IOrdered::Order`, and without one the nearest.
    Ref<Command<Ref<Object>>> SceneClick;
    Ref<Command<HoldEvent>> SceneHold;
    std::function<void()> BeginDragOrZoom;
    // Where a press was that turned out to be no tap.
    Ref<Property<Vec2>> OnTap;
  };

  explicit InputEntity(Ctx ctx);

 private:
  void AddTap(const Ref<ActionMap>& actions);
  void AddHold(const Ref<ActionMap>& actions);

  Ctx _ctx;
};

}  // namespace legacy
