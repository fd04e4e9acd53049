#pragma once

#include "engine/draw/Camera.h"
#include "game/content/TemplatePool.h"
#include "game/minigames/match3/goals/RewardChipFx.h"
#include "game/minigames/match3earlier/goals/GoalsPanel.h"
#include "game/minigames/match3earlier/matching/DestroyPieces.h"

namespace minigames::match3earlier {

// Lets the likeness of each piece that counts fly from the board to its goal, where the number changes as it lands.
class SpawnTargetPieces final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<DestroyPieces> Destroyer;
    Ref<LevelChannels> Channels;
    Ref<GoalsPanel> Panel;
    Ref<match3::RewardChipFx> Template;
    // Above the panel.
    Ref<Transform> Parent;
    Ref<engine::Camera> Camera;
  };

  explicit SpawnTargetPieces(Ctx ctx);

 private:
  struct Likeness {
    match3::TaskType Goal = match3::TaskType::None;
    Ref<Sprite> Picture;
    // In the world.
    Vec3 From{0, 0, 0};
    float Duration = 0;
  };

  // While the goal takes them: none flies that was one too many.
  bool IsTaskWithTypeExists(match3::TaskType goal) const;
  void Spawn(const GamePiece& piece);
  void Fly(const Likeness& likeness);

  Ctx _ctx;
  Ref<content::TemplatePool<match3::RewardChipFx>> _pool;
  // How much longer the next of a group is on its way than the first.
  float _interval = 0;
};

}  // namespace minigames::match3earlier
