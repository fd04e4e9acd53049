#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3/board/IAudio.h"
#include "game/minigames/match3/goals/LevelTasksUi.h"
#include "game/minigames/match3earlier/board/LevelChannels.h"

namespace minigames::match3earlier {

// The panel above the board, with the moves and the goals. What lies on the board is shown as it changes; the number of
// pieces changes when one of them has flown there.
class GoalsPanel final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<LevelChannels> Channels;
    Ref<match3::LevelTasksUi> View;
    Ref<match3::IAudio> Audio;
  };

  explicit GoalsPanel(Ctx ctx);

  // Shows what is missing of such goals now.
  void Refresh(match3::TaskType type);
  // Where the first such goal is, in pixels.
  Vec2 PlaceOf(match3::TaskType type) const;

 private:
  struct Entry {
    Ref<StateTask> Goal;
    Ref<match3::LevelTasksUiTask> View;
  };

  void AddEntries();
  void FollowMoves();
  void Refresh(const Entry& entry);

  Ctx _ctx;
  std::vector<Entry> _entries;
  bool _isAlerted = false;
};

}  // namespace minigames::match3earlier
