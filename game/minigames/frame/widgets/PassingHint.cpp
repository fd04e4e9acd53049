/*
 * Keeps a hint in `Now` until its stream fires; a new hint drops the old subscription.
 */
#include "game/minigames/frame/widgets/PassingHint.h"

namespace minigames::frame {

void PassingHint::Say(const Hint& hint, const Observable<>& until) {
  _end->Set(until.Subscribe([this] { Hush(); }));
  Now->Set(hint);
}

void PassingHint::Hush() {
  _end->Set(nullptr);
  Now->Set({});
}

}  // namespace minigames::frame
