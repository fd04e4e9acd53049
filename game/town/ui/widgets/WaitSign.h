#pragma once

#include "engine/streams/SerialDisposable.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace town {

class LoadingSpinner;

// A spinner over the town, for answers that no button or sheet is seen to wait for. A quick answer shows nothing, and
// the player is kept from nothing meanwhile.
class WaitSign final : public BaseDisposable {
 public:
  explicit WaitSign(const Ref<LoadingSpinner>& viewTemplate);

  // Ends as the answer does. Several may be waited for at a time.
  template <class T>
  Task<T> During(Task<T> answer) {
    Begin();
    try {
      co_await answer;
    } catch (...) {
      // The caller hears of it below.
    }
    End();
    co_return co_await answer;
  }

 private:
  void Begin();
  void End();

  Ref<LoadingSpinner> _view;
  Ref<SerialDisposable> _patience;
  int _waits = 0;
};

}  // namespace town
