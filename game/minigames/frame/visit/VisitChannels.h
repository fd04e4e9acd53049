#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"

namespace minigames::frame {

class CommonGameActions;

// All that an arcade game has to do with the world outside:
//
//     _levels->Load(visit.Level->Value());       // at first, and with each `visit.Actions->Restart`
//     visit.Finish->Execute(isWon);              // once a level is over
//
// The rest is the business of its `Visit`: the backend is told and pays, the end is shown, the next level is started,
// and who confirms that they want to quit gets home.
struct VisitChannels {
  // Counted from 0. There may be more than the game has.
  Ref<ReadOnlyProperty<int>> Level;
  // With whether it was won. Only the first time counts for a level.
  Ref<Command<bool>> Finish;
  // While `Pause` is set, all that was heard stands still; what was to be seen is the game's.
  Ref<CommonGameActions> Actions;
};

}  // namespace minigames::frame
