#pragma once

#include "engine/math/Rect.h"
#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/town/input/Interactions.h"
#include "game/town/rewards/RewardEvents.h"

namespace content {
class KeyedAssetLoader;
}
namespace town {
class ICameraControl;
}

namespace town::map {

// What developers have in their town besides the panel that buys. A template brings it, so the game knows no more of
// it.
class IDeveloperTools {
 public:
  struct Ctx {
    Observable<ClickInteraction> SceneClick;
    Ref<content::KeyedAssetLoader> AssetLoader;
    Ref<ICameraControl> CameraControl;
    // The ground that the camera can go to.
    Ref<ReadOnlyProperty<Rect>> CameraBoundRect;
    Ref<Command<RewardObtainConfig>> OpenRewardObtain;
  };

  virtual ~IDeveloperTools() = default;
  // Once, when the districts are there.
  virtual void Open(Ctx ctx) = 0;
};

}  // namespace town::map
