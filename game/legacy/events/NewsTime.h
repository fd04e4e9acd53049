#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"

namespace legacy {

// Whether it is time for what can wait, such as lessons and seasons that begin: when the town has opened, and when the
// player comes back from a menu of their own choice. Whoever was led away by anything else gets to play, as they may be
// on their way to what they were just promised.
class NewsTime final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
    // The player has chosen something on the main menu, which comes next.
    Observable<> MenuChosen;
    Ref<Property<bool>> IsTimeForNews;
  };

  explicit NewsTime(Ctx ctx);

 private:
  void Follow(bool isIdle);

  const Ctx _ctx;
  bool _isOwnChoice = false;
  bool _mayCome = true;
};

}  // namespace legacy
