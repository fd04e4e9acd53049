#include "engine/test/HeldLog.h"

#include <csignal>

#include "engine/base/Enum.h"
#include "engine/base/Log.h"

// There with the sanitizers.
extern "C" [[gnu::weak]] void __sanitizer_set_death_callback(void (*)());

namespace engine {

namespace {

std::string heldLines;
// Any thread may log.
std::mutex heldLinesLock;

// What the test itself keeps quiet stays so.
void Hold(const LogEntry& entry) {
  if (QuietLog::Count() > 1) return;
  std::lock_guard lock(heldLinesLock);
  heldLines += fmt::format("  {}: {}\n", NameOf(entry.Level), entry.Message);
}

}  // namespace

HeldLog::HeldLog() {
  if (__sanitizer_set_death_callback) __sanitizer_set_death_callback(PrintNow);
  // An assertion of the standard library; the program still ends after this.
  std::signal(SIGABRT, [](int) { PrintNow(); });
}

void HeldLog::OnTestStart(const testing::TestInfo&) {
  _quiet.emplace();
  _listening = Log::Listen(Hold);
}

void HeldLog::OnTestEnd(const testing::TestInfo& test) {
  _listening->Dispose();
  _quiet.reset();
  if (test.result()->Failed()) PrintNow();
  heldLines.clear();
}

void HeldLog::PrintNow() {
  // Whoever died may have been about to log.
  std::unique_lock lock(heldLinesLock, std::try_to_lock);
  if (!heldLines.empty()) fmt::print(stderr, "Its log:\n{}", heldLines);
}

}  // namespace engine
