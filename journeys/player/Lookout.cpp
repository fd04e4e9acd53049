#include "journeys/player/Lookout.h"

#include "engine/canvas/PointerEvent.h"
#include "engine/canvas/RectTransform.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "journeys/player/LeveledGame.h"

namespace journeys {

namespace {

constexpr Seconds BetweenLooks = 0.25s;
// While something moves, players watch it: a new building, its badge and reward, and the card of the mission that it
// ends. The architect looks at newcomers for a second before he speaks.
constexpr Seconds LongestStillness = 1250ms, LongestShow = 10s;
constexpr size_t DeedsToTell = 6;

// What tells that it is worth waiting, or what to do.
constexpr const char* SignsOfAWait[] = {
    "Arc",
    "Waiting",
    "Host/Loader",
    "Host/Error",
    "Host/SignedOut",
    "Host/Page",
    "Host/Prompt",
    "Dialogue/Talk/Name",
    "PickSpot/Header",
    "PickPlace/Header",
    "GlobalUI/Loading",
    // At the host's plaque.
    "Pointers/Glintra/Words",
};

// Those who tell the log what they do.
constexpr std::string_view Tellers[] = {"Monkey: ", "Bookkeeper: "};

bool CanBeTapped(SceneObject& object) {
  return object.GetComponent<IPointerClickHandler>() && !PathOf(object).starts_with("Host/") && ReachFor(object).Point;
}

}  // namespace

// The older town has its own.
bool SeesAnError(const Player& player) {
  return player.SeesNow("Host/Error") || player.SeesNow("CommonError") || player.SeesNow("RotationToken");
}

Lookout::Lookout(Player& player) : _player(player) {
  _player.OnFrame([this](Seconds time) { Pass(time); });
}

void Lookout::NoteWin(const std::string& game, int level) {
  int& highest = _wins[{_player.Host().Player(), game}];
  highest = std::max(highest, level);
}

void Lookout::NoteBeginning(const std::string& game, int level) {
  auto won = _wins.find({_player.Host().Player(), game});
  if (won != _wins.end() && level <= won->second && LeveledGame{game}.HasLostWin(_player, level))
    Complain(fmt::format("level {} of {} was won, and has to be played again", level, game));
}

void Lookout::CountWins() {
  Json state = _player.Servers().State();
  for (auto& [whose, won] : _wins) {
    auto& [player, game] = whose;
    int level = LeveledGame{game}.LevelIn(state);
    if (player == _player.Host().Player() && level <= won)
      Complain(fmt::format("level {} of {} was won, and it is at {}", won, game, level));
  }
}

void Lookout::Complain(const std::string& what) {
  std::vector<std::string> deeds;
  for (auto& line : _player.Logged()) {
    for (auto teller : Tellers) {
      if (line.starts_with(teller)) deeds.push_back(line.substr(teller.size()));
    }
  }
  if (deeds.size() > DeedsToTell) deeds.erase(deeds.begin(), deeds.end() - DeedsToTell);
  _complaints.push_back(fmt::format("After {:.0f} s and [{}]: {}", _watched.count(), fmt::join(deeds, "; "), what));
  auto picture =
      fmt::format("{}-{}", testing::UnitTest::GetInstance()->current_test_info()->name(), _complaints.size());
  Log::Info("Lookout: {}\nIt is in build/pictures/storm/{}.png", what, picture);
  _player.Picture("storm/" + picture);
}

void Lookout::Pass(Seconds time) {
  _watched += time;
  if (_watched - _lookedAt < BetweenLooks) return;
  Seconds passed = _watched - std::exchange(_lookedAt, _watched);
  if (The<Input>().TouchCount() > 0) {
    // A finger that is down may hold the map, which keeps all others off the buttons. Until then, no wait goes on.
    _sawAWayOnAt += passed;
    _sawMovementAt += passed;
  } else {
    LookForAWayOn();
  }
  if (_isInterrupting && (SeesAnError(_player) || _player.SeesNow("FailureNote"))) throw Interruption();
}

bool Lookout::SeesAWayOn() {
  // The host asks the backend for itself, and would show that on a phone. When it is busy, the whole device is.
  auto& weather = _player.Servers().Weather();
  auto isOfHost = [](const std::string& request) { return request.find(" /control/") != request.npos; };
  if (weather.IsHostBusy() || std::ranges::any_of(weather.UnderWay(), isOfHost)) return true;
  // Mostly the same as last time.
  if (_wayOn && CanBeTapped(*_wayOn.Lock())) return true;
  for (auto& place : The<World>().FindAll<RectTransform>()) {
    if (!CanBeTapped(place->Owner())) continue;
    _wayOn = &place->Owner();
    return true;
  }
  return std::ranges::any_of(SignsOfAWait, [&](auto* sign) { return _player.SeesNow(sign); });
}

void Lookout::LookForAWayOn() {
  bool isBlind = !SeesAWayOn();
  if (!isBlind) _sawAWayOnAt = _watched;
  if (!isBlind || _movement.LookAgain()) _sawMovementAt = _watched;
  if (!isBlind) {
    if (std::exchange(_isBlind, false)) Log::Info("Lookout: there is a way on again");
    return;
  }
  Seconds still = _watched - _sawMovementAt;
  bool isTooLong = still > LongestStillness || _watched - _sawAWayOnAt > LongestShow;
  if (!isTooLong || std::exchange(_isBlind, true)) return;
  Complain(
      fmt::format("nothing can be touched, nothing has moved for {:.1f} s, and nothing tells why. The game waits "
                  "for [{}] and shows\n{}",
                  still.count(), fmt::join(_player.Servers().Weather().UnderWay(), ", "), DescribeScreen()));
}

}  // namespace journeys
