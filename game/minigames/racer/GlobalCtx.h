#pragma once

#include "game/minigames/frame/mediator/ArcadeCtx.h"

namespace minigames::racer {

// `The<racer::GlobalCtx>()` leads to the town for what is around this game. What is played goes by its `Visit`.
struct GlobalCtx final : frame::ArcadeCtx {};

}  // namespace minigames::racer
