#include "game/minigames/merge/rules/Flight.h"

#include "engine/base/Snapshot.h"

namespace minigames::merge {

Task<> Flight::Arrive() {
  for (auto& showing : Snapshot(_showings)) {
    try {
      co_await showing;
    } catch (const OperationCancelled&) {
      // The game is being closed.
    } catch (...) {
      Log::Exception();
    }
  }
}

}  // namespace minigames::merge
