#pragma once

namespace engine {

// The folder that the game was built in. It has `assets/` with everything a designer would edit, and in `build/` what
// was installed for the game.
const std::filesystem::path& GameFolder();

// Where the workshop puts what it makes: in `assets/` there what comes with the game, in `served/` what the content
// server serves.
std::filesystem::path MadeFolder();

// The pictures of the art package, of which `assets/art.json` has the names.
std::filesystem::path ArtFolder();

}  // namespace engine
