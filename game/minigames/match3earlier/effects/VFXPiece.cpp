#include "game/minigames/match3earlier/effects/VFXPiece.h"

#include "engine/frame/Clock.h"
#include "engine/streams/Timers.h"
#include "game/minigames/match3/views/BonusIdleViews.h"

namespace minigames::match3earlier {

VFXPiece::VFXPiece(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.Channels->Swapping->Subscribe([this](IntVec2 from, IntVec2 to) {
    if (from != to) PlaySwap(from, to);
  }));
  AddTo(this, _ctx.Destroyer->Destroyed().Subscribe([this](const Ref<GamePiece>& piece) { Burst(*piece); }));
  AddTo(this, EveryFrame().Subscribe([this] { FollowTargets(); }));
  PrepareForTheBusiestMove();
}

// A rainbow ball turns all pieces of a kind into bombs within a frame, and those go off one right after the other.
void VFXPiece::PrepareForTheBusiestMove() {
  constexpr int Targets = 16;
  auto& templates = *_ctx.Templates;
  _ctx.Effects->Prepare(templates.ArrowEffect, Targets);
  _ctx.Effects->Prepare(templates.TargetMarker, Targets);
  _ctx.Effects->Prepare(templates.BombEffect, Targets);
  _ctx.Effects->Prepare(templates.Burst, 2 * Targets);
}

void VFXPiece::PlaySwap(IntVec2 from, IntVec2 to) {
  float degrees = from.y == to.y ? 0 : 90;
  for (IntVec2 cell : {from, to}) _ctx.Effects->Show(_ctx.Templates->SwapEffect, Vec3(cell, 0), degrees);
  _ctx.Effects->Show(_ctx.Templates->SwapTargetEffect, Vec3(to, 0));
}

void VFXPiece::Burst(const GamePiece& piece) {
  // The eraser rubs a piece away, and a rainbow ball has an end of its own.
  if (piece.TypeDestroyPiece == TypeDestroyPiece::BoosterCell || piece.Type == PieceType::RainbowBall_10) return;
  _ctx.Effects->Show(_ctx.Templates->Burst, Vec3(piece.Position, 0))->Play(piece.Color);
}

void VFXPiece::PlayEffectRainbowBall(IntVec2 from, const Ref<GamePiece>& target) {
  if (!target) return;
  _ctx.Effects->Show(_ctx.Templates->ArrowEffect, Vec3(from, 0))
      ->Init(target->GetTransform().Position(), Mix(target->Color, Color(), 0.3f));
  Aim(target, ArrowFlight);
}

void VFXPiece::Aim(const Ref<GamePiece>& target, float seconds) {
  if (!target) return;
  auto frame = _ctx.Effects->Take(_ctx.Templates->TargetMarker, target->GetTransform().Position());
  frame->AimColor = target->Color;
  frame->AnimateSelector(true);
  _ctx.Effects->Release(frame, seconds);
  _markers.push_back({target, frame, The<Clock>().Time() + seconds});
}

void VFXPiece::FollowTargets() {
  // Their frames may serve others by now.
  std::erase_if(_markers, [now = The<Clock>().Time()](const Marker& marker) { return marker.End <= now; });
  for (auto& [target, frame, end] : _markers) {
    auto& place = frame->GetTransform();
    if (target && !target->CanBeHit()) {
      // One that is gone, or within a portal, was last aimed at in this cell.
      place.SetPosition(glm::round(place.Position()));
      target = nullptr;
    }
    if (target) place.SetPosition(target->GetTransform().Position());
  }
}

void VFXPiece::Jolt(float strength) {
  constexpr float Swing = 0.035f;
  if (_ctx.CameraShake) _ctx.CameraShake->Shake(strength, Swing);
}

void VFXPiece::LetBonusesIdle() {
  for (IntVec2 cell : _ctx.Board->Coords()) {
    auto& piece = _ctx.Board->GetPiece(cell);
    if (!piece || !IsBonus(piece->Type)) continue;
    if (auto idle = piece->Owner().GetComponent<match3::BonusIdleBaseView>()) idle->PlayIdleState();
  }
}

}  // namespace minigames::match3earlier
