#pragma once

#include "game/legacy/characters/units/CharacterView.h"
#include "game/legacy/characters/units/OffMeshCrossLogic.h"

namespace legacy {

// One character of the region map, without its mind. It takes its place where its view stands.
class CharacterUnit final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<CharacterView> View;
    town::population::AnimationHashes AnimationHash;
    bool IsNewCharacter = false;
    legacy::MovementProvider MovementProvider;
    // It runs while this is true.
    Ref<ReadOnlyProperty<bool>> Update;
  };

  explicit CharacterUnit(const Ctx& ctx);

  // Whether it came by a purchase.
  bool IsNewCharacter() const { return _isNewCharacter; }
  const Ref<CharacterView>& View() const { return _view; }
  const Ref<town::population::CharacterBody>& Body() const { return _body; }
  // While it waits at one or crosses it.
  Ref<ReadOnlyProperty<bool>> AtGate() const { return _atGate; }

  void OnUpdate(float deltaTime);

 private:
  bool _isNewCharacter;
  Ref<CharacterView> _view;
  Ref<ReadOnlyProperty<bool>> _isRunning;
  Ref<town::population::CharacterBody> _body;
  Ref<Property<bool>> _atGate;
  Ref<OffMeshCrossLogic> _crossing;
};

}  // namespace legacy
