#pragma once

#include "game/minigames/frame/mediator/ArcadeCtx.h"

namespace minigames::rhythm {

// `MiniGameTovnikMediator` fills it for this game, which has its `Visit` and doesn't read it.
struct GlobalCtx final : frame::ArcadeCtx {};

}  // namespace minigames::rhythm
