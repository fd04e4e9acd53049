#pragma once

#include "engine/random/Random.h"
#include "game/minigames/match3/bot/BotBase.h"
#include "journeys/player/Lookout.h"

namespace minigames::frame {
class GameShell;
}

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

  // With a lookout it plays in bad weather: what goes wrong becomes a complaint, it is after something more often, and
  // the device has its whims, too.
  Monkey(Player& player, uint32_t seed, Haunt haunt = Haunt::Town, Lookout* lookout = nullptr);
  ~Monkey() { _listening->Dispose(); }

  void Play(Seconds time);
  // Goes from one arcade game to the next, and ends most levels there soon. Those that it wins there are won for good.
  void PlayInTheArcade(Seconds time);
  // Does two things together that nobody has thought of together.
  void PlayATrick();
  // Mends the backend and taps its way back to the HUD or the main menu, without knowing any screen. Throws `Stuck`
  // when there is none.
  void GoHome();
  // Touches nothing there, and complains of what takes the screen: whatever was asked for before has lost its right to.
  void StayAtHome(Seconds time);
  // For a while, what the network does explains errors.
  void ExpectTrouble();
  // Whether the player is led by the first steps, which speak up by themselves and lead home only forwards.
  bool IsGuided() const { return _player.Servers().State()["Onboarding"]["Step"] != "finished"; }

  // The paths of the buttons that it has tapped, and how often.
  const std::map<std::string, int>& Tapped() const { return _tapped; }

 private:
  struct Antic {
    int Weight;
    void (Monkey::*Act)();
  };
  // However slow the backend and the way there are made, and with a tunnel on it.
  static constexpr Seconds SlowestRequest = std::chrono::seconds(35);
  static const Antic Antics[], MenuAntics[], StormAntics[], StormAnticsInMenus[], Tricks[], ArcadeAntics[];

  void DoOneOf(std::span<const Antic> antics);

  void TapButton();
  void TapButtonTwice();
  void TapTwoButtonsAtOnce();
  void TapAnywhere();
  void VisitThing();
  void Linger();
  void PlayTheBoard();
  // Of match-three, by what the backend was told.
  int LevelBegun() const;
  // Until the level ends, the player has left it, or the monkey has had enough.
  void LetTheBotPlay(Seconds atMost, const std::function<bool()>& isLeft,
                     const std::function<match3::BotOutcome(const std::function<void()>& frame)>& play);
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
  void GoOn();
  void Rest();
  void VisitTheTrader();
  void PlayTheEarlierBoard();
  void TurnTheScreen();
  void SeeMidnight();
  void ShutTheLid();
  void ChangePlayer();
  void TapWithAThumbDown();
  void Fumble();
  void ThinkBetter();
  void EndTheLevel();
  bool CanEnd(const minigames::frame::GameShell& shell) const;
  void NoteTheEnd(bool isWon);
  void MissTheCard();
  void GoToTheArcade();

  // Answers whether there was one to tap.
  bool TapFirst(std::span<const char* const> ways);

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
  void Judge();
  // To the lookout. Without one, the test fails at once.
  void Complain(const std::string& what);
  bool IsExplained(const std::string& error) const;

  Player& _player;
  const Haunt _haunt;
  Lookout* const _lookout;
  Random _luck;
  std::vector<std::string> _links;
  std::map<std::string, int> _tapped;
  Seconds _played{}, _troubleEnds{}, _refusalsEnd{}, _lingeringEnds{};
  std::string _signedIn;
  std::optional<Seconds> _repairAt;
  bool _isJustBack = false, _isInArcade = false;
  // When a link has led somewhere last. It may have waited for the town until then.
  std::optional<Seconds> _followedLinkAt;
  Ref<IDisposable> _listening;
};

}  // namespace journeys
