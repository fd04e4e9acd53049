#pragma once

namespace engine {

// How often this thread has asked for memory so far.
int64_t AllocationCount();
// How often it does while it does this.
int64_t CountAllocations(const std::function<void()>& act);

}  // namespace engine
