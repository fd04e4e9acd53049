#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3earlier/board/LevelChannels.h"

namespace minigames::match3earlier {

// Reports a level to analytics as it begins, and again as it ends, with what the player has spent on it.
class LevelReport final : public BaseDisposable {
 public:
  explicit LevelReport(Ref<LevelChannels> channels);

  void Finish(bool isWin) const;

 private:
  Ref<LevelChannels> _channels;
  int _movesCount;
  // Of each kind of booster, as the level began.
  std::vector<int> _startCountBooster;
};

}  // namespace minigames::match3earlier
