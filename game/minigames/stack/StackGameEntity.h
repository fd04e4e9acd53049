#pragma once

#include "game/minigames/frame/shell/GameShell.h"
#include "game/minigames/stack/StackGameConfig.h"
#include "game/minigames/stack/rules/Score.h"

namespace minigames::stack {

// The stacking game: a block slides to and fro above a tower, and a touch drops it. What overhangs is cut off, and who
// misses is out. Passing the goal wins, though the tower may still grow.
class StackGameEntity final : public BaseDisposable {
 public:
  struct Ctx {
    frame::VisitChannels Visit;
    Ref<StackGameProvider> GameProvider;
  };

  explicit StackGameEntity(Ctx ctx);

 private:
  StackLevel GetLevel() const;
  void AddShell();
  void AddGameplay();
  void AddShow();
  void FollowState();

  Ctx _ctx;
  const Ref<StackGameplayVariables> _variables = AddTo(this, New<StackGameplayVariables>());
  const Ref<StackScore> _score = AddTo(this, New<StackScore>());
  const Ref<Command<BlockDropInfo>> _blockDropped = AddTo(this, New<Command<BlockDropInfo>>());
  const Ref<Property<StackLevel>> _level = AddTo(this, New<Property<StackLevel>>());
  Observable<> _press;
  Ref<SceneObject> _cameraView;
  Ref<frame::GameShell> _shell;
};

}  // namespace minigames::stack
