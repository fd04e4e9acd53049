#include "engine/test/Allocations.h"

extern "C" [[gnu::weak]] int __sanitizer_install_malloc_and_free_hooks(void (*)(const volatile void*, size_t),
                                                                       void (*)(const volatile void*));

namespace engine {

namespace {

// A way of reaching it that asks for no memory itself.
[[gnu::tls_model("initial-exec")]] thread_local int allocationCount = 0;

}  // namespace

std::optional<int> CountAllocations(const std::function<void()>& act) {
  auto* install = &__sanitizer_install_malloc_and_free_hooks;
  static bool isCounting =
      install && install([](const volatile void*, size_t) { ++allocationCount; }, [](const volatile void*) {});
  allocationCount = 0;
  act();
  return isCounting ? std::optional(allocationCount) : std::nullopt;
}

}  // namespace engine
