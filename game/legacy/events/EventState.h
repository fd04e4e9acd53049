#pragma once

namespace legacy {

// Where something stands that happens once, as it is also stored.
enum class EventState : uint8_t {
  Idle,
  // It wants to happen.
  Ready,
  Running,
  Completed
};
BOOST_DESCRIBE_ENUM(EventState, Idle, Ready, Running, Completed)

}  // namespace legacy
