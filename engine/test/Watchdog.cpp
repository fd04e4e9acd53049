#include "engine/test/Watchdog.h"

#include <unistd.h>

#include <csignal>

#include "engine/base/StackTrace.h"
#include "engine/test/HeldLog.h"

namespace engine {

namespace {

// Made beforehand, as the handler of a signal can't ask for memory.
std::string lastWords;

void GiveUp(int) {
  std::ignore = write(STDERR_FILENO, lastWords.data(), lastWords.size());
  // If it hangs while it asks for memory, so does this. The next alarm ends it then.
  alarm(10);
  fmt::print(stderr, "{}", StackTrace::Here().ToText());
  HeldLog::PrintNow();
  _exit(EXIT_FAILURE);
}

}  // namespace

void Watchdog::OnTestStart(const testing::TestInfo& test) {
  lastWords =
      fmt::format("{}.{} hangs: it was ended after {} s\n", test.test_suite_name(), test.name(), _patience.count());
  // Only for the first alarm.
  sysv_signal(SIGALRM, GiveUp);
  alarm(unsigned(_patience.count()));
}

void Watchdog::OnTestEnd(const testing::TestInfo&) { alarm(0); }

}  // namespace engine
