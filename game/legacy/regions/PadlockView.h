#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/streams/Property.h"
#include "game/core/input/IInteractable.h"

namespace engine {
class Sequence;
class Text;
}  // namespace engine

namespace legacy {

// The padlock on a closed region, with the level that opens it. Once the player may, it is of gold and can't wait.
class PadlockView final : public Component, public IInteractable {
 public:
  struct Ctx {
    int Number = 0;
    Ref<ReadOnlyProperty<bool>> Unlocked;
    // Without it, it is always there.
    Ref<ReadOnlyProperty<bool>> FeatureEnabled;
  };

  void Fields(engine::Fields& f) override;
  Ref<Object> InteractData() const override { return const_cast<PadlockView*>(this); }

  void Init(const Ctx& ctx);
  // It falls off and is gone.
  void PlayHide(std::function<void()> onHidden);

 private:
  void SetUnlocked(bool isUnlocked);
  Ref<Sequence> StartAnimation();

  Ref<SceneObject> _locked, _unlocked;
  Ref<Transform> _body;
  Ref<Text> _number;
  std::string _openEvent;
  Ref<Sequence> _animation;
};

}  // namespace legacy
