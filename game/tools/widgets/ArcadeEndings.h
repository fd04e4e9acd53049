#pragma once

#include "game/minigames/frame/ending/FailScreen.h"
#include "game/minigames/frame/ending/WinScreen.h"

namespace tools::widgets {

// The ends of an arcade game's levels, without the game. Playing on costs energy, of which a point returns now and
// then.
class ArcadeEndings final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override;

  Ref<ui::quor::UiButton> Win, Fail;
  Ref<minigames::frame::WinScreen> WinScreen;
  Ref<minigames::frame::FailScreen> FailScreen;
  Ref<minigames::frame::BoosterSprites> BoosterSprites;

 private:
  void PlayLevel(bool isWin);
  void Close(bool playsOn);

  int _level = 0;
};

}  // namespace tools::widgets
