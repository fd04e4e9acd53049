#pragma once

#include "engine/random/Random.h"
#include "journeys/player/Player.h"

namespace journeys {

// Does at random, and without waiting for anything, all that a player or fate can do to the game. The same seed gives
// the same doings, which the journey's log tells.
//
// It fails the test on any error that its own doings don't explain.
class Monkey {
 public:
  enum class Haunt {
    // Everything.
    Town,
    // The older town and its menus. Fate leaves it alone there.
    OlderMenus,
  };

  Monkey(Player& player, uint32_t seed, Haunt haunt = Haunt::Town);

  void Play(Seconds time);
  // Mends the backend and taps its way back to the HUD or the main menu, without knowing any screen. Throws `Stuck`
  // when there is none.
  void GoHome();

  // The paths of the buttons that it has tapped, and how often.
  const std::map<std::string, int>& Tapped() const { return _tapped; }

 private:
  struct Antic {
    int Weight;
    void (Monkey::*Act)();
  };
  static const Antic Antics[], MenuAntics[];

  void TapButton();
  void TapButtonTwice();
  void TapTwoButtonsAtOnce();
  void TapAnywhere();
  void VisitThing();
  void Linger();
  void PlayTheBoard();
  void GoBack();
  void Hold();
  void Drag();
  void Flick();
  void Pinch();
  void Leave();
  void SendLink();
  void BreakBackend();
  void KillBackend();
  void KillGame();
  void Look();

  bool IsAtHome() const;
  bool IsWayBack(const Ref<SceneObject>& button) const;
  std::span<const char* const> WaysBack() const;
  // Those that it has tapped least are the likeliest, so that it gets to the far corners of the game.
  std::optional<Vec2> PickButton();
  Vec2 PickPoint();
  template <class Range>
  auto& Pick(Range&& range) {
    return *(std::begin(range) + _luck.Int(0, int(std::size(range))));
  }
  void Slide(Vec2 from, Vec2 to, int frames);
  void Wait(float seconds);
  bool IsLingering() const { return _played < _lingeringEnds; }
  void ExpectTrouble();
  void Judge();
  bool IsExplained(const std::string& error) const;

  Player& _player;
  const Haunt _haunt;
  Random _luck;
  std::vector<std::string> _links;
  std::map<std::string, int> _tapped;
  Seconds _played{}, _troubleEnds{}, _refusalsEnd{}, _lingeringEnds{};
  std::optional<Seconds> _repairAt;
  bool _isJustBack = false;
};

}  // namespace journeys
