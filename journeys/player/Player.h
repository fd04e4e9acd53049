#pragma once

#include "engine/input/Key.h"
#include "engine/test/TestGame.h"
#include "journeys/player/Servers.h"
#include "journeys/player/Sight.h"
#include "journeys/player/Target.h"
#include "standins/host/Host.h"

namespace engine {
class GraphicsContext;
}

namespace journeys {

using namespace std::chrono_literals;
using Seconds = std::chrono::duration<float>;

// Thrown when the player can't go on. It tells what is on the screen, and where a picture of it is.
class Stuck : public Failure {
 public:
  using Failure::Failure;
};

// Plays the whole game against both stand-ins, with nothing but eyes and fingers.
//
// Time passes only while they do something, and none has when they are made: whatever is to be broken or changed from
// the start can be done first. Their test fails on an error in the log that wasn't expected, on a text key or a blank
// view on the screen, on anything that has ended and is still alive, and when a counter differs from the backend's at
// the end or before a restart.
class Player {
 public:
  // In the game's time.
  static constexpr Seconds Patience = 60s;

  struct Setup {
    std::string Language = "en";
    IntVec2 Screen{375, 812};
    uint32_t Seed = 1;
    Wire Over = Wire::Memory;
    // Plays the older town in place of the present game.
    bool IsRegionMap = false;
    // What the host's profile is to say beside the usual, or in its place.
    Json ProfileChanges = Json::object();
    // In the game they take the screen by themselves, which would cut into every journey that happens to finish one.
    bool ShowsFinishedMissions = false;
    // The same holds for the custom screens, which come as the town opens.
    bool ShowsTownNews = false;
    // And for the first steps, the architect's words on new districts and the sheets that come once on a device.
    bool IsGuided = false;
    // And for what the older town tells of its seasons.
    bool HearsOfSeasons = false;
  };

  // One of the backend's prepared players, on a device that has never seen the game.
  explicit Player(std::string name) : Player(std::move(name), Setup()) {}
  Player(std::string name, Setup setup);
  ~Player();

  // These wait until the target is there, uncovered and at rest.
  void Tap(const Target& target);
  // The way is in points, with y upwards.
  void Drag(const Target& target, Vec2 way);
  std::string Read(const Target& target);
  void Press(Key key);

  void WaitFor(const Target& target);
  void WaitUntilGone(const Target& target);
  // Until no loader, error or sign-in of the host is before the game any more.
  void WaitForTheGame();
  void WaitUntil(std::string_view what, const std::function<bool()>& condition);
  void Wait(Seconds time);
  void Frame(Seconds length = 1s / 60.0f);
  // Hears the length of each frame that goes by from now on. What it throws ends what the player is doing.
  void OnFrame(std::function<void(Seconds)> hear) { _onFrame = std::move(hear); }

  // Whether it comes, with patience; and whether it is there at this moment.
  bool Sees(const Target& target);
  bool SeesNow(const Target& target) const;

  // Frames are only drawn when somebody asks: just so, or into build/pictures/NAME.png.
  void Draw();
  void Picture(const std::string& name);

  // Puts the game away without ending it, and comes back so much later.
  void LeaveFor(Seconds time);
  // Ends the game after a check-up, stays away so long, and starts it again.
  void Restart(TimeSpan away = {});
  // The same at once, in the midst of whatever is under way.
  void Crash(TimeSpan away = {});

  // What is beyond a player.
  journeys::Servers& Servers() { return *_servers; }
  standins::host::Host& Host() { return *_host; }
  TestGame& Game() { return *_game; }
  // A line for each between game and host: `game: {"type":"request",...,"name":"SHOW_ERROR",...}`.
  Lines& Messages() { return _messages; }
  // How often the game has asked this of the host.
  int CountRequests(std::string_view messageName) const;
  // All that was logged, at any level.
  std::vector<std::string> Logged() const;
  void ExpectError(std::string part) { _game->ExpectError(std::move(part)); }
  // Looks now for what would fail the test at its end: a counter that differs, or something that has outlived its end.
  void CheckUp();
  [[noreturn]] void GiveUp(const std::string& why);

 private:
  class Watch;
  using Look = Sighting (*)(const SceneObject&);

  void Start();
  bool Within(Seconds time, const std::function<bool()>& condition);
  std::pair<Ref<SceneObject>, Vec2> WaitAtRest(const Target& target, Look look);
  void CheckCounters();
  void CheckNothingOutlived();

  std::string _name;
  Setup _setup;
  // Holds all that the stand-ins write.
  std::filesystem::path _folder;
  Lines _messages;
  std::function<void(Seconds)> _onFrame;
  std::unique_ptr<Watch> _watch;
  std::unique_ptr<journeys::Servers> _servers;
  std::optional<TestGame> _game;
  std::unique_ptr<GraphicsContext> _graphics;
  Ref<standins::host::Host> _host;
};

}  // namespace journeys
