#pragma once

#include "engine/streams/Subject.h"

namespace engine {

// The side of a command for those who react to it.
template <class... Args>
using ReadOnlyCommand = Stream<Args...>;

// Something that can be asked for: `Execute` calls everyone who subscribed, in that order. Nothing is remembered for
// those who come later, and after its disposal it does nothing.
template <class... Args>
class Command final : public Subject<Args...> {
 public:
  void Execute(const Args&... args) { this->OnNext(args...); }
};

}  // namespace engine
