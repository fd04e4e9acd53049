#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Image;
class Sprite;
}  // namespace engine
namespace match3 {
class LevelsListConfig;
}
namespace ui::quor {
class UiButton;
}

namespace tools {

class Dropdown;
class Inspector;

// Starts a minigame without the town, at any level. Whoever leaves the game comes back here.
class QMinigamesStarter final : public UiComponent {
 public:
  struct Game {
    void Fields(engine::Fields& f);

    std::string Name, Folder;
    Ref<Sprite> Picture;
    // The fields of the starter that mean something to it.
    std::vector<std::string> Settings;
  };

  void Fields(engine::Fields& f) override;
  void OnStart() override;

  void LoadGame();

 private:
  void ShowGames();
  void ShowSettings();
  const Game& ChosenGame() const;

  void LoadMatch3();
  void LoadMiniGame(const std::string& folder);
  // Counted from 0, and one that there is.
  int HandleLevelErrors(const match3::LevelsListConfig& levels) const;

  std::vector<Game> _games;
  Ref<Dropdown> _game;
  Ref<Image> _picture;
  Ref<Inspector> _settings;
  Ref<ui::quor::UiButton> _start;
  Ref<match3::LevelsListConfig> _levels, _testLevels;

  // As players see it, counted from 1.
  int _level = 1;
  int _fps = 60;
  // For match-three: one of the test levels, and the game that was recorded of the level.
  bool _isTest = false, _isAuto = false;
  int _eraserAmount = 99, _brushAmount = 99, _hookAmount = 99;
  // For the others.
  int _actionPoints = 0;
  bool _isEndlessActions = false, _canGetEnergy = false;
};

}  // namespace tools
