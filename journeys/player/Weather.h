#pragma once

#include "engine/net/Transport.h"
#include "engine/tasks/Task.h"
#include "standins/host/Whim.h"

namespace journeys {

// Lies between the game, its servers and its host, and is fair until somebody begins a storm.
//
// In a storm each message is late, so those that are under way together overtake each other. Some requests never
// arrive, some answers get lost after the server has acted, and now and then the player is in a tunnel, without any
// network. The host, on the same device, is only busy now and then, but it has its whims. A seed has the same in store
// for the same request of a route, whatever else is sent meanwhile.
class Weather final : public Object {
 public:
  // To the server and back together.
  static constexpr float LongestDelay = 12;

  // For how many seconds the host is busy with something else now.
  float SlownessOfHost();
  bool IsHostBusy() const;
  // About the next page or offer.
  standins::host::Whim WhimOfHost();
  // The game's way to its servers, in this weather.
  Ref<Transport> Over(Ref<Transport> line);

  void BeginStorm(uint32_t seed);
  // What is under way still comes late.
  void ClearUp();
  bool IsBad() const { return _seed.has_value(); }

  // What the game waits for at the moment: "POST /v1/map/items".
  std::vector<std::string> UnderWay();

 private:
  enum class Outcome {
    Answered,
    Refused,  // never arrives, and the game hears of it
    CutOff,   // arrives, and the line breaks before the answer is there
    Silent,   // arrives, and nothing comes back
  };
  struct Fate {
    Outcome How = Outcome::Answered;
    float SecondsThere = 0, SecondsBack = 0;
  };
  class Way;
  class LateLine;
  class LateSocket;

  // For all that is drawn for the next message of this kind.
  uint32_t SeedOf(const std::string& kind);
  Fate Draw(const HttpRequest& request);
  Task<> PassTunnels();

  std::optional<uint32_t> _seed;
  // Puts an end to the tunnels of the last storm, and of the last game.
  int _turn = 0;
  // How many requests each route has met in this storm.
  std::map<std::string, int> _met;
  std::vector<Ref<HttpLine>> _awaited;
  double _hostIsFreeAt = 0;
};

}  // namespace journeys
