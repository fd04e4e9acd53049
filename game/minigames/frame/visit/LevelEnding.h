#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/frame/ending/FailScreen.h"
#include "game/minigames/frame/ending/WinScreen.h"

namespace minigames::frame {

struct LevelEndingView final : Component {
  void Fields(engine::Fields& f) override;

  Ref<frame::WinScreen> WinScreen;
  Ref<frame::FailScreen> FailScreen;
  Ref<frame::BoosterSprites> BoosterSprites;
};

// Shows over the game how a level has ended, and asks how to go on.
class LevelEnding final : public BaseDisposable {
 public:
  struct Ctx {
    std::function<void()> PlayOn, Leave;
  };

  explicit LevelEnding(Ctx ctx);

  // With what the level has paid, if it was won.
  void Show(bool isWon, bool isSaved = true);
  // Whether to say that the next level couldn't be had.
  void ShowRefusal(bool isRefused);
  void Hide();

 private:
  std::array<Ref<EndScreen>, 2> Screens() const { return {_view->WinScreen, _view->FailScreen}; }

  Ctx _ctx;
  Ref<LevelEndingView> _view;
};

}  // namespace minigames::frame
