#pragma once

namespace minigames::runner {

// Where a piece of the road leads.
enum class TypeTurn : uint8_t { Left, Right, Center, Up, Down };

}  // namespace minigames::runner
