#include "journeys/player/Lookout.h"

#include "engine/canvas/PointerEvent.h"
#include "engine/canvas/RectTransform.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"

namespace journeys {

namespace {

constexpr Seconds BetweenLooks = 0.25s;
// While something moves, players watch it: a new building, its badge and reward, and the card of the mission that it
// ends.
constexpr Seconds LongestStillness = 1s, LongestShow = 10s;
constexpr size_t DeedsToTell = 6;

// What tells that it is worth waiting, or what to do.
constexpr const char* SignsOfAWait[] = {
    "Arc",       "EditPanel/Waiting", "MapEditing/Waiting", "Host/Loader",     "Host/Error",       "Host/SignedOut",
    "Host/Page", "Host/Prompt",       "Dialogue/Talk/Name", "PickSpot/Header", "PickPlace/Header", "GlobalUI/Loading",
};

// Those who tell the log what they do.
constexpr std::string_view Tellers[] = {"Monkey: ", "Errands: "};

bool CanBeTapped(SceneObject& object) {
  return object.GetComponent<IPointerClickHandler>() && !PathOf(object).starts_with("Host/") && ReachFor(object).Point;
}

}  // namespace

Lookout::Lookout(Player& player) : _player(player) {
  _player.OnFrame([this](Seconds time) { Pass(time); });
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
  Log::Info("Lookout: {}", what);
}

void Lookout::Pass(Seconds time) {
  _watched += time;
  if (_watched - _lookedAt < BetweenLooks) return;
  _lookedAt = _watched;
  LookForAWayOn();
  // The older town has one of its own.
  if (_isInterrupting && (_player.SeesNow("Host/Error") || _player.SeesNow("CommonError"))) throw Interruption();
}

bool Lookout::SeesAWayOn() {
  // A finger that is down may hold the map, which keeps all others off the buttons.
  if (The<Input>().TouchCount() > 0) return true;
  // The host asks the backend for itself, and would show that on a phone.
  auto isOfHost = [](const std::string& request) { return request.find(" /control/") != request.npos; };
  if (std::ranges::any_of(_player.Servers().Weather().UnderWay(), isOfHost)) return true;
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
