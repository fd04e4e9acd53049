#include "engine/test/Allocations.h"

namespace {

// A way of reaching it that asks for no memory itself.
[[gnu::tls_model("initial-exec")]] thread_local int64_t count = 0;

}  // namespace

#if __has_feature(address_sanitizer)
// Its own operators notice what was released in another way than it was asked for, so they stay.
#include <sanitizer/allocator_interface.h>

[[maybe_unused]] const int isCounting = __sanitizer_install_malloc_and_free_hooks(
    [](const volatile void*, size_t) { ++count; }, [](const volatile void*) {});
#else
void* operator new(size_t size) {
  ++count;
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }
#endif

namespace engine {

int64_t AllocationCount() { return count; }

int64_t CountAllocations(const std::function<void()>& act) {
  int64_t before = count;
  act();
  return count - before;
}

}  // namespace engine
