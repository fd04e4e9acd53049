#pragma once

#include "engine/scene/Transform.h"
#include "engine/streams/Command.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/ui/widgets/PlainWidget.h"

namespace town {

// A clear layer over the whole screen that swallows every tap and tells where it was.
class ButtonClickCatcherUiEntity final : public BaseDisposable, public PlainWidget {
 public:
  struct Ctx {
    Ref<Command<Vec2>> OnClick;
    Ref<Transform> WidgetMountPoint;
  };

  explicit ButtonClickCatcherUiEntity(Ctx ctx);

  Ref<SceneObject> ViewObject() const override { return _layer; }

 private:
  Ref<SceneObject> _layer;
};

}  // namespace town
