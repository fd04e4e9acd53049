#pragma once

#include "game/legacy/characters/behavior/BehaviorContext.h"
#include "game/town/population/ai/SolveLogic.h"

namespace legacy {

// The mind of a character on the region map. Beside what those of the town do, it stops at decors of its own accord,
// and has no second thoughts at a gate. Its first decision is taken at once.
class CharacterBehavior final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<CharacterUnit> Character;
    legacy::ParametersProvider ParametersProvider;
    Ref<Command<EmojiParams>> ShowEmoji;
    Ref<legacy::EnvironmentContext> EnvironmentContext;
  };

  explicit CharacterBehavior(const Ctx& ctx);

  const Ref<BehaviorContext>& Context() const { return _context; }
  const Ref<town::population::SolveLogic>& Decisions() const { return _solveLogic; }

  // Unless it is locked.
  void ResolveBehavior();
  void UpdateBehavior() { _solveLogic->UpdateBehavior(); }
  void UpdateGrid();

 private:
  void OnDispose() override;

  Ref<BehaviorContext> _context;
  Ref<town::population::SolveLogic> _solveLogic;
};

}  // namespace legacy
