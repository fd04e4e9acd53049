#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Runtime.h"
#include "engine/net/Http.h"
#include "engine/streams/Subject.h"

namespace network {

// The backend's clock, for moments that it has told. Each of its answers says when it set out, and the one that was
// under way for the shortest time tells it best.
//
//     The<ServerTime>().RealTimeOf(energy.NextPointRestoredAt)
//
class ServerTime final : public Module {
 public:
  // For whoever gets an answer, as soon as it is there.
  void Hear(const HttpResponse& answer);

  // By the game's clock, in seconds of real time. Nothing before the backend has told what time it is.
  std::optional<double> RealTimeOf(std::optional<DateTime> moment) const;
  // What it shows now; before the backend has told, what the device's does.
  DateTime UtcNow() const;

  // By how many seconds all of its moments come sooner than was thought: an answer was quicker than any before, or the
  // device has slept.
  Observable<double> CameSooner() const { return _cameSooner; }

 private:
  // How far the server's clock is ahead of the game's, in seconds.
  std::optional<double> _lead;
  Subject<double> _cameSooner;
};

}  // namespace network
