#pragma once

namespace engine {

// The keys that the game knows, by their place on the keyboard and not by the letter that the player's language has
// there.
enum class Key { W, A, S, D, Q, E, Up, Down, Left, Right, Escape, F1 };
BOOST_DESCRIBE_ENUM(Key, W, A, S, D, Q, E, Up, Down, Left, Right, Escape, F1)

}  // namespace engine
