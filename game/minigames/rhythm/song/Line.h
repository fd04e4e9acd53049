#pragma once

namespace minigames::rhythm {

// The lanes in which notes fall, as the player's right and left are.
enum class LineType { Right, CenterRight, Center, CenterLeft, Left };
BOOST_DESCRIBE_ENUM(LineType, Right, CenterRight, Center, CenterLeft, Left)

}  // namespace minigames::rhythm
