#pragma once

#include "game/minigames/frame/results/ResultData.h"
#include "game/minigames/frame/screens/GameScreens.h"

namespace engine {
class Sprite;
}

namespace minigames::frame {

// What a game shows after a level that was played for a seasonal event: the result, and then the way on. The banks of
// the game must have "sounds/results".
class ResultScreens final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<GameScreens> Screens;
    Ref<CommonGameActions> Actions;
    // What is collected in this game.
    Ref<Sprite> ScoreSprite;
    // The player wants another level, and the result has gone.
    std::function<void()> PlayAgain;
  };

  explicit ResultScreens(Ctx ctx);

  void Show(const ResultData& result);

 private:
  void ShowDialogue();
  void Restart();
  // That of the screens behind the result.
  const char* Tint() const;

  Ctx _ctx;
  Ref<Property<ResultData>> _result = AddTo(this, New<Property<ResultData>>());
};

}  // namespace minigames::frame
