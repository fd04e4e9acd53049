#pragma once

#include "game/town/hud/buttons/HudButtonUiEntity.h"

namespace engine {
class Text;
}

namespace town {

class HudMissionsUiView final : public HudButtonUiView {
 public:
  void Fields(engine::Fields& f) override;

  Ref<SceneObject> NewMarker;
  Ref<SceneObject> Count;
  Ref<Text> CountText;
};

// Tells how many missions there are. The star for those that can be claimed wins over the mark for new ones.
class HudMissionsUiEntity final : public HudButtonUiEntity {
 public:
  struct Ctx {
    HudButtonUiEntity::Ctx Button;
    Ref<ReadOnlyProperty<int>> MissionsCount;
    Ref<ReadOnlyProperty<bool>> HasNewMissions;
  };

  explicit HudMissionsUiEntity(const Ctx& ctx);
};

}  // namespace town
