#pragma once

namespace town::minigames {

// Asks for the screen with the games' cards, which go by the games' ids.
struct ShowMiniGamesEvent {
  std::string ElementToFocus;
  std::vector<std::string> ElementsToHide;
};

}  // namespace town::minigames
