#pragma once

#include "game/minigames/match3earlier/effects/rigs/EffectRig.h"
#include "game/tools/widgets/PageList.h"

namespace tools::widgets {

// A button for each thing that a rig can start. Only the last one that was used is on the stage.
class RigsPage final : public UiComponent {
 public:
  using Rig = minigames::match3earlier::EffectRig;

  void Fields(engine::Fields& f) override;
  void OnStart() override;

  std::vector<Ref<Rig>> Rigs;
  Ref<PageCardView> Card;

 private:
  void ShowOnly(const Ref<Rig>& chosen);
};

}  // namespace tools::widgets
