#pragma once

namespace journeys {

// What a program plays that isn't among the tests. It fails on all that a journey fails on, and its log and pictures go
// by these names.
struct OwnJourney {
  std::string Suite, Name;
  std::function<void()> Play;
};

// The whole of such a program. `read` makes it of the words of the command line, or throws what is wrong with them.
int RunAsJourney(int argumentCount, char** arguments, const std::function<OwnJourney(std::span<char*>)>& read);

// For `read`: this name, if the backend has prepared somebody who is called so.
std::string PreparedPlayer(std::string_view name);

}  // namespace journeys
