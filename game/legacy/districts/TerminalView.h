#pragma once

#include "engine/scene/Component.h"
#include "game/core/input/IInteractable.h"

namespace engine {
class Renderer;
}

namespace legacy {

// Where a region of the map collects what it earns. Its glass shows how far the region has come.
class TerminalView final : public Component, public IInteractable {
 public:
  void Fields(engine::Fields& f) override;

  const std::string& RegionId() const { return _regionId; }
  Ref<Object> InteractData() const override { return const_cast<TerminalView*>(this); }

  void SetClickable(bool isClickable);
  // What each kind makes of the whole; see `DistrictMiningStats::ProgressToVector`.
  void SetProgress(Vec4 parts);

 private:
  std::string _regionId;
  Ref<Renderer> _glass;
};

}  // namespace legacy
