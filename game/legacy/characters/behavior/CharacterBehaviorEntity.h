#pragma once

#include "game/legacy/characters/behavior/CharacterBehavior.h"

namespace legacy {

// In seconds, how often characters are filed in the grid, their needs grow, and they think again.
struct BehaviorProvider {
  float GridUpdateInterval = 1;
  float ParametersUpdateInterval = 1;
  float AiResolveInterval = 1;

  void Fields(engine::Fields& f);
};

// Gives the characters of the region map their minds, keeps these going, and tells them what happens nearby.
class CharacterBehaviorEntity final : public BaseDisposable {
 public:
  struct Ctx {
    legacy::ParametersProvider ParametersProvider;
    // May be missing.
    Ref<Command<EmojiParams>> ShowEmoji;
    Ref<legacy::EnvironmentContext> EnvironmentContext;
    Observable<EnvEvent> EnvEventNotify;
    // What falls due while this is false is skipped.
    Ref<ReadOnlyProperty<bool>> Update;
    legacy::BehaviorProvider BehaviorProvider;
  };

  explicit CharacterBehaviorEntity(Ctx ctx);

  // Each does nothing if that is so already.
  void AddBehavior(const Ref<CharacterUnit>& unit);
  void RemoveBehavior(const Ref<CharacterUnit>& unit);

  // Empty for a unit without a behaviour.
  Ref<CharacterBehavior> GetBehavior(const Ref<CharacterUnit>& unit) const;
  Ref<BehaviorContext> GetCharacterContext(const Ref<CharacterUnit>& unit) const;

 private:
  template <class Action>
  void OnEach(Observable<> tick, Action act);
  void Notify(const EnvEvent& event) const;
  void OnDispose() override { _behaviors.clear(); }

  Ctx _ctx;
  tsl::ordered_map<Ref<CharacterUnit>, Ref<CharacterBehavior>> _behaviors;
};

}  // namespace legacy
