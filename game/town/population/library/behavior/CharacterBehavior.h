#pragma once

#include "game/town/population/library/ai/SolveLogic.h"
#include "game/town/population/library/behavior/BehaviorContext.h"

namespace town::population::library {

// The mind of a character on the region map. Beside what those of the town do, it stops at decors of its own accord,
// and has no second thoughts at a gate. Its first decision is taken at once.
class CharacterBehavior final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<CharacterUnit> Character;
    library::ParametersProvider ParametersProvider;
    Ref<Command<EmojiParams>> ShowEmoji;
    Ref<library::EnvironmentContext> EnvironmentContext;
  };

  explicit CharacterBehavior(const Ctx& ctx);

  const Ref<BehaviorContext>& Context() const { return _context; }
  const Ref<SolveLogic>& Decisions() const { return _solveLogic; }

  // Unless it is locked.
  void ResolveBehavior();
  void UpdateBehavior() { _solveLogic->UpdateBehavior(); }
  void UpdateGrid();

 private:
  void OnDispose() override;

  Ref<BehaviorContext> _context;
  Ref<SolveLogic> _solveLogic;
};

}  // namespace town::population::library
