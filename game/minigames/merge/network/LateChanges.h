#pragma once

#include "engine/base/Runtime.h"
#include "engine/streams/Subject.h"
#include "engine/tasks/Task.h"
#include "game/network/http/ClientConfig.h"

namespace minigames::merge {

class NetworkClientEntity;

// Brings to the backend what the last game could not (`UnsentChanges`), be it for the town or for the next game.
class LateChanges final : public Module {
 public:
  // Ends when there is nothing more that could be told. Answers false when there is no line, or when somebody else has
  // asked for it since: only one at a time is at it.
  Task<bool> Tell(network::ClientConfig backend);

  // All that the player had done has come to count.
  Observable<> Arrived() const { return _arrived; }

 private:
  Task<bool> TellOneByOne(Ref<NetworkClientEntity> client, int turn);

  int _turns = 0;
  // A late answer to the last game may be what ends it.
  bool _isAwaited = false;
  Task<bool> _underWay = Task<bool>::Done(true);
  Subject<> _arrived;
};

}  // namespace minigames::merge
