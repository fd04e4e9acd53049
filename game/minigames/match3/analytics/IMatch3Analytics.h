#pragma once

namespace match3 {

// What the board reports of a level.
class IMatch3Analytics {
 public:
  virtual ~IMatch3Analytics() = default;

  virtual void GameStart() = 0;
  virtual void MiniGamesGameBoardShowed() = 0;
  virtual void MiniGamesMatch3BoardShowed(int moves, int erasers, int brushes, int hooks) = 0;
  virtual void MiniGamesMatch3BoosterUsed(const std::string& boosterType) = 0;
  // With the result, if the level has ended.
  virtual void CloseButtonClicked(std::optional<bool> isWin) = 0;
};

}  // namespace match3
