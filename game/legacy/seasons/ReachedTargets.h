#pragma once

#include "engine/tasks/Task.h"

namespace minigames::frame {
class IEventState;
class MiniGamesActions;
}  // namespace minigames::frame

namespace legacy {

// Has the backend pay for each target that the player has reached in a season, and tells when that was the last one.
// What is refused stays reached until the next time. Whoever asks meanwhile waits for the same.
Task<> FinishReachedTargets(Ref<minigames::frame::IEventState> season, Ref<minigames::frame::MiniGamesActions> actions);

}  // namespace legacy
