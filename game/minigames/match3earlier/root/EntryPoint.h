#pragma once

#include "engine/sound/SoundEmitter.h"
#include "game/minigames/match3/screens/LevelNumberUI.h"
#include "game/minigames/match3/screens/VerdictView.h"
#include "game/minigames/match3/screens/WaitingSign.h"
#include "game/minigames/match3earlier/root/Level.h"
#include "game/minigames/match3earlier/screens/EndWindows.h"
#include "game/minigames/match3earlier/tutorial/GoalPreview.h"

namespace minigames::match3earlier {

// The root of the board's scene: plays the level at which the saved progress stands.
class EntryPoint final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override;

  // Nothing before the start.
  const Ref<Level>& RunningLevel() const { return _level; }

  Ref<LevelsBoardStaticData> Levels, TestLevels;
  // One to play in their place, as the editor or a test does.
  Ref<BoardSettingsStaticData> FixedLevel;
  // It was started to be tried, and nothing comes after it.
  bool IsTrial = false;
  // So that the same pieces come in each time; below 0, others do.
  int PieceRandomizationSeedOverride = -1;

  Ref<BoardTemplates> Templates;
  Ref<engine::Camera> Camera;
  // Above the camera, and above that.
  Ref<match3::CameraShakeView> CameraShake;
  Ref<Transform> CameraSlide;
  Ref<Transform> BoardParent;
  Ref<match3::LevelTasksUi> TaskPanel;
  Ref<match3::BoosterPanelUiView> BoosterPanel;
  Ref<match3::LevelNumberUI> LevelNumber;
  Ref<Button> CloseButton;
  Ref<match3::VerdictView> Verdict;
  Ref<match3::WaitingSign> Waiting;
  Ref<match3earlier::EndWindows> EndWindows;
  Ref<match3earlier::GoalPreview> GoalPreview;
  Ref<SoundEmitter> Music;

 private:
  const LevelsBoardStaticData& LevelsInUse() const;
  Ref<BoardSettingsStaticData> GetBoard() const;
  int ChooseSeed() const;
  // What is around the board, and comes after it.
  void AddFrame(const BoardSettingsStaticData& settings);
  void AddTutorial(const BoardSettingsStaticData& settings);

  Ref<Level> _level;
};

}  // namespace minigames::match3earlier
