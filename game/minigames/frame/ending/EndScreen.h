#pragma once

#include "game/minigames/frame/ending/NextLevelButton.h"
#include "game/minigames/frame/energy/EnergyCounter.h"

namespace minigames::frame {

// What the screens after a win and after a loss have in common: the player's energy and coins, and the two ways on.
// What those do is the game's business. Nobody is left before a button that does nothing: it wakes as soon as the
// energy is back.
class EndScreen : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  // Whether to say that the next level couldn't be had, so that the player may ask once more.
  void ShowRefusal(bool isRefused) { Refusal->SetActive(isRefused); }

  Observable<> ContinueClicked() const { return Continue->Clicked(); }
  Observable<> ExitClicked() const { return Exit->Clicked(); }

  // All that is seen of the screen.
  Ref<SceneObject> Elements;
  Ref<NextLevelButton> Continue;
  Ref<ui::quor::UiButton> Exit;
  Ref<EnergyCounter> Energy;
  // The player's, with what they have won since they came.
  Ref<Text> Coins;
  // Says why the player can't go on.
  Ref<SceneObject> WarningMessage;
  Ref<SceneObject> Refusal;

 protected:
  // Reports the end of the level, too.
  void Open(bool isWin);
  virtual void ShowContinue(bool canPay, int startActionPoints) = 0;

 private:
  void UpdateUI();
};

}  // namespace minigames::frame
