#pragma once

namespace core {

// How the region map is being edited. What stands on it answers taps only in `None`.
enum class BuildModeType : uint8_t { None, BuildMode, ShuffleMode };

}  // namespace core
