// The precompiled header of the game: what `engine/` and `game/core/` have may be named without its namespace.
#pragma once

#include "engine/Std.h"

namespace engine {}
namespace core {}
using namespace engine;
using namespace core;
