#pragma once

#include "engine/draw/Renderer.h"
#include "game/core/input/IInteractable.h"

namespace town::attractions {

// The gauge at the corner of a district, which fills as the district is completed.
class MiningIndicatorView final : public Component, public IInteractable {
 public:
  void Fields(engine::Fields& f) override;

  Ref<Object> InteractData() const override { return const_cast<MiningIndicatorView*>(this); }

 private:
  Ref<Renderer> _meshRenderer;
};

}  // namespace town::attractions
