#pragma once

namespace legacy {

// Asks for all that the buildings have to give now.
enum class MiningMessage : uint8_t { UpdateAllAvailable };

}  // namespace legacy
