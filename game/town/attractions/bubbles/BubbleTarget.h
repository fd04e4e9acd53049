#pragma once

#include "engine/collide/Collider.h"
#include "engine/sound/SoundEmitter.h"
#include "game/core/input/IInteractable.h"
#include "game/core/input/IOrdered.h"

namespace town::attractions {

// What a character's bubble floats over, and what a finger finds there, before anything else.
class BubbleTarget final : public Component, public IInteractable, public IOrdered {
 public:
  // The character's.
  int64_t Id = 0;

  void Fields(engine::Fields& f) override;

  Ref<Object> InteractData() const override { return const_cast<BubbleTarget*>(this); }
  int Order() const override { return -2; }

  void SetIgnoreTap(bool ignoreTap) { _collider->SetEnabled(!ignoreTap); }
  void PlayPop() { _popSound->Play(); }

 private:
  Ref<Collider> _collider;
  Ref<SoundEmitter> _popSound;
};

}  // namespace town::attractions
