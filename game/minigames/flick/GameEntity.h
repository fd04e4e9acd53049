#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/frame/visit/VisitChannels.h"
#include "game/minigames/frame/widgets/HintWidget.h"

namespace minigames::frame {
class GameShell;
}

namespace minigames::flick {

class Outlook;

// The flick game: groceries lie about in a kitchen, and fly where a finger flicks them. All of them belong into the
// bag, and there are only so many swipes.
class GameEntity final : public BaseDisposable {
 public:
  GameEntity(frame::VisitChannels visit, Ref<Outlook> outlook);

 private:
  void AddShell();
  void End(bool isWon);

  frame::VisitChannels _visit;
  const Ref<Outlook> _outlook;
  const Ref<Command<bool>> _finished = AddTo(this, New<Command<bool>>());
  const Ref<Property<int>> _levelMax = AddTo(this, New<Property<int>>());
  const Ref<Property<int>> _levelProgress = AddTo(this, New<Property<int>>());
  const Ref<Property<frame::Hint>> _hint = AddTo(this, New<Property<frame::Hint>>());
  // When the player has last been told something, or has flicked.
  double _toldAt = 0;
  Ref<frame::GameShell> _shell;
};

}  // namespace minigames::flick
