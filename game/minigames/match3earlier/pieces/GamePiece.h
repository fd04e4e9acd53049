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

  // Changes places with a neighbour; the board must know already.
  void Swap(IntVec2 from);
  // Takes a hit. Answers whether it is destroyed by that. `DestroyPieces` then takes it off the board.
  virtual bool Destroy(PieceDamageData& damage);
  // It has come to rest after a fall.
  void Land();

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
  // It stands still in its cell.
  bool IsEndPoint = false;
  bool IsSwaping = false;
  // A bonus that goes off, which it does but once.
  bool IsActive = false;
  // Hit for good, though it can still be seen.
  bool IsMarkedDestroy = false;
  // On its way through a portal, it can be neither matched nor hit.
  bool IsProtectedPiece = false;
  // Came in from above after the beginning.
  bool IsNewSpawnPiece = false;
  // Has fallen and will land unless it falls on.
  bool IsLanding = false;
  // In this fall.
  int StepsFallen = 0;
  // Where it was before the swap, until it has been hit in it.
  std::optional<IntVec2> BeforeSwapPosition;

  // By what it was destroyed, and how long it takes to go.
  match3earlier::TypeDestroyPiece TypeDestroyPiece = match3earlier::TypeDestroyPiece::None;
  float TimeDestroy = 0;

 private:
  // At once, as its match does. What was hit otherwise is seen until its time is over.
  void Vanish(const PieceDamageData& damage);
  // Where a group of four or more comes together.
  Ref<GamePiece> GatheringPiece(const PieceDamageData& damage) const;

  // Its way to the other cell, or back.
  Ref<Tween> _swap;
  Subject<match3earlier::TypeOnboarding> _stepCompleted{this};
};

}  // namespace minigames::match3earlier
