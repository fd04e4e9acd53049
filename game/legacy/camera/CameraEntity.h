#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/core/entity/IContent.h"
#include "game/core/input/SceneHoldLogic.h"
#include "game/legacy/camera/CameraDragBoundsSettings.h"

namespace engine {
class BlurSource;
}

namespace legacy {

class CameraControl;
class CameraNavigation;
class ITouchInput;

// The region map's one camera, and the fingers on the map.
class CameraEntity final : public BaseDisposable {
 public:
  static constexpr auto SceneClickableMask = "Clickable";

  struct Ctx {
    Ref<IContent<Camera>> CameraContent;
    Ref<Command<HoldEvent>> HoldPerform;
    // Gets what the touched object stands for.
    Ref<Command<Ref<Object>>> TapPerform;
    Ref<Property<CameraDragBoundsSettings>> DragBoundsSettings;
    Ref<ReadOnlyProperty<std::vector<std::string>>> OpenedRegions;
    // A finger that came down on the map begins to move.
    std::function<void()> BeginDragOrZoom;
    // Whether the player has the map in hand.
    Ref<Property<bool>> CameraNavigationInteracting;
    // Where the last press was that came to no tap.
    Ref<Property<Vec2>> OnTap;
  };

  explicit CameraEntity(Ctx ctx);

  const Ref<CameraNavigation>& Navigation() const { return _navigation; }
  const Ref<CameraControl>& Control() const { return _control; }
  const Ref<ITouchInput>& TouchInput() const { return _touchInput; }
  // It copies nothing until somebody gives it a `MaximumUpdateRate`.
  const Ref<BlurSource>& BlurImageSource() const { return _blurImageSource; }

 private:
  void AddInput(const Ctx& ctx);

  Ref<CameraNavigation> _navigation;
  Ref<CameraControl> _control;
  Ref<ITouchInput> _touchInput;
  Ref<BlurSource> _blurImageSource;
};

}  // namespace legacy
