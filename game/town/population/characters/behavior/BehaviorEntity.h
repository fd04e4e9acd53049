#pragma once

#include "game/town/population/ai/SolveLogic.h"
#include "game/town/population/characters/behavior/BehaviorConfig.h"
#include "game/town/population/characters/behavior/BehaviorContext.h"

namespace town::population {

// The mind of a character in the town. It looks around when it is new, hurries to what it is asked to see, and
// otherwise strolls until it needs a rest. Its first decision is taken at once.
class BehaviorEntity final : public BaseDisposable {
 public:
  struct Ctx {
    BehaviorConfig Config;
    Ref<CharacterBody> Character;
    Ref<WorldContext> World;
    std::function<void(EmojiType, int seconds)> ShowEmoji;
    bool IsNewCharacter = false;
  };

  explicit BehaviorEntity(const Ctx& ctx);

  BehaviorContext& Context() const { return *_context; }
  SolveLogic& Decisions() const { return *_solveLogic; }

  // Unless it is locked.
  void ResolveBehavior();
  void UpdateBehavior() { _solveLogic->UpdateBehavior(); }
  void UpdateParameters(float deltaTime) { _context->UpdateParameters(deltaTime); }
  void UpdateGridPosition();

 private:
  void OnDispose() override;

  Ref<BehaviorContext> _context;
  Ref<SolveLogic> _solveLogic;
};

}  // namespace town::population
