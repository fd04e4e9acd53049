#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/core/input/FilterGroup.h"
#include "game/core/input/InteractableFinder.h"
#include "game/town/input/InputConfig.h"
#include "game/town/input/Interactions.h"
#include "game/town/input/Tovnik2InputActions.h"

namespace town {

// Turns what the first finger does on the scene into clicks, drags and holds on the things under it. One press can be
// all three.
class InputsEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<engine::Camera> Camera;
    Ref<InputConfig> Config;
    Ref<Command<ClickInteraction>> ClickEvent;
    Ref<FilterGroup> ClickFilters;
    Ref<ReadOnlyProperty<bool>> DragEnabled;
    Ref<Command<DragInteraction>> DragEvent;
    Ref<FilterGroup> DragFilters;
    Ref<Command<HoldInteraction>> HoldEvent;
    Ref<FilterGroup> HoldFilters;
    Ref<town::Tovnik2InputActions> Tovnik2InputActions;
  };

  explicit InputsEntity(Ctx ctx);

 private:
  TouchedObjects GetInteractData(Vec2 screenPos);

  InteractableFinder _finder;
};

}  // namespace town
