#include "engine/base/Thrown.h"

#include <dlfcn.h>

namespace engine {

namespace {

struct Throw {
  const void* Thrown = nullptr;
  StackTrace Place;
};

// Whoever logs a failure does so soon, so only the latest are remembered. The game's threads share them, as a failure
// of the pool is logged on the main thread.
constinit std::array<Throw, 64> latestThrows{};
constinit size_t throwsSoFar = 0;
constinit std::mutex throwsLock;

void NoteThrow(const void* thrown) {
  Throw one{thrown, StackTrace::Here()};
  std::lock_guard lock(throwsLock);
  latestThrows[throwsSoFar++ % latestThrows.size()] = one;
}

}  // namespace

std::optional<StackTrace> WhereThrown(const void* thrown) {
  std::lock_guard lock(throwsLock);
  // The newest comes first, as memory is used again.
  for (size_t ago = 1; ago <= std::min(throwsSoFar, latestThrows.size()); ++ago) {
    auto& one = latestThrows[(throwsSoFar - ago) % latestThrows.size()];
    if (one.Thrown == thrown) return one.Place;
  }
  return {};
}

}  // namespace engine

// What the compiler makes of `throw`, in our code and in libraries. The program finds this one first, and the standard
// library's own comes next.
extern "C" [[noreturn]] void __cxa_throw(void* thrown, std::type_info* type, void (*destroy)(void*)) {
  using Function = void (*)(void*, std::type_info*, void (*)(void*));
  static const auto next = reinterpret_cast<Function>(dlsym(RTLD_NEXT, "__cxa_throw"));
  engine::NoteThrow(thrown);
  next(thrown, type, destroy);
  std::abort();
}
