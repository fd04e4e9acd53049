#pragma once

namespace engine {

// The two ways in which a program's game can begin.
struct Beginning {
  // Called before there is a window, for what can get ready beside that.
  std::function<void()> StartAhead;
  // Brings the whole game on its way.
  std::function<void()> Start;
  // Called in its place, before a scene is loaded that the command line names.
  std::function<void()> PrepareScene;
};

// Plays the game as the command line asks until it is over, and answers the exit status.
int Play(std::span<const std::string_view> arguments, const Beginning& beginning);

}  // namespace engine
