#pragma once

#include "engine/draw/SpriteRenderer.h"
#include "engine/math/Curve.h"
#include "engine/streams/Subject.h"
#include "engine/tweens/Tween.h"
#include "game/minigames/match3earlier/levels/BoardSettingsStaticData.h"
#include "game/minigames/match3earlier/pieces/PieceDamageData.h"

namespace minigames::match3earlier {

// A piece on the board. Each is made anew and destroyed in the end, so a reference to it never comes to mean another.
//
// Its object moves from cell to cell. All that is only for the eye happens to the `Body` in it, and pushes to the
// `Picture` in that.
class GamePiece : public Component {
 public:
  void Fields(engine::Fields& f) override;

  // What it is doing, which only its own deeds below change.
  //
  // Whether it stands still in its cell, and whether nothing at all is under way with it.
  bool IsEndPoint() const { return _isEndPoint; }
  bool IsAtRest() const { return CanFall() && !_isLanding; }
  // Whether it may leave its cell by itself.
  bool CanFall() const { return _isEndPoint && !_isSwaping && !_isMarkedDestroy; }
  // Whether the player can do something with it. A bonus that goes off already is no longer the player's.
  bool CanBePicked() const { return _isEndPoint && !_isMarkedDestroy && !_isActive; }
  bool CanBeHit() const { return !_isMarkedDestroy && !_isProtectedPiece; }
  // Hit for good, though it can still be seen.
  bool IsMarkedDestroy() const { return _isMarkedDestroy; }
  // On its way through a portal, it can be neither matched nor hit.
  bool IsProtectedPiece() const { return _isProtectedPiece; }
  // A bonus that goes off.
  bool IsActive() const { return _isActive; }
  // Came in from above after the beginning.
  bool IsNewSpawnPiece() const { return _isNewSpawnPiece; }
  // Has come to the end of a step, and will land unless it falls on.
  bool IsToLand() const { return _isLanding && _isEndPoint; }
  // In this fall.
  int StepsFallen() const { return _stepsFallen; }

  // Begins its fall into the board above its cell, where it comes in sight.
  void ComeIn();
  // Begins the next step of a fall, the one to a cell that the board has given it.
  void Fall(bool isThroughPortal);
  // Is moved to its cell by other means than a fall.
  void SetOut() { _isEndPoint = false; }
  // Whichever way it came.
  void Arrive();
  // It has come to rest after a fall.
  void Land();

  // Changes places with a neighbour; the board must know already. It may be called back before the swap has ended.
  void Swap(IntVec2 from);
  void EndSwap() { _isSwaping = false; }
  // In a swap, the cell where it is still seen. Told but once in each.
  std::optional<IntVec2> TakeBeforeSwapPosition();

  // Answers whether this bonus goes off by that, which it does but once, unless it is rearmed.
  bool GoOff() { return !std::exchange(_isActive, true); }
  void Rearm() { _isActive = false; }
  // Takes a hit. Answers whether it is destroyed by that. `DestroyPieces` then takes it off the board.
  virtual bool Destroy(PieceDamageData& damage);

  void Select(bool isSelected);
  // Trembles and swells for so long, as a bonus does before it goes off.
  void WindUp(float duration);
  // From now on, an effect is seen in its place.
  void Hide() { Body->Owner().SetActive(false); }
  // Is blown so far and comes back, as the curve has it. Pushes add up.
  void AffectPosition(Vec2 by, const Curve& motion);
  Ref<Tween> DoFade(float delay, float duration, float alpha);

  // What the player has done with it, for the tutorial.
  Observable<match3earlier::TypeOnboarding> OnboardStepCompleted() const { return _stepCompleted; }

  Ref<Transform> Body;
  Ref<SpriteRenderer> Picture;
  // Of the sparks that it bursts into.
  engine::Color Color;
  float SwapDuration = 0.2f, BounceDuration = 0.3f;
  Curve SwapCurve;
  // How high it jumps over its cell as it lands.
  Curve BounceCurve;

  // `None` once an infection has swallowed it.
  PieceType Type = PieceType::None;
  // Its cell. On a fall, it has that as soon as it sets out.
  IntVec2 Position{0, 0};

  // By what it was destroyed, and how long it takes to go.
  match3earlier::TypeDestroyPiece TypeDestroyPiece = match3earlier::TypeDestroyPiece::None;
  float TimeDestroy = 0;

 private:
  // At once, as its match does. What was hit otherwise is seen until its time is over.
  void Vanish(const PieceDamageData& damage);
  // Where a group of four or more comes together.
  Ref<GamePiece> GatheringPiece(const PieceDamageData& damage) const;

  bool _isEndPoint = true, _isLanding = false, _isSwaping = false, _isProtectedPiece = false;
  bool _isActive = false, _isMarkedDestroy = false, _isNewSpawnPiece = false;
  int _stepsFallen = 0;
  std::optional<IntVec2> _beforeSwapPosition;
  // Its way to the other cell, or back.
  Ref<Tween> _swap;
  Subject<match3earlier::TypeOnboarding> _stepCompleted{this};
};

}  // namespace minigames::match3earlier
