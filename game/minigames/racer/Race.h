#pragma once

#include "game/minigames/frame/shell/GameState.h"
#include "game/minigames/racer/cars/Rescue.h"
#include "game/minigames/racer/course/LevelDescription.h"

namespace minigames::racer {

// How far the two are on their way, from 0 to 1.
struct RideProgress {
  float Player = 0, Bot = 0;

  bool operator==(const RideProgress&) const = default;
};

// One race over a course: begins with the player's first wheel and ends when a car comes to the finish. Whoever is
// ahead then has won.
class Race final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<LevelDescription> Level;
    Curve BotSpeed;
    Ref<Property<frame::GameState>> GameState;
    Ref<Property<RideProgress>> RideProgress;
    // Lines that the player has drawn, in points of the screen.
    Observable<std::vector<Vec2>> DrawComplete;
    std::function<void(bool isWon)> Finish;
  };

  explicit Race(Ctx ctx);

  Observable<> PlayerRescued() const { return _playerRescue->Done(); }

 private:
  void UsePlayerWheel(const std::vector<Vec2>& stroke);
  void Update();
  void Finish();

  Ctx _ctx;
  Ref<Rescue> _playerRescue;
};

}  // namespace minigames::racer
