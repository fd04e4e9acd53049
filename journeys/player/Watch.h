#pragma once

#include "engine/base/QuietLog.h"
#include "journeys/player/Player.h"

namespace journeys {

// Notices what the game survives and no player should ever see: a key in the place of its text, and a blank view in the
// place of a designed one. Each fails the test once. It also keeps the log, which is too long for a terminal.
class Player::Watch {
 public:
  explicit Watch(const std::filesystem::path& logFile);
  ~Watch() { _listening->Dispose(); }

  void LookForKeys();
  std::vector<std::string> Logged() const;

 private:
  std::set<std::string> _reportedKeys;
  // Any thread may log.
  mutable std::mutex _lock;
  std::vector<std::string> _logged;
  standins::Transcript _logFile;
  QuietLog _quiet;
  Ref<IDisposable> _listening;
};

}  // namespace journeys
