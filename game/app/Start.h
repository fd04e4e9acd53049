#pragma once

namespace app {

// The scene with which the game begins, and the one with which the older town does.
inline constexpr std::string_view BootScene = "Boot", RegionMapBootScene = "RegionMap/Boot";

// Starts the game in a running engine. A host must be there by the next frame.
void Start(std::string_view bootScene = BootScene);

}  // namespace app
