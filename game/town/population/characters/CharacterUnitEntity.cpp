/*
 * Joins a view, a body and a behaviour into one character. The constructor places the view, hands
 * its agent and animator to the body, and gives that body to the behaviour. From then on updates,
 * resolves and grid changes are gated by `IsRunning`, which combines visibility, pause and
 * disposal.
 */
#include "game/town/population/characters/CharacterUnitEntity.h"

namespace town::population {

CharacterUnitEntity::CharacterUnitEntity(const Ctx& ctx) : _mapItem(ctx.MapItem), _view(ctx.View) {
  auto& spawn = ctx.SpawnConfig;
  _view->GetTransform().SetPosition(spawn.Position);
  _view->GetTransform().SetRotation(LookRotation(spawn.Direction));
  // The animator is read here once, so the model must already be in the view.
  _body = AddTo(this, New<CharacterBody>({
                          .NavAgent = _view->NavAgent,
                          .Animator = _view->Animator,
                          .MovementConfig = ctx.Config->MovementConfig,
                          .Hashes = AnimationHashes(ctx.Config->AnimationParams),
                          .Culling = AnimatorCulling::CullCompletely,
                          .SpeedMultiplier = ctx.Config->AnimatorConfig.SpeedMultiplier,
                      }));

  // Captures copies, as `ctx` may be gone by the time a behaviour shows an emoji; without a
  // command nothing is shown.
  auto showEmoji = [command = ctx.ShowEmoji, id = _mapItem->Id](EmojiType type, int seconds) {
    if (command) command->Execute({.CharacterId = id, .IgnoreTap = true, .Type = type, .ShowTime = seconds});
  };
  _behavior = AddTo(this, New<BehaviorEntity>({
                              .Config = ctx.Config->BehaviorConfig,
                              .Character = _body,
                              .World = ctx.World,
                              .ShowEmoji = showEmoji,
                              .IsNewCharacter = spawn.IsNewCharacter,
                          }));
}

void CharacterUnitEntity::SetVisible(bool isVisible) {
  _isVisible = isVisible;
  _view->Owner().SetActive(isVisible);
  SetPaused(!isVisible);
}

void CharacterUnitEntity::SetPaused(bool isPaused) {
  // Read before `SetRunning`, so that the animations are rebound on a change from stopped to
  // running and not when a running character is resumed.
  bool wasRunning = !_view->NavAgent->IsStopped;
  _isPaused = isPaused;
  _body->SetRunning(IsRunning());
  if (IsRunning() && !wasRunning) _body->Animations.Rebind();
}

void CharacterUnitEntity::Update(float deltaTime) {
  if (!IsRunning()) return;
  _behavior->UpdateParameters(deltaTime);
  _behavior->UpdateBehavior();
  // The behaviour's update may lead to this unit's disposal, after which the body must not be
  // updated.
  if (!IsDisposed()) _body->Update(deltaTime);
}

void CharacterUnitEntity::ResolveBehavior() {
  if (IsRunning()) _behavior->ResolveBehavior();
}

void CharacterUnitEntity::UpdateGridPosition() {
  if (IsRunning()) _behavior->UpdateGridPosition();
}

}  // namespace town::population
