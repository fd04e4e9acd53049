#pragma once

#include "engine/base/WeakRef.h"
#include "journeys/player/Movement.h"
#include "journeys/player/Player.h"

namespace journeys {

// Whether the game or its host tells of a failure.
bool SeesAnError(const Player& player);

// Sits beside whoever plays in bad weather, and writes down what no player should have to sit through. The game goes on
// after each complaint, as one fault must not hide the next.
class Lookout {
 public:
  explicit Lookout(Player& player);
  ~Lookout() { _player.OnFrame({}); }

  // Thrown at who is in the middle of something when they are told that it has failed.
  struct Interruption {};
  void SetInterrupting(bool isOn) { _isInterrupting = isOn; }

  // With what was done before, as far as the log tells, and a picture.
  void Complain(const std::string& what);

  // A level that somebody has won is won for good.
  void NoteWin(const std::string& game, int level);
  // That one which was won before begins again is right only while its win is under way.
  void NoteBeginning(const std::string& game, int level);
  // Once the weather is fair again, all wins of who is signed in must have arrived.
  void CountWins();

  const std::vector<std::string>& Complaints() const { return _complaints; }
  // For how long it has been there.
  Seconds Watched() const { return _watched; }

 private:
  void Pass(Seconds time);
  // Whether something can be touched, or shows that it is worth waiting.
  bool SeesAWayOn();
  void LookForAWayOn();

  Player& _player;
  Seconds _watched{}, _lookedAt{}, _sawAWayOnAt{}, _sawMovementAt{};
  Movement _movement;
  WeakRef<SceneObject> _wayOn;
  bool _isBlind = false, _isInterrupting = false;
  std::vector<std::string> _complaints;
  // The highest for each player and game.
  std::map<std::pair<std::string, std::string>, int> _wins;
};

}  // namespace journeys
