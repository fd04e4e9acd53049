#include "journeys/storm/Attempt.h"

#include "engine/net/Network.h"

namespace journeys {

namespace {

// The game gives requests up after half a minute.
constexpr Seconds LongestWayThere = 40s, BetweenQuestions = 0.5s;
constexpr Seconds TimeToBeTold = 1s;

// The log of missions is asked for with a body.
bool IsReading(const std::string& request) {
  return request.starts_with("GET ") || request.starts_with("HEAD ") || request == "POST /v3/mission";
}

}  // namespace

void Attempt(Player& player, Lookout& lookout, const std::function<void()>& deed) {
  int errors = player.CountRequests("SHOW_ERROR");
  try {
    lookout.SetInterrupting(true);
    deed();
  } catch (const Lookout::Interruption&) {
    Log::Info("Bookkeeper: was told of a failure in the midst of it");
    for (int finger : {0, 1}) player.Game().Release(finger);
  } catch (const Stuck& stuck) {
    // Something else has come first, such as a finished mission. If nothing led on, the lookout has seen it.
    Log::Info("Bookkeeper: gave up. {}", stuck.what());
  } catch (const Failure& failure) {
    // The screen that tells the player so may be on its way.
    lookout.SetInterrupting(false);
    player.Wait(TimeToBeTold);
    // Or it has come and gone between two looks.
    if (SeesAnError(player) || player.CountRequests("SHOW_ERROR") > errors) {
      Log::Info("Bookkeeper: was told of a failure. {}", failure.what());
    } else {
      lookout.Complain(failure.what());
    }
  }
  lookout.SetInterrupting(false);
}

void WaitUntilTold(Player& player) {
  for (Seconds waited{}; waited < LongestWayThere; waited += BetweenQuestions) {
    bool isHeard = The<Network>().IsReachable();
    if (isHeard && std::ranges::all_of(player.Servers().Weather().UnderWay(), IsReading)) return;
    player.Wait(BetweenQuestions);
  }
}

}  // namespace journeys
