#include "journeys/player/Lookout.h"

#include "engine/canvas/PointerEvent.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/World.h"

namespace journeys {

namespace {

constexpr Seconds BetweenLooks = 0.5s;
// No look at a new building, with its badge and reward, takes longer.
constexpr Seconds LongestUnseenWait = 6s;
constexpr size_t DeedsToTell = 6;

// What tells that it is worth waiting, or what to do.
constexpr const char* SignsOfAWait[] = {
    "Arc",       "EditPanel/Waiting", "MapEditing/Waiting", "Host/Loader",     "Host/Error",       "Host/SignedOut",
    "Host/Page", "Host/Prompt",       "Dialogue/Talk/Name", "PickSpot/Header", "PickPlace/Header", "GlobalUI/Loading",
};

// Those who tell the log what they do.
constexpr std::string_view Tellers[] = {"Monkey: ", "Errands: "};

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
  if (_isInterrupting && _player.SeesNow("Host/Error")) throw Interruption();
}

bool Lookout::SeesAWayOn() const {
  // The host asks the backend for itself, and would show that on a phone.
  auto isOfHost = [](const std::string& request) { return request.find(" /control/") != request.npos; };
  if (std::ranges::any_of(_player.Servers().Weather().UnderWay(), isOfHost)) return true;
  auto canBeTapped = [](auto& place) {
    SceneObject& object = place->Owner();
    return object.template GetComponent<IPointerClickHandler>() && !PathOf(object).starts_with("Host/") &&
           ReachFor(object).Point;
  };
  return std::ranges::any_of(SignsOfAWait, [&](auto* sign) { return _player.SeesNow(sign); }) ||
         std::ranges::any_of(The<World>().FindAll<RectTransform>(), canBeTapped);
}

void Lookout::LookForAWayOn() {
  bool isBlind = !SeesAWayOn();
  Seconds time = _watched - _sawAWayOnAt;
  if (isBlind && time >= LongestUnseenWait && !_isBlind) {
    _isBlind = true;
    Complain(fmt::format("nothing can be touched, and nothing tells why. The game waits for [{}] and shows\n{}",
                         fmt::join(_player.Servers().Weather().UnderWay(), ", "), DescribeScreen()));
  }
  if (isBlind) return;
  if (std::exchange(_isBlind, false)) Log::Info("Lookout: there is a way on after {:.1f} s", time.count());
  _sawAWayOnAt = _watched;
}

}  // namespace journeys
