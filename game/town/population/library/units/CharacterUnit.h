#pragma once

#include "game/town/population/library/units/CharacterView.h"
#include "game/town/population/library/units/OffMeshCrossLogic.h"

namespace town::population::library {

// One character of the region map, without its mind. It takes its place where its view stands.
class CharacterUnit final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<CharacterView> View;
    AnimationHashes AnimationHash;
    bool IsNewCharacter = false;
    library::MovementProvider MovementProvider;
    // It runs while this is true.
    Ref<ReadOnlyProperty<bool>> Update;
  };

  explicit CharacterUnit(const Ctx& ctx);

  // Whether it came by a purchase.
  bool IsNewCharacter() const { return _isNewCharacter; }
  const Ref<CharacterView>& View() const { return _view; }
  const Ref<CharacterBody>& Body() const { return _body; }
  // While it waits at one or crosses it.
  Ref<ReadOnlyProperty<bool>> AtGate() const { return _atGate; }

  void OnUpdate(float deltaTime);

 private:
  bool _isNewCharacter;
  Ref<CharacterView> _view;
  Ref<ReadOnlyProperty<bool>> _isRunning;
  Ref<CharacterBody> _body;
  Ref<Property<bool>> _atGate;
  Ref<OffMeshCrossLogic> _crossing;
};

}  // namespace town::population::library
