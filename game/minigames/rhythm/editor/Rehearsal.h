#pragma once

#include "engine/base/Disposable.h"

namespace minigames::frame {
class Visit;
}

namespace minigames::rhythm {

// Takes an author from the note editor into the game, to play a song as a player would, and back.
class Rehearsal final : public Module {
 public:
  // The song is that at this place of the game's list.
  void Begin(int song, const std::string& wayBack);
  void End();

 private:
  Ref<frame::Visit> _visit;
  std::vector<Ref<IDisposable>> _sounds;
};

}  // namespace minigames::rhythm
