/*
 * Decides what a character of the region map does next. The constructor builds the context and a
 * solver over it; qualifiers score the decisions, and a qualifier may leave a token in the context
 * that the matching behaviour later turns into a visit. Timed decisions respect the context's
 * lock, which is held while the unit is at a gate, whereas forced ones go straight to the solver.
 * The unit stays filed in the shared grid until disposal.
 */
#include "game/legacy/characters/behavior/CharacterBehavior.h"

#include "engine/base/Lifetime.h"
#include "engine/base/ScratchList.h"
#include "engine/random/Random.h"
#include "game/core/ext/CollectionExtensions.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/population/walkers/Behaviors.h"

namespace legacy {

namespace {

using town::population::AdmireBehavior;
using town::population::IdleBehavior;
using town::population::LookAroundBehavior;
using town::population::ScoreRange;
using town::population::Solver;

Vec2 GroundPlaceOf(const BehaviorContext& context) {
  Vec3 position = context.Character->Position();
  return {position.x, position.z};
}

// Goes to the spot point of one of its two tokens, which stills its interest in its surroundings.
class DecorAdmireBehavior final : public AdmireBehavior {
 public:
  using Token = std::optional<DecorAdmireToken> BehaviorContext::*;

  DecorAdmireBehavior(Ref<BehaviorContext> context, Token token, Pace pace, float emojiChance)
      : AdmireBehavior(context, pace, emojiChance), _region(context), _token(token) {}

 private:
  // Without a token or its point there is no visit to plan.
  std::optional<Visit> PlanVisit() override {
    auto& token = (*_region).*_token;
    if (!token || !token->SpotPoint) return {};
    // The square root spreads places evenly over the disc instead of crowding them at the centre:
    // with a radius of 1.5, a draw of 0.25 gives 0.75.
    float reach = token->SpotPoint->Radius * std::sqrt(The<Random>().Float(0, 1));
    Vec3 offset = FromEuler({0, The<Random>().Float(0, 360), 0}) * Vec3(reach, 0, 0);
    return Visit{token->SpotPoint->GetTransform().Position() + offset, token->SpotPosition};
  }

  // A token left in place would keep NewDecorAdmire at its top score, and interest left high would
  // let DecorAdmire win again at once.
  void ForgetVisit() override {
    ((*_region).*_token).reset();
    _region->EnvInterest.SetPosition(0);
  }

  Ref<BehaviorContext> _region;
  Token _token;
};

// What catches its eye is remembered, even if another decision wins.
float DecorAdmireQualifier(const Ref<BehaviorContext>& context, ScoreRange range) {
  constexpr float Curious = 0.75f, CatchesTheEye = 0.1f;
  if (context->EnvInterest.Value() < Curious) return range.Min;
  auto& env = *context->Env;
  ScratchList<Ref<SpotPointView>> points;
  env.Grid.GetNearestNonAlloc(GroundPlaceOf(*context), 1, points);
  if (points.empty()) return range.Min;

  auto point = DrawOneOf(points);
  for (auto& spot : TryInvoke(env.GetSpotsForPoint, point)) {
    // Each occupied spot has its own chance of 0.1, so two of them together give 0.19. Empty ones
    // use up no draw.
    if (!TryInvoke(env.IsSpotOccupied, spot) || The<Random>().Float(0, 1) > CatchesTheEye) continue;
    context->DecorAdmireToken = {TryInvoke(env.GetSpotPosition, spot), point};
    return range.Max;
  }
  return range.Min;
}

float NewDecorAdmireQualifier(const Ref<BehaviorContext>& context, ScoreRange range) {
  // The lock is asked here as well because ForceResolve passes by the check in ResolveBehavior.
  // The token stays, so the call is answered at a later decision.
  return !context->Lock.IsLocked() && context->NewDecorAdmireToken ? range.Max : range.Min;
}

Solver MakeRegionSolver(const Ref<BehaviorContext>& context) {
  using enum AdmireBehavior::Pace;
  auto admire = New<DecorAdmireBehavior>(context, &BehaviorContext::DecorAdmireToken, Stroll, 0.5f);
  auto admireNew = New<DecorAdmireBehavior>(context, &BehaviorContext::NewDecorAdmireToken, Hurry, 0.35f);

  Solver solver;
  // A constant 10 that the admiring decisions, which score 0 when they do not apply, have to beat.
  solver.AddDecision({"Idle", New<IdleBehavior>(context), {{{10, 10}, [](ScoreRange range) { return range.Min; }}}});
  solver.AddDecision(DecideToWalk(context));
  solver.AddDecision({"DecorAdmire", admire, {{{0, 100}, std::bind_front(DecorAdmireQualifier, context)}}});
  // Being called scores 200 and so outranks the 100 of a chance discovery.
  solver.AddDecision({"NewDecorAdmire", admireNew, {{{0, 200}, std::bind_front(NewDecorAdmireQualifier, context)}}});
  solver.AddDecision(DecideToLookAround(context, LookAroundBehavior::NewUntil::End));
  return solver;
}

}  // namespace

CharacterBehavior::CharacterBehavior(const Ctx& ctx)
    : _context(New<BehaviorContext>(ctx.Character, ctx.ParametersProvider)) {
  // Must be set before the first Resolve below, as the qualifiers and the choice of a random point
  // read Env.
  _context->Env = ctx.EnvironmentContext;
  _context->ShowEmoji = ctx.ShowEmoji;
  _context->ForceResolve = OnBehalfOf(this, [this] { _solveLogic->Resolve(); });
  _solveLogic = AddTo(this, New<town::population::SolveLogic>(MakeRegionSolver(_context)));
  _solveLogic->Resolve();
  UpdateGrid();
  // The behaviour itself is the key of the lock, so it takes back only its own hold.
  AddTo(this, ctx.Character->AtGate()->Subscribe([this](bool isAtGate) {
    isAtGate ? _context->Lock.AddLocker(*this) : _context->Lock.RemoveLocker(*this);
  }));
}

void CharacterBehavior::ResolveBehavior() {
  if (!_context->Lock.IsLocked()) _solveLogic->Resolve();
}

void CharacterBehavior::UpdateGrid() {
  // A tick that arrives after disposal would otherwise file the unit again, with nobody left to
  // remove it.
  if (!IsDisposed()) _context->Env->Grid.AddOrUpdate(_context->Unit, GroundPlaceOf(*_context));
}

void CharacterBehavior::OnDispose() { _context->Env->Grid.Remove(_context->Unit); }

}  // namespace legacy
