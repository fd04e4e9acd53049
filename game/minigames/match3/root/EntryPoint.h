#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"
#include "game/minigames/match3/board/LevelChannels.h"
#include "game/minigames/match3/config/GameConfig.h"
#include "game/minigames/match3/config/ViewConfig.h"
#include "game/minigames/match3/debug/AutoPlayData.h"
#include "game/minigames/match3/levels/LevelConfig.h"
#include "game/minigames/match3/root/Level.h"
#include "game/minigames/match3/root/SceneConfig.h"

namespace match3 {

class UIFeature;

// The root of the board's scene: plays the level that `BoardHost` names, and tells the host when it is ready and when
// it is over.
class EntryPoint final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override { StartOrGiveUp(); }
  void OnUpdate() override;

  // Only the first call counts.
  Task<> End(bool isWin);
  // Only in what the player sees.
  void IncreaseLevel();

  int ProdLevelsCount() const { return int(ProdLevelsListConfig->Levels.size()); }
  // They can be asked for before the level has started.
  const Ref<LevelChannels>& Channels();
  // Nothing before the start, and when there is no such level.
  const Ref<Level>& RunningLevel() const { return _level; }

  // For when the host doesn't say.
  int LevelNumber = 6;
  bool TestLevels = false;
  // One to play whatever the number is, as an editor or a test does. It has no tutorial.
  Ref<LevelConfig> FixedLevel;

  Ref<LevelsListConfig> ProdLevelsListConfig, TestLevelsListConfig;
  Ref<GameConfig> Game;
  Ref<ViewConfig> View;
  Ref<SceneConfig> Scene;

 private:
  Task<> StartOrGiveUp();
  Task<> Start();
  void ReportBoard();
  void InitScreens(const LevelConfig& level);
  void StartTutorial();
  void Close();

  int ChosenNumber() const;
  bool IsTestLevel() const;
  Ref<LevelConfig> ChosenLevel() const;
  int ChooseSeed(const std::optional<AutoPlayData>& replay) const;

  Ref<LevelChannels> _channels;
  Ref<Level> _level;
  Ref<UIFeature> _screens;
};

}  // namespace match3
