#pragma once

#include "engine/streams/Subject.h"

namespace minigames::rhythm {

// Tells all that moves or sounds to a song when to stand still and when to go on. The game's time goes on meanwhile.
class PauseMediator final : public Module {
 public:
  bool InPause() const { return _inPause; }
  // They tell it also when nothing changes.
  void NotifyPause() { Notify(true, _paused); }
  void NotifyResume() { Notify(false, _resumed); }

  Observable<> Paused() const { return _paused; }
  Observable<> Resumed() const { return _resumed; }

 private:
  void Notify(bool inPause, const Subject<>& event) {
    _inPause = inPause;
    event.OnNextEach();
  }

  bool _inPause = false;
  Subject<> _paused, _resumed;
};

}  // namespace minigames::rhythm
