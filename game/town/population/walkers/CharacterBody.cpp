/*
 * Joins the movement, looking and animation of one character around the agent that they share.
 * Update turns the character first and then tells the animator the agent's current speed; disposal
 * stops the animator and takes the agent's path away before switching it off.
 */
#include "game/town/population/walkers/CharacterBody.h"

#include "engine/scene/Transform.h"

namespace town::population {

CharacterBody::CharacterBody(const Ctx& ctx)
    : Movement(ctx.NavAgent, ctx.MovementConfig),
      LookAt(ctx.NavAgent),
      Animations(ctx.Animator, ctx.Hashes, ctx.SpeedMultiplier),
      _agent(ctx.NavAgent) {
  if (ctx.Animator) {
    ctx.Animator->CullingMode = ctx.Culling;
    ctx.Animator->UpdateMode = TimeKind::Game;
  }
  // Views come from pools, and may have been frozen when they went there.
  SetRunning(true);
  _agent->SetEnabled(true);
  // The view may have been moved while its agent was off, so the agent is set down where it stands
  // now.
  _agent->Warp(Position());
}

Vec3 CharacterBody::Position() const { return _agent->GetTransform().Position(); }

void CharacterBody::SetRunning(bool isRunning) {
  Animations.SetPlaying(isRunning);
  _agent->IsStopped = !isRunning;
}

void CharacterBody::Update(float deltaTime) {
  LookAt.Update(deltaTime);
  Animations.Update(deltaTime, Movement.CurrentSpeed());
}

void CharacterBody::OnDispose() {
  Animations.SetPlaying(false);
  if (!_agent) return;
  _agent->ResetPath();
  _agent->SetEnabled(false);
}

}  // namespace town::population
