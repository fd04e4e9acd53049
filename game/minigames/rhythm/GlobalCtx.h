#pragma once

#include "game/minigames/frame/mediator/ArcadeCtx.h"

namespace minigames::rhythm {

// `The<rhythm::GlobalCtx>()` is this game's way to the town.
struct GlobalCtx final : frame::ArcadeCtx {};

}  // namespace minigames::rhythm
