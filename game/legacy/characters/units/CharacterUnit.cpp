/*
 * Builds the body that moves a character and the logic that takes it through gates, and ticks
 * both, body first, while the running flag is true and the unit is not disposed.
 */
#include "game/legacy/characters/units/CharacterUnit.h"

namespace legacy {

CharacterUnit::CharacterUnit(const Ctx& ctx)
    : _isNewCharacter(ctx.IsNewCharacter), _view(ctx.View), _isRunning(ctx.Update) {
  _body = AddTo(this, New<town::population::CharacterBody>({
                          .NavAgent = _view->NavAgent,
                          .Animator = _view->Animator,
                          .MovementConfig = ctx.MovementProvider,
                          .Hashes = ctx.AnimationHash,
                          .Culling = AnimatorCulling::CullUpdateTransforms,
                      }));
  // Made before the crossing logic, which gets it and writes to it on its updates.
  _atGate = AddTo(this, New<Property<bool>>(false));
  _crossing = AddTo(this, New<OffMeshCrossLogic>({_body, _view->NavAgent, ctx.MovementProvider, _atGate}));
  AddTo(this, _isRunning->Subscribe([this](bool isRunning) { _body->SetRunning(isRunning); }));
}

void CharacterUnit::OnUpdate(float deltaTime) {
  if (IsDisposed() || !_isRunning->Value()) return;
  _body->Update(deltaTime);
  _crossing->OnUpdate();
}

}  // namespace legacy
