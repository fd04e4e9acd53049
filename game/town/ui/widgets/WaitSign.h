#pragma once

#include "engine/streams/Property.h"
#include "engine/streams/Subject.h"
#include "engine/tasks/AwaitStream.h"
#include "engine/tasks/Combine.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/input/InputLock.h"

namespace town {

class WaitSignView;

// Shows that the player is kept waiting for an answer of the backend or the host, or for a download. Every such wait
// goes through here:
//
//     auto loot = co_await _ctx.UiCommon->WaitSign()->LockInputDuring(Claim(id));
//     if (IsDisposed() || !loot) co_return;
//
// The sign turns where the player has touched, once a wait takes longer than half a second; a quick answer shows
// nothing. For what moves there is a plain `InputLock`, which shows none.
class WaitSign final : public BaseDisposable {
 public:
  WaitSign(const Ref<WaitSignView>& viewTemplate, Ref<Command<bool>> setInputLocked);

  // These end as the answer does. Several may be waited for at a time.
  template <class T>
  Task<T> LockInputDuring(Task<T> answer) {
    InputLock lock(_setInputLocked);
    co_return co_await During(std::move(answer));
  }
  // The player can go on meanwhile, and whoever waits has to see whether they have.
  template <class T>
  Task<T> During(Task<T> answer) {
    Begin();
    try {
      co_await answer;
    } catch (...) {
      // The caller hears of it below.
    }
    --_waits;
    co_return co_await answer;
  }

  // The same for as long as that is wanted: the sign doesn't follow the player to another card or screen.
  template <class T>
  Task<T> During(Task<T> answer, std::function<bool()> isWanted) {
    During(WhenAny(answer, WaitUntil([=] { return isWanted && !isWanted(); })));
    return answer;
  }

  // For what was touched in the town: the sign doesn't follow the player to another screen.
  template <class T>
  Task<T> DuringInTown(Task<T> answer) {
    During(WhenAny(answer, Observable<>(_townLeft)));
    return answer;
  }
  void LeaveTown() { _townLeft.OnNextEach(); }

  // For what the host answers by a card of its own: that lies over the sign then, which would look out beside it.
  void PutInTheMiddle();

  // For as long as this is on: a link may lead away from the screen that is seen to wait.
  Task<> While(Ref<ReadOnlyProperty<bool>> isAwaited);

 private:
  void Begin();
  void Follow();

  Ref<Command<bool>> _setInputLocked;
  Ref<WaitSignView> _view;
  Subject<> _townLeft{this};
  int _waits = 0;
  Vec2 _touched{0, 0};
  // For how long somebody has been waiting without a pause.
  float _waitedSeconds = 0;
  bool _isShown = false;
};

}  // namespace town
