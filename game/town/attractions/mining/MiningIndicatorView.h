#pragma once

#include "engine/scene/Component.h"
#include "engine/streams/Property.h"
#include "game/core/input/IInteractable.h"
#include "game/town/attractions/mining/Mining.h"
#include "game/town/input/AmongDecors.h"

namespace engine {
class Material;
class Renderer;
class Tween;
}  // namespace engine

namespace town::attractions {

// The gauge at the corner of a district, which fills as the district is completed. The district glows as much, and
// pulses while a reward waits.
class MiningIndicatorView final : public Component, public IInteractable, public AmongDecors {
 public:
  struct Star {
    Mining::Status Status = Mining::Status::REWARD_COLLECTED;
    int ConstructionLevel = 0;
    int64_t DistrictId = -1;

    bool operator==(const Star&) const = default;
  };

  void Fields(engine::Fields& f) override;
  Ref<Object> InteractData() const override { return const_cast<MiningIndicatorView*>(this); }

  // From 0 to 1.
  void SetProgress(float progress);
  void SetStar(const Star& star);
  Ref<ReadOnlyProperty<Star>> OnSetStar() const { return _onSetStar; }

 private:
  void SetDistrictPulsar();
  // The district's own copy; nothing for a district that can't glow.
  Ref<Material> DistrictMaterial();

  Ref<Renderer> _meshRenderer;

  Ref<Material> _districtMaterial;
  Ref<Tween> _pulsar;
  float _currentProgress = 0;
  Ref<Property<Star>> _onSetStar = AddTo(this, New<Property<Star>>());
};

}  // namespace town::attractions
