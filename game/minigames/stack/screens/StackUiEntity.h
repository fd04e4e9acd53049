#pragma once

#include "game/minigames/frame/shell/GameShell.h"
#include "game/minigames/stack/StackGameConfig.h"
#include "game/minigames/stack/screens/StackWidgets.h"

namespace minigames::stack {

// What is seen around the tower: the score, the hint, the help, the clock of a bonus, and confetti behind it all.
class StackUiEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<frame::GameShell> Shell;
    Ref<StackGameProvider> GameProvider;
    Ref<ReadOnlyProperty<StackLevel>> Level;
    Ref<StackScore> Score;
    Ref<StackGameplayVariables> Variables;
    Observable<BlockDropInfo> BlockDropped;
  };

  explicit StackUiEntity(Ctx ctx);

  // The pages of the help that a level needs, the newest last.
  static std::vector<std::string> OnboardsOf(const StackLevel& level);

 private:
  // The town below, and confetti above that.
  void AddSky();

  Ctx _ctx;
};

}  // namespace minigames::stack
