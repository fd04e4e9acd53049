#pragma once

namespace engine {

// Plays the game as the command line asks, from its first scene until it is over, and answers the exit status.
// `prepare` is called before anything is loaded.
int Play(int argumentCount, char** arguments, std::string_view firstScene, const std::function<void()>& prepare);

}  // namespace engine
