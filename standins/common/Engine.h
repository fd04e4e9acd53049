#pragma once

// As in the game, what `engine/` has may be named without its namespace.
namespace engine {}
namespace standins {
using namespace engine;
}
