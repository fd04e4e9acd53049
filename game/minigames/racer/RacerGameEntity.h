#pragma once

#include "game/minigames/frame/shell/GameShell.h"
#include "game/minigames/frame/shell/LevelSet.h"
#include "game/minigames/frame/widgets/HintWidget.h"
#include "game/minigames/racer/Race.h"
#include "game/minigames/racer/RacerGameProvider.h"

namespace minigames::racer {

class Feelings;
class RacerShow;
class RacerStage;

// The racer: what the player draws becomes the wheels of their car, at any moment of a race against one rival. Each
// piece of the road asks for another shape.
class RacerGameEntity final : public BaseDisposable {
 public:
  struct Ctx {
    frame::VisitChannels Visit;
    Ref<RacerGameProvider> GameProvider;
    // Follows the player's car.
    Ref<RacerStage> Stage;
    Ref<RacerShow> Show;
  };

  explicit RacerGameEntity(Ctx ctx);

 private:
  void AddShell();
  void AddLevels();
  void BeginRace(const Ref<SceneObject>& level);
  // Who has lost sees and reads at least who was quicker.
  void ShowWinner(const Car& rival);

  Ctx _ctx;
  const Ref<Command<std::vector<Vec2>>> _drawComplete = AddTo(this, New<Command<std::vector<Vec2>>>());
  const Ref<Property<RideProgress>> _rideProgress = AddTo(this, New<Property<RideProgress>>());
  const Ref<Property<frame::Hint>> _sign = AddTo(this, New<Property<frame::Hint>>());
  Ref<frame::GameShell> _shell;
  Ref<frame::LevelSet> _levels;
  Ref<Race> _race;
  Ref<Feelings> _feelings;
};

}  // namespace minigames::racer
