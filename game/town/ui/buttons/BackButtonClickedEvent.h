#pragma once

#include "game/town/ui/routing/RouteState.h"

namespace town {

// `Background` is for screens that take a tap beside them as "back".
enum class BackButtonType : uint8_t { None, Cross, Arrow, Background };
BOOST_DESCRIBE_ENUM(BackButtonType, None, Cross, Arrow, Background)

// Told before the step back is taken.
struct BackButtonClickedEvent {
  BackButtonType ButtonType = BackButtonType::None;
  RouteState StateFrom;
};

}  // namespace town
