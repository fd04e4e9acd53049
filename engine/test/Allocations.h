#pragma once

namespace engine {

// How often this thread asks for memory while it does this. Only the address sanitizer can tell, so there is no answer
// in a program without it.
std::optional<int> CountAllocations(const std::function<void()>& act);

}  // namespace engine
