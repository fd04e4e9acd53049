/*
 * Keeps the state of one piece and plays its motions: swaps, falls, hits and effects. A fall goes
 * through `Fall` and `Arrive` for each step and ends with `Land`, while a swap arrives by its own
 * tween and lasts until `EndSwap`. The flags set on the way decide what else may happen to the
 * piece, so each motion has to clear what it set. The object itself carries the place on the
 * board; bounces and pushes move its inner parts.
 */
#include "game/minigames/match3earlier/pieces/GamePiece.h"

#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"

namespace minigames::match3earlier {

COMPONENT(GamePiece)

void GamePiece::Fields(engine::Fields& f) {
  f("Body", Body);
  f("Picture", Picture);
  f("Color", Color);
  f("SwapDuration", SwapDuration);
  f("BounceDuration", BounceDuration);
  f("SwapCurve", SwapCurve);
  f("BounceCurve", BounceCurve);
}

// `Position` must hold the new cell already, as the tween heads there. Arriving doesn't end the
// swap: until `EndSwap` is called, the piece can't fall.
void GamePiece::Swap(IntVec2 from) {
  constexpr float ShareBeforeReport = 0.4f;
  _beforeSwapPosition = from;
  _isSwaping = true;
  SetOut();
  // When it is called back halfway, the old tween would pull it the other way and make it arrive
  // too early.
  Cancel(_swap);
  _swap =
      New<Sequence>()
          ->Append(MoveTo(this, Vec3(Position, 0), SwapDuration)->SetEase(SwapCurve))
          ->Insert(SwapDuration * ShareBeforeReport, this, [this] { _stepCompleted.OnNextEach(TypeOnboarding::Swap); })
          ->OnComplete(this, [this] { Arrive(); });
}

std::optional<IntVec2> GamePiece::TakeBeforeSwapPosition() {
  // The first call empties the value, so a second hit in the same swap gets nothing and falls to
  // the piece that the board has there.
  return _isSwaping ? std::exchange(_beforeSwapPosition, std::nullopt) : std::nullopt;
}

void GamePiece::Vanish(const PieceDamageData& damage) {
  using enum match3earlier::TypeDestroyPiece;
  auto cause = damage.TypeDestroyPiece;
  // Needs the count from `DestroyPieces::Clear`. Four in a line gather in one place; five hit by a
  // bomb don't, and each shrinks where it is.
  bool isLargeGroup = damage.NumberPiecesDestroyed > 3 && cause != BoosterRowColumn && cause != BonusBomb;
  // From there they also fly to their goal.
  if (auto center = isLargeGroup ? GatheringPiece(damage) : nullptr)
    GetTransform().SetPosition(Vec3(center->Position, GetTransform().Position().z));

  bool isMatch = isLargeGroup || damage.NumberPiecesDestroyed == 3;
  // A bonus is seen until it goes off.
  if (IsBonus(Type)) return;
  if (isMatch || cause == BonusAirplane || Type == PieceType::Extra_egg_12) {
    GetTransform().SetLocalScale(Vec3(0));
  } else if (damage.DestroyTime > 0) {
    // With no time given, it keeps its size until it is taken off the board.
    ScaleTo(this, 0.0f, damage.DestroyTime)->SetEase(Ease::InQuad);
  }
}

// The first swapped piece of its own type wins, so when both sides of a swap match, each group
// gathers at its own piece. The answer can be null, and then nothing is moved.
Ref<GamePiece> GamePiece::GatheringPiece(const PieceDamageData& damage) const {
  for (auto& swapped : {damage.SwappedFirstPiece, damage.SwappedSecondPiece}) {
    if (swapped && swapped->Type == Type) return swapped;
  }
  return damage.Collapse;
}

bool GamePiece::Destroy(PieceDamageData& damage) {
  if (!CanBeHit()) return false;
  // Set before anything else happens, so that another hit from here on is refused.
  _isMarkedDestroy = true;
  TypeDestroyPiece = damage.TypeDestroyPiece;

  if (TypeDestroyPiece == match3earlier::TypeDestroyPiece::BoosterCell) {
    constexpr float Rubbing = 0.5f;
    TimeDestroy = damage.DestroyTime;
    // Half a second of rubbing comes first. With a `DestroyTime` of 2, it shrinks from 0.5 s to
    // 1.5 s.
    ScaleTo(this, 0.0f, TimeDestroy / 2)->SetEase(Ease::InCubic)->SetDelay(Rubbing);
  } else {
    Vanish(damage);
  }
  // An airplane is seen until it has taken off, and so are those that are hit after it.
  constexpr float TakeOff = 0.6f;
  // `damage` is shared with the hits that follow, so the longer time reaches them too. The
  // airplane itself has gone through `Vanish` before that.
  if (Type == PieceType::Airplane_11) damage.DestroyTime = TakeOff;
  _stepCompleted.OnNextEach(TypeOnboarding::Destroy);
  return true;
}

// Starts one cell above its own and transparent, then fades in within 0.1 s. It counts as falling
// from here on, though no step has been taken.
void GamePiece::ComeIn() {
  constexpr float FadeDuration = 0.1f;
  _isNewSpawnPiece = _isLanding = true;
  SetOut();
  GetTransform().SetPosition(Vec3(Position + Directions::Up, 0));
  Picture->Color.A = 0;
  DoFade(0, FadeDuration, 1);
}

void GamePiece::Fall(bool isThroughPortal) {
  SetOut();
  _isLanding = true;
  _isProtectedPiece = isThroughPortal;
  ++_stepsFallen;
}

// Ends the step but not the fall: `_isLanding` stays, and by that `IsToLand` knows that it must
// still land or fall on.
void GamePiece::Arrive() {
  _isEndPoint = true;
  _isProtectedPiece = false;
}

void GamePiece::Land() {
  _isLanding = false;
  _stepsFallen = 0;
  // Moves the body alone, so the piece already counts as resting in its cell while it bounces.
  Tween::FromTo(this, 0.0f, 1.0f, BounceDuration, [this](float time) {
    Body->SetLocalPosition({0, BounceCurve.At(time), 0});
  })->SetEase(Ease::Linear);
}

void GamePiece::Select(bool isSelected) {
  constexpr float Grown = 1.25f, Duration = 0.2f;
  ScaleTo(Body, isSelected ? Grown : 1.0f, Duration);
}

void GamePiece::WindUp(float duration) {
  constexpr float Grown = 1.35f, Return = 0.1f;
  New<Sequence>()
      ->Append(ScaleTo(Body, Grown, duration))
      ->Join(ShakeRotation(Body, duration, {.Strength = {0, 0, 14}, .Vibrato = 30}))
      ->Append(ScaleTo(Body, 1.0f, Return));
}

// Each step adds just the change since the last one, which lets several pushes run at once. Shares
// of 0.5, 0.2 and 0 move it by 0.5, -0.3 and -0.2 of `by`. The last share is 0 whatever the curve
// says, so a push takes back all that it added.
void GamePiece::AffectPosition(Vec2 by, const Curve& motion) {
  constexpr float Duration = 1;
  auto move = [this, by, motion, last = 0.0f](float time) mutable {
    float share = time < 1 ? motion.At(time) : 0;
    auto& place = Picture->GetTransform();
    place.SetLocalPosition(place.LocalPosition() + Vec3(by * (share - std::exchange(last, share)), 0));
  };
  Tween::FromTo(this, 0.0f, 1.0f, Duration, move)->SetEase(Ease::Linear);
}

Ref<Tween> GamePiece::DoFade(float delay, float duration, float alpha) {
  return Tween::To(
             Picture, [](auto& picture) { return picture.Color.A; },
             [](auto& picture, float value) { picture.Color.A = value; }, alpha, duration)
      ->SetDelay(delay);
}

}  // namespace minigames::match3earlier
