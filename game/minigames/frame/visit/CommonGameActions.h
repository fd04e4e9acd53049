#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"

namespace minigames::frame {

// Where the buttons of an arcade game's screens meet the game, which know nothing of each other. Each game has one.
class CommonGameActions final : public BaseDisposable {
 public:
  // The player wants to leave, and means it or doesn't.
  const Ref<Command<>> Quit = AddTo(this, New<Command<>>());
  // The player wants to see the rules, and has seen them.
  const Ref<Command<>> Help = AddTo(this, New<Command<>>());
  const Ref<Command<>> CloseHelp = AddTo(this, New<Command<>>());
  const Ref<Command<>> QuitConfirm = AddTo(this, New<Command<>>());
  const Ref<Command<>> QuitCancel = AddTo(this, New<Command<>>());
  // Plays again, after the end of a level.
  const Ref<Command<>> Restart = AddTo(this, New<Command<>>());
  // The card has come up that tells whether the level is won.
  const Ref<Command<bool>> EndShown = AddTo(this, New<Command<bool>>());
  // While it is set, nothing in the game moves.
  const Ref<Property<bool>> Pause = AddTo(this, New<Property<bool>>(false));
};

}  // namespace minigames::frame
