#pragma once

#include "engine/streams/Command.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/core/input/InteractableFinder.h"

namespace core {

enum class HoldState : uint8_t { Started, Canceled, Performed };
BOOST_DESCRIBE_ENUM(HoldState, Started, Canceled, Performed)

struct HoldEvent {
  HoldState State = HoldState::Started;
  // What the held object stands for.
  Ref<Object> Data;
};

// Tells when a finger is held on an object of the scene. Only a hold that ends on the object where it began is
// performed, whatever may have come before it meanwhile.
class SceneHoldLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Observable<Vec2> HoldStarted;
    Observable<Vec2> HoldCanceled;
    Observable<Vec2> HoldPerformed;
    Ref<Command<core::HoldEvent>> HoldEvent;
    // The main camera when there is none.
    Ref<IContent<Camera>> CameraContent;
    // The one layer that can be touched; all when it is empty.
    std::string Mask;
    // What a finger that stays reaches through, by what it stands for. Without it, the nearest thing is held.
    std::function<bool(const Ref<Object>& data)> IsPassedOver;
  };

  explicit SceneHoldLogic(Ctx ctx);

  // A hold that has begun is still canceled while this is off.
  bool Enabled = true;

 private:
  void OnStarted(Vec2 position);
  Ref<IInteractable> FindMeant(Vec2 position);
  void OnPerformed(Vec2 position);
  void End(HoldState state);

  void Tell(HoldState state, const Ref<IInteractable>& interactable);

  Ctx _ctx;
  // The one that is in front, and all that lie behind each other.
  InteractableFinder _nearest, _all;
  Ref<IInteractable> _interactable;
};

}  // namespace core
