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
// performed.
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
  };

  explicit SceneHoldLogic(Ctx ctx);

  // A hold that has begun is still canceled while this is off.
  bool Enabled = true;

 private:
  void OnStarted(Vec2 position);
  void OnPerformed(Vec2 position);
  void End(HoldState state);

  Ref<IInteractable> FindAt(Vec2 position);
  void Tell(HoldState state, const Ref<IInteractable>& interactable);

  Ctx _ctx;
  InteractableFinder _finder;
  Ref<IInteractable> _interactable;
};

}  // namespace core
