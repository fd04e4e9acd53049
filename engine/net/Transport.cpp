/*
 * Ends a line once, and calls `_stop` only if the game hangs up first.
 */
#include "engine/net/Transport.h"

namespace engine {

void ServerLine::HangUp() {
  // Taken out beforehand, since `End` clears it.
  auto stop = std::move(_stop);
  if (End() && stop) stop();
}

bool ServerLine::End() {
  _stop = nullptr;
  _request.Pool = nullptr;
  return !std::exchange(_isOver, true);
}

}  // namespace engine
