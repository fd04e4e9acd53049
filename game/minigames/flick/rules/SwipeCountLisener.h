/*
 * Counts swipes up from zero into LevelProgress and signals SwipesEnded once the allowance is
 * reached. The constructor sets both properties, so whoever reads them afterwards starts from this
 * level's numbers.
 */
#pragma once

#include "engine/streams/Property.h"
#include "engine/streams/Subject.h"
#include "game/core/entity/BaseDisposable.h"

namespace minigames::flick {

// Counts the swipes of a level against those that it allows.
class SwipeCountLisener final : public BaseDisposable {
 public:
  struct Ctx {
    int SwipeForLevel = 0;
    Ref<Property<int>> LevelMax, LevelProgress;
  };

  explicit SwipeCountLisener(Ctx ctx) : _ctx(std::move(ctx)) {
    _ctx.LevelMax->Set(_ctx.SwipeForLevel);
    _ctx.LevelProgress->Set(0);
  }

  void OnSwipe() {
    // Set before the signal, so that its subscribers already read the full count. With 3 swipes
    // allowed, the third sets 3 and then signals.
    _ctx.LevelProgress->Set(++_currentSwipe);
    if (HasNoMoves()) _swipesEnded.OnNextEach();
  }
  bool HasNoMoves() const { return _currentSwipe >= _ctx.SwipeForLevel; }

  Observable<> SwipesEnded() const { return _swipesEnded; }

 private:
  Ctx _ctx;
  int _currentSwipe = 0;
  Subject<> _swipesEnded{this};
};

}  // namespace minigames::flick
