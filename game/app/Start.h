#pragma once

namespace app {

// The scene with which the game begins.
inline constexpr std::string_view BootScene = "Boot";

// Starts the game in a running engine. A host must be there by the next frame.
void Start();

}  // namespace app
