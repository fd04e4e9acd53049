/*
 * Carries out what a character does from moment to moment, each behaviour working on the shared
 * WalkerContext. Those with an end of their own call Complete, either when a stored time has come
 * or when the movement is done with its target; others hand the work to a child that they start.
 * The two functions at the end pair a behaviour with a score that is read from the context.
 */
#include "game/town/population/walkers/Behaviors.h"

#include "engine/frame/Clock.h"
#include "engine/random/Random.h"
#include "game/core/ext/FloatRemapExtensions.h"

namespace town::population {

namespace {

constexpr float RestPerSecond = 0.2f, HurrySpeed = 2.5f;
constexpr float AdmireSeconds = 4, LookAroundSeconds = 8;

// A time that is no more than Clock::Rounding ahead counts as come, so that a rounding error
// doesn't hold a behaviour for one more frame.
bool HasCome(double time) { return The<Clock>().Time() + Clock::Rounding >= time; }

}  // namespace

void IdleBehavior::OnStart() {
  auto& character = *_context->Character;
  character.Movement.Stop();
  // LookAt takes a point, so the direction is added to the place where the character stands.
  character.LookAt.SetTarget(character.Position() + RandomDirectionToCamera(60));
}

// Moves the stamina back by 0.2 a second, twenty times the 0.01 by which
// WalkerContext::UpdateParameters moves it on.
void IdleBehavior::OnUpdate() { _context->Stamina.Advance(-RestPerSecond * The<Clock>().DeltaTime()); }

void MoveToPointBehavior::OnStart() { _context->Character->Movement.SetTarget(Target); }

void MoveToPointBehavior::OnUpdate() {
  if (_context->Character->Movement.IsDoneWith(Target)) Complete();
}

void MoveToRandomPointBehavior::OnStart() {
  _move->Target = _context->GetRandomPoint();
  StartChildBehavior(_move);
}

void LookAtAndEmojiBehavior::OnStart() {
  _context->Character->LookAt.SetTarget(Target);
  _endsAt = The<Clock>().Time() + AdmireSeconds;
  if (The<Random>().Float(0, 1) <= EmojiChance) _context->ShowHappyEmoji(AdmireSeconds);
}

void LookAtAndEmojiBehavior::OnUpdate() {
  if (HasCome(_endsAt)) Complete();
}

void LookAroundBehavior::OnStart() {
  _context->Lock.AddLocker(*this);
  _context->Character->Movement.Stop();
  _context->Character->Animations.LookAround();
  _endsAt = The<Clock>().Time() + LookAroundSeconds;
  // With Start the score of DecideToLookAround falls to its minimum from here on; with End it
  // stays at the maximum until OnEnd clears the flag.
  if (_newUntil == NewUntil::Start) _context->IsNewCharacter = false;
}

void LookAroundBehavior::OnUpdate() {
  if (HasCome(_endsAt)) Complete();
}

void LookAroundBehavior::OnEnd() {
  _context->IsNewCharacter = false;
  _context->Character->Animations.Walk();
  _context->Lock.RemoveLocker(*this);
}

AdmireBehavior::AdmireBehavior(Ref<WalkerContext> context, Pace pace, float emojiChance)
    : WalkerBehavior(std::move(context)), _pace(pace) {
  _look->EmojiChance = emojiChance;
  // The children are chained here once, so OnStart has just to fill in their targets and start the
  // first.
  _move->Append(_look);
}

void AdmireBehavior::OnStart() {
  _context->Lock.AddLocker(*this);
  auto visit = PlanVisit();
  if (!visit) return Complete();
  _move->Target = visit->StandAt;
  _look->Target = visit->LookAt;
  if (_pace == Pace::Hurry) _context->Character->Movement.SetSpeed(HurrySpeed);
  StartChildBehavior(_move);
}

void AdmireBehavior::OnEnd() {
  // Sets the character's own default speed, which changes nothing after a stroll.
  _context->Character->Movement.ResetSpeed();
  ForgetVisit();
  _context->Lock.RemoveLocker(*this);
}

Decision DecideToWalk(const Ref<WalkerContext>& context) {
  // Stretches a stamina of 0 to 1 over the range: 0.5 gives 25 out of 0 to 50, far below the 500
  // of a newcomer's look around.
  auto score = [context](ScoreRange range) { return Remap(context->Stamina.Value(), 0, 1, range.Min, range.Max); };
  return {"MoveToRandomPoint", New<MoveToRandomPointBehavior>(context), {{{0, 50}, score}}};
}

Decision DecideToLookAround(const Ref<WalkerContext>& context, LookAroundBehavior::NewUntil newUntil) {
  if (!context->Character->Animations.CanLookAround()) return {};
  // The flag is read whenever the score is asked for, so clearing it takes the score from 500 to 0
  // without a new decision.
  auto score = [context](ScoreRange range) { return context->IsNewCharacter ? range.Max : range.Min; };
  return {"LookAround", New<LookAroundBehavior>(context, newUntil), {{{0, 500}, score}}};
}

}  // namespace town::population
