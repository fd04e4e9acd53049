#pragma once

#include "game/town/population/ai/Solver.h"
#include "game/town/population/walkers/WalkerContext.h"

// What the characters of both the town and the region map do.
namespace town::population {

class WalkerBehavior : public BaseBehavior {
 public:
  explicit WalkerBehavior(Ref<WalkerContext> context) : _context(std::move(context)) {}

 protected:
  Ref<WalkerContext> _context;
};

// Rests, more or less facing the player, until another decision wins.
class IdleBehavior final : public WalkerBehavior {
 public:
  using WalkerBehavior::WalkerBehavior;

 private:
  void OnStart() override;
  void OnUpdate() override;
};

// Walks to its target, or as near as one gets.
class MoveToPointBehavior final : public WalkerBehavior {
 public:
  using WalkerBehavior::WalkerBehavior;

  Vec3 Target{0, 0, 0};

 private:
  void OnStart() override;
  void OnUpdate() override;
};

class MoveToRandomPointBehavior final : public WalkerBehavior {
 public:
  using WalkerBehavior::WalkerBehavior;

 private:
  void OnStart() override;

  Ref<MoveToPointBehavior> _move = New<MoveToPointBehavior>(_context);
};

// Looks at its target for a while, and may show how much it likes it.
class LookAtAndEmojiBehavior final : public WalkerBehavior {
 public:
  using WalkerBehavior::WalkerBehavior;

  Vec3 Target{0, 0, 0};
  float EmojiChance = 0;

 private:
  void OnStart() override;
  void OnUpdate() override;

  double _endsAt = 0;
};

// What a newcomer does first.
class LookAroundBehavior final : public WalkerBehavior {
 public:
  // One that is new until the end goes on looking around when it is forced to decide.
  enum class NewUntil { Start, End };

  LookAroundBehavior(Ref<WalkerContext> context, NewUntil newUntil)
      : WalkerBehavior(std::move(context)), _newUntil(newUntil) {}

 private:
  void OnStart() override;
  void OnUpdate() override;
  void OnEnd() override;

  NewUntil _newUntil;
  double _endsAt = 0;
};

// Goes to something that is worth seeing and looks at it, undisturbed.
class AdmireBehavior : public WalkerBehavior {
 public:
  enum class Pace { Stroll, Hurry };

  AdmireBehavior(Ref<WalkerContext> context, Pace pace, float emojiChance);

 protected:
  struct Visit {
    Vec3 StandAt, LookAt;
  };

  // Without one it completes at once.
  virtual std::optional<Visit> PlanVisit() = 0;
  virtual void ForgetVisit() = 0;

 private:
  void OnStart() final;
  void OnEnd() final;

  Pace _pace;
  Ref<MoveToPointBehavior> _move = New<MoveToPointBehavior>(_context);
  Ref<LookAtAndEmojiBehavior> _look = New<LookAtAndEmojiBehavior>(_context);
};

// The more stamina, the more it is for a walk.
Decision DecideToWalk(const Ref<WalkerContext>& context);
// Beats all else while the character is new. Without the animation for it, it has no behaviour and never counts.
Decision DecideToLookAround(const Ref<WalkerContext>& context, LookAroundBehavior::NewUntil newUntil);

}  // namespace town::population
