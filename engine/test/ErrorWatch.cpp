/*
 * Gathers the messages logged at Error or above while it lives, and compares them with the
 * expected parts in its destructor. A part matches any message that contains it, so one part can
 * cover several errors.
 */
#include "engine/test/ErrorWatch.h"

#include <gtest/gtest.h>

#include "engine/base/Log.h"

namespace engine {

ErrorWatch::ErrorWatch() {
  _listening = Log::Listen([this](const LogEntry& entry) {
    std::lock_guard lock(_lock);
    if (entry.Level >= LogLevel::Error) _logged.push_back(entry.Message);
  });
}

ErrorWatch::~ErrorWatch() {
  // Ends the listening before the comparison, since the callback writes to members that are about
  // to go.
  _listening->Dispose();
  auto logged = Take();
  auto has = [](const std::string& error, const std::string& part) { return error.find(part) != std::string::npos; };
  for (auto& part : _expected) {
    if (std::ranges::none_of(logged, [&](auto& error) { return has(error, part); })) {
      ADD_FAILURE() << "An expected error wasn't logged: " << part;
    }
  }
  // What fails in every frame is told once.
  for (auto& error : tsl::ordered_set<std::string>(logged.begin(), logged.end())) {
    if (std::ranges::none_of(_expected, [&](auto& part) { return has(error, part); })) {
      ADD_FAILURE() << "An error was logged that the test doesn't expect (see TestGame::ExpectError): " << error;
    }
  }
}

std::vector<std::string> ErrorWatch::Take() {
  std::lock_guard lock(_lock);
  // Leaves the list empty, so errors a test takes itself are not judged again at the end.
  return std::exchange(_logged, {});
}

}  // namespace engine
