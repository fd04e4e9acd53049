#pragma once

#include "engine/base/Enum.h"

namespace match3 {

// `Click` is a touch that stayed in place. One that doesn't is a `Down` where it began, then `Drag`s, then an `Up`.
enum class ActionType : uint8_t { Click, Up, Down, Drag };
BOOST_DESCRIBE_ENUM(ActionType, Click, Up, Down, Drag)

}  // namespace match3
