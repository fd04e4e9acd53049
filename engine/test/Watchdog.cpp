#include "engine/test/Watchdog.h"

#include <unistd.h>

#include <csignal>

#include "engine/test/HeldLog.h"

// There with the sanitizers.
extern "C" [[gnu::weak]] void __sanitizer_print_stack_trace();

namespace engine {

namespace {

// Made beforehand, as the handler of a signal can't ask for memory.
std::string lastWords;

void GiveUp(int) {
  std::ignore = write(STDERR_FILENO, lastWords.data(), lastWords.size());
  if (__sanitizer_print_stack_trace) __sanitizer_print_stack_trace();
  HeldLog::PrintNow();
  _exit(EXIT_FAILURE);
}

}  // namespace

void Watchdog::OnTestStart(const testing::TestInfo& test) {
  lastWords = fmt::format("[  FAILED  ] {}.{} hangs: it was ended after {} s\n", test.test_suite_name(), test.name(),
                          _patience.count());
  std::signal(SIGALRM, GiveUp);
  alarm(unsigned(_patience.count()));
}

void Watchdog::OnTestEnd(const testing::TestInfo&) { alarm(0); }

}  // namespace engine
