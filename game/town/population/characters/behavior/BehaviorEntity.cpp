/*
 * Makes up the mind of a town character: a solver with four decisions, whose qualifiers and
 * behaviors all read one shared context. A world event leaves a SightToken in that context and
 * forces a solve. Sight then wins with 200 against the 10 of resting, and the token is dropped
 * when the visit is forgotten. The context is also listed in the world's grid, through which
 * events find it, from construction until disposal.
 */
#include "game/town/population/characters/behavior/BehaviorEntity.h"

#include "engine/base/Lifetime.h"
#include "engine/navigation/Navigation.h"
#include "game/town/population/walkers/Behaviors.h"

namespace town::population {

namespace {

constexpr float SightEmojiChance = 0.8f;

// Hurries to the nearest place from which the sight can be seen.
class SightBehavior final : public AdmireBehavior {
 public:
  explicit SightBehavior(Ref<BehaviorContext> context)
      : AdmireBehavior(context, Pace::Hurry, SightEmojiChance), _town(context) {}

 private:
  std::optional<Visit> PlanVisit() override {
    auto& token = _town->SightToken;
    if (!token) return {};
    Vec3 here = _town->Character->Position();
    // Nearest in a straight line, not along the path. With no places at all, the character looks
    // from where it stands.
    auto nearest = std::ranges::min_element(token->MovePositions, {}, [=](Vec3 at) { return glm::distance(at, here); });
    return Visit{nearest != token->MovePositions.end() ? *nearest : here, token->LookAtPosition};
  }

  // If the token stayed, SightQualifier would send the character to the same sight again at the
  // next unlocked solve.
  void ForgetVisit() override { _town->SightToken.reset(); }

  Ref<BehaviorContext> _town;
};

// Nobody likes to rest in the middle of the road.
float IdleQualifier(const Ref<BehaviorContext>& context, ScoreRange range) {
  constexpr float Underfoot = 0.05f;
  constexpr auto CrossMask = NavAreaMask::Only(NavAreas::Crossing);
  auto ground = The<Navigation>().Sample(context->Character->Position(), Underfoot);
  // Only ground that is purely crossing counts as road. Having no ground within 0.05 also gives
  // the minimum.
  return ground && ground->Mask != CrossMask ? range.Max : range.Min;
}

float SightQualifier(const Ref<BehaviorContext>& context, ScoreRange range) {
  return !context->Lock.IsLocked() && context->SightToken ? range.Max : range.Min;
}

Solver MakeTownSolver(const Ref<BehaviorContext>& context) {
  Solver solver;
  solver.AddDecision({"Idle", New<IdleBehavior>(context), {{{0, 10}, std::bind_front(IdleQualifier, context)}}});
  solver.AddDecision(DecideToWalk(context));
  solver.AddDecision({"Sight", New<SightBehavior>(context), {{{0, 200}, std::bind_front(SightQualifier, context)}}});
  solver.AddDecision(DecideToLookAround(context, LookAroundBehavior::NewUntil::Start));
  return solver;
}

}  // namespace

BehaviorEntity::BehaviorEntity(const Ctx& ctx)
    : _context(New<BehaviorContext>(ctx.Character, ctx.Config.Stamina, ctx.IsNewCharacter)) {
  _context->World = ctx.World;
  _context->ShowEmoji = ctx.ShowEmoji;
  // Goes past the lock, unlike ResolveBehavior. It looks up _solveLogic when called, so it can be
  // set before the solver exists. World and ShowEmoji are set earlier too, since the first Resolve
  // may already need a random point.
  _context->ForceResolve = OnBehalfOf(this, [this] { _solveLogic->Resolve(); });
  _solveLogic = AddTo(this, New<SolveLogic>(MakeTownSolver(_context)));
  _solveLogic->Resolve();
  UpdateGridPosition();
}

void BehaviorEntity::ResolveBehavior() {
  if (!_context->Lock.IsLocked()) _solveLogic->Resolve();
}

void BehaviorEntity::UpdateGridPosition() {
  Vec3 position = _context->Character->Position();
  _context->World->Grid.AddOrUpdate(_context, {position.x, position.z});
}

// The grid holds a reference to the context, so without this events would still reach a character
// that is gone.
void BehaviorEntity::OnDispose() { _context->World->Grid.Remove(_context); }

}  // namespace town::population
