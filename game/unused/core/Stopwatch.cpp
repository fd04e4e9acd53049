/*
 * Measures on the steady clock, which changes of the system time don't affect, and logs
 * milliseconds.
 */
#include "game/unused/core/Stopwatch.h"

#include "engine/base/Log.h"

namespace core {

Stopwatch::~Stopwatch() {
  std::chrono::duration<double, std::milli> time = std::chrono::steady_clock::now() - _start;
  Log::Warning("{} execution time: {} ms", _name, time.count());
}

}  // namespace core
