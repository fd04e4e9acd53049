#pragma once

#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3earlier/board/LevelChannels.h"
#include "game/minigames/match3earlier/falling/Falling.h"

namespace minigames::match3earlier {

// Decides the level as soon as its goals are met or its moves have run out. It ends when the board has come to rest,
// which may still turn a loss into a win, and the town has answered to a win.
class EndGame final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<match3earlier::Board> Board;
    Ref<match3earlier::Falling> Falling;
    Ref<LevelChannels> Channels;
  };

  explicit EndGame(Ctx ctx);

 private:
  void CheckGameEnd();
  bool AreGoalsMet() const;

  void Update();
  // Only the first call counts.
  void CompleteLevel(bool isWin);
  // Answers whether the town has taken the win, of which it is told once.
  Task<bool> ReportWin();
  Task<> ShowWin();
  void LevelEnded(bool isWin);

  Ctx _ctx;
  Task<bool> _winReport;
  // Since the level was decided.
  std::optional<float> _waited;
  bool _isWin = false, _isActive = true;
};

}  // namespace minigames::match3earlier
