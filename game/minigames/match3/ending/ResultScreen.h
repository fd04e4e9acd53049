#pragma once

#include "game/minigames/match3/ending/CurrenciesWidgetUiView.h"
#include "game/minigames/match3/ending/DeactivatablePlayButton.h"
#include "game/minigames/match3/ending/EndScreenCtx.h"
#include "game/minigames/match3/screens/BaseScreen.h"

namespace match3 {

// What the screens after a win and after a loss share: the balances, and the two ways on. Their buttons answer while
// they are still moving in.
class ResultScreen : public BaseScreen {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  Task<> Hide() override;
  std::optional<ScreenType> GetAnalyticsType() const override { return _type; }

  // The next level, or the same one again.
  Ref<DeactivatablePlayButton> PlayButton;
  Ref<Button> QuitButton;
  Ref<CurrenciesWidgetUiView> Resources;

 protected:
  explicit ResultScreen(ScreenType type) : _type(type) {}

  // Activates it.
  void Open(int coins);

  EndScreenCtx _ctx;

 private:
  void PlayOn();
  void Quit();

  ScreenType _type;
};

}  // namespace match3
