#pragma once

#include "game/minigames/frame/mediator/ArcadeCtx.h"

namespace minigames::hatch {

// `The<hatch::GlobalCtx>()` is this game's way to the town.
struct GlobalCtx final : frame::ArcadeCtx {};

}  // namespace minigames::hatch
