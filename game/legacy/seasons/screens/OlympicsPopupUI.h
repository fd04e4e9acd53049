#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "game/legacy/seasons/screens/SeasonalPopupUI.h"

namespace legacy {

// One of the town games. Before it opens, it says when that is.
class OlympicCellView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  Observable<> Clicked() const;
  void SetAvailable(bool isAvailable);
  void SetOpening(TimeSpan timeToOpen);

 private:
  Ref<ui::zorvik::UIButton> _button;
  Ref<CanvasGroup> _group;
  Ref<SceneObject> _note;
  Ref<Text> _locked;
};

// The town games have some that are played on pages of the web. The content server tells which there are.
class OlympicsPopupUI final : public SeasonalMiniGamePopupUI {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void Load(Callback onComplete) override;

 protected:
  void Refresh() override;
  void OnRewardShown(int target) override;

 private:
  struct OlympicGameConfig {
    void Fields(engine::Fields& f);

    std::string GameName, UrlToOpen;
    int64_t OpenUnixDate = 0;
  };
  struct Game {
    void Fields(engine::Fields& f);

    // As the list has it, and as its start is reported.
    std::string Name, Id;
    Ref<OlympicCellView> Cell;
  };

  Task<> GetGamesConfig();
  void SetupGames();
  // Nothing before the list has come, and for a game that isn't on it.
  const OlympicGameConfig* Find(const Game& game) const;
  void OpenGame(const Game& game) const;

  std::vector<Game> _games;
  std::vector<OlympicGameConfig> _gamesConfigList;
};

}  // namespace legacy
