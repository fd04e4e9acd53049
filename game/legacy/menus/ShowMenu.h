#pragma once

namespace legacy {

// Leads to a menu, and answers whether it did. A state in which nothing happens would be an empty screen.
bool ShowMenu(const std::string& stateId);

// From a menu for which the town stood still.
void BackToTown();

}  // namespace legacy
