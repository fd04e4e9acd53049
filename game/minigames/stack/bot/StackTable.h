#pragma once

#include "engine/base/Lifetime.h"
#include "game/minigames/frame/visit/CommonGameActions.h"
#include "game/minigames/stack/StackGameEntity.h"
#include "game/minigames/stack/bot/StackHand.h"

namespace minigames::stack {

// The whole game by itself, without a scene or a visit, for a finger that knows the rules already.
class StackTable : public StackHand {
 public:
  // Levels count from 0.
  StackTable(int level, Step step);
  ~StackTable();

  void Open();
  // Begins with the first touch.
  void Start();

  const Ref<Property<int>> Level = New<Property<int>>();
  const frame::VisitChannels Visit{Level, New<Command<bool>>(), New<frame::CommonGameActions>()};
  // How each tower has ended.
  std::vector<bool> Results;
  Ref<StackGameEntity> Stack;

 private:
  Lifetime _life;
};

}  // namespace minigames::stack
