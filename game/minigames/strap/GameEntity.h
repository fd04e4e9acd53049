#pragma once

#include "game/minigames/frame/shell/GameShell.h"
#include "game/minigames/frame/shell/LevelSet.h"
#include "game/minigames/frame/widgets/HintWidget.h"

namespace minigames::strap {

class Delivery;
class Demonstration;
class InputHandler;
class Stage;

// The strapping game: a van full of toys has no back door. The player tapes it up, with no more tape than there is on
// the roll, and then sees whether that holds.
class GameEntity final : public BaseDisposable {
 public:
  struct Ctx {
    frame::VisitChannels Visit;
    // Films the van and lets it be heard.
    Ref<strap::Stage> Stage;
    // Shows newcomers how to tape.
    Ref<strap::Demonstration> Demonstration;
  };

  explicit GameEntity(Ctx ctx);

 private:
  void AddShell();
  Ref<SceneObject> MakeLevel(int number);
  void Follow(const Ref<Delivery>& level);
  void DriveOff();

  Ctx _ctx;
  const Ref<Property<float>> _tapeLeft = AddTo(this, New<Property<float>>(1));
  const Ref<Property<frame::Hint>> _hint = AddTo(this, New<Property<frame::Hint>>());
  const Ref<Command<>> _driveOff = AddTo(this, New<Command<>>());
  Ref<frame::GameShell> _shell;
  Ref<frame::LevelSet> _levels;
  Ref<InputHandler> _hand;
};

}  // namespace minigames::strap
