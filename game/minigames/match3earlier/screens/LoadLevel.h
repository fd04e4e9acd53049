#pragma once

#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3/screens/WaitingSign.h"

namespace minigames::match3earlier {

// The ways on from a level: to the next one, to the same again, or back to the town.
class LoadLevel final : public BaseDisposable {
 public:
  // After the last level comes the first again. A trial is always of the same level, and leaves the saved one alone.
  LoadLevel(int levelsCount, bool isTrial, Ref<match3::WaitingSign> waiting)
      : _levelsCount(levelsCount), _isTrial(isTrial), _waiting(std::move(waiting)) {}

  bool IsTrial() const { return _isTrial; }
  bool IsLastLevel() const;

  // Has the town start a level, and plays it. When the town refuses, one can ask again.
  Task<> Load(bool isWin);
  // The next visit begins with the next level, unless the town says otherwise.
  void Close();

 private:
  // Only once, however often the player asks.
  void SetNumberLevel();

  int _levelsCount;
  bool _isTrial;
  Ref<match3::WaitingSign> _waiting;
  bool _isAdvanced = false, _isStarting = false, _isClosed = false;
};

}  // namespace minigames::match3earlier
