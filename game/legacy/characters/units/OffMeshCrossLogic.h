#pragma once

#include "engine/streams/Property.h"
#include "game/legacy/characters/units/GateView.h"
#include "game/legacy/characters/units/MovementProvider.h"
#include "game/town/population/walkers/CharacterBody.h"

namespace legacy {

// Takes a character through the gates on its way. It waits at a closed one, and finishes a crossing that it has begun.
class OffMeshCrossLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<town::population::CharacterBody> Body;
    Ref<engine::NavAgent> NavAgent;
    MovementProvider Provider;
    Ref<Property<bool>> AtGate;
  };

  explicit OffMeshCrossLogic(Ctx ctx);

  void OnUpdate();

 private:
  enum class State : uint8_t { OutOfGate, Waiting, Moving };

  void LookForGate();
  void StartMoving();
  void FinishMoving();
  void OnDispose() override;

  Ctx _ctx;
  int _crossArea;
  State _state = State::OutOfGate;
  Ref<GateView> _gate;
  Vec3 _gateEnd{0, 0, 0};
};

}  // namespace legacy
