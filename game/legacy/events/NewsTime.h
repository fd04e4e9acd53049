#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"

namespace legacy {

// Whether it is time for what can wait, such as lessons and seasons that begin: when the town has opened, and when the
// player comes back from a menu of their own choice. Whoever was led away by anything else gets to play, as they may be
// on their way to what they were just promised, and is left alone for a while after that.
class NewsTime final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
    // The player has chosen something on the main menu, which comes next.
    Observable<> MenuChosen;
    // Whether it is known what a newcomer has yet to learn, which comes before everything else; and they have learnt
    // some of it.
    Ref<ReadOnlyProperty<bool>> AreStepsKnown;
    Observable<> StepTaken;
    // The town opens with something that the player was promised to see, such as their new district.
    bool IsSightAhead = false;
    Ref<Property<bool>> IsTimeForNews;
  };

  explicit NewsTime(Ctx ctx);

 private:
  void LeaveInPeace();
  void Follow(bool isIdle);
  void Update();

  const Ctx _ctx;
  bool _isOwnChoice = false, _wasLedAway = false;
  bool _mayCome = true;
  // Since when the player has the town to themselves, in real time, after what wasn't their choice.
  std::optional<double> _freeSince;
};

}  // namespace legacy
