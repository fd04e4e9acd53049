#pragma once

#include "engine/streams/Command.h"
#include "game/minigames/match3/analytics/LevelFacts.h"
#include "game/minigames/match3/town/GameContext.h"

namespace match3 {

struct BoardContract;

// One attempt at a level: has the backend start it, tells the board what to play, and is its host for as long as it
// lasts.
class BoardRun final : public BaseDisposable {
 public:
  static constexpr auto BoardScene = "Minigames/Match3/Match3";

  explicit BoardRun(GameContext game) : _game(std::move(game)) {}

  // Ends when the board can be played. Fails when the backend doesn't start the level, or the board can't.
  Task<> Start();

 private:
  void OnDispose() override;
  BoardContract MakeContract(const data::Match3ItemCounts& items);
  void AddEntity();

  GameContext _game;
  LevelFacts _level;
  const Ref<Command<>> _gameLoaded = AddTo(this, New<Command<>>()), _gameFailed = AddTo(this, New<Command<>>());
  const Ref<Command<bool>> _showEndScreen = AddTo(this, New<Command<bool>>());
  const Ref<Command<std::optional<bool>>> _closeButtonClicked = AddTo(this, New<Command<std::optional<bool>>>());
};

}  // namespace match3
