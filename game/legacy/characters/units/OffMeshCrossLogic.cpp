/*
 * Takes a character through gates as a state machine that steps on each update. A gate to cross
 * puts the agent where the body is and holds it by a detour; once open, it lends the agent the
 * crossing area until the far end is reached.
 */
#include "game/legacy/characters/units/OffMeshCrossLogic.h"

#include "engine/scene/SceneObject.h"

namespace legacy {

OffMeshCrossLogic::OffMeshCrossLogic(Ctx ctx)
    : _ctx(std::move(ctx)), _crossArea(The<NavAreas>().Find(_ctx.Provider.CrossAreaMask)) {}

void OffMeshCrossLogic::OnUpdate() {
  auto& agent = *_ctx.NavAgent;
  if (_state == State::OutOfGate) LookForGate();
  // Not an `else`, so a gate that is already open is found and entered in the same update.
  if (_state == State::Waiting) {
    // A gate that is gone counts as open, or the character would wait for ever.
    if (!_gate || _gate->Opened) StartMoving();
  } else if (_state == State::Moving && !agent.CurrentLink()) {
    // An agent that is no longer under way also ends the crossing.
    if (_ctx.Body->Movement.IsTargetReached(_gateEnd) || !agent.IsUnderWay()) FinishMoving();
  }
  _ctx.AtGate->Set(_state != State::OutOfGate);
}

void OffMeshCrossLogic::LookForGate() {
  auto& passage = _ctx.NavAgent->CurrentLink();
  _gate = passage && passage->Link ? passage->Link->Owner().GetComponent<GateView>() : nullptr;
  if (!_gate) return;
  if (_gate->Type == GateType::Teleport) return _ctx.NavAgent->CompleteLink();

  _state = State::Waiting;
  _gateEnd = passage->End;
  _ctx.NavAgent->Warp(_ctx.Body->Position());
  _ctx.Body->Movement.Detour(_ctx.Body->Position());
  if (!_gate->Opened) _ctx.Body->LookAt.SetTarget(_gateEnd);
}

void OffMeshCrossLogic::StartMoving() {
  _state = State::Moving;
  _ctx.NavAgent->SetAreaMask(_ctx.NavAgent->AreaMask().With(_crossArea));
  _ctx.Body->Movement.SetStopDist(_ctx.Provider.AtGateStopDist);
  _ctx.Body->Movement.Detour(_gateEnd);
}

void OffMeshCrossLogic::FinishMoving() {
  _state = State::OutOfGate;
  _ctx.NavAgent->SetAreaMask(_ctx.NavAgent->AreaMask().Without(_crossArea));
  _ctx.Body->Movement.ResetStopDistance();
  _ctx.Body->Movement.EndDetour();
}

// The view's next character must not inherit the right to cross.
void OffMeshCrossLogic::OnDispose() {
  if (_state == State::Moving && _ctx.NavAgent) FinishMoving();
}

}  // namespace legacy
