#pragma once

#include "game/minigames/frame/shell/LevelSet.h"
#include "game/minigames/frame/visit/VisitChannels.h"
#include "game/minigames/frame/widgets/HintWidget.h"

namespace engine {
class CameraOperator;
class Transform;
}  // namespace engine
namespace minigames::frame {
class GameShell;
}

namespace minigames::runner {

class LevelDescription;

// The runner: a robot rides along a road, the player steers it, and meals become a tower of boxes on its back.
class GameEntity final : public BaseDisposable {
 public:
  struct Ctx {
    frame::VisitChannels Visit;
    Ref<CameraOperator> Operator;
    // Between the operator and the camera. It trembles when the tower is hit.
    Ref<Transform> CameraMount;
    Ref<LevelDescription> LevelTemplate;
  };

  explicit GameEntity(Ctx ctx);

 private:
  void MakeShell();
  Ref<LevelDescription> CurrentLevel() const;
  Ref<SceneObject> MakeLevel(int number);
  // The first touch that is on nothing of the interface begins the run.
  void LookForFirstTouch();
  void Follow(const LevelDescription& level);
  void ShowLoss(const LevelDescription& level, int boxes);
  void Celebrate(const LevelDescription& level);

  Ctx _ctx;
  const Ref<Property<int>> _boxes = AddTo(this, New<Property<int>>());
  // Why the level is lost.
  const Ref<Property<frame::Hint>> _hint = AddTo(this, New<Property<frame::Hint>>());
  Ref<frame::GameShell> _shell;
  Ref<frame::LevelSet> _levels;
};

}  // namespace minigames::runner
