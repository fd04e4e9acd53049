#pragma once

namespace engine {

// The languages that the player has told the system, such as "kk", the dearest first.
std::vector<std::string> SystemLanguages();

}  // namespace engine
