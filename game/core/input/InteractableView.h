#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"
#include "game/core/input/IInteractable.h"

namespace core {

// Makes an object stand for a component that is named in the scene, often one farther up.
template <class T>
class InteractableView : public Component, public IInteractable {
 public:
  void Fields(engine::Fields& f) override { f("Target", _target); }

  Ref<Object> InteractData() const override { return _target; }

 protected:
  Ref<T> _target;
};

}  // namespace core
