#pragma once

#include "journeys/player/Player.h"

// What journeys do in the merge-two game. Cells are counted from the lower left.
namespace journeys {

// From the HUD, by the card on the minigames' sheet.
void EnterTheMergeGame(Player& player);
void WaitForTheMergeGame(Player& player);

// With the finger.
void TapCell(Player& player, IntVec2 cell);
void DragItem(Player& player, IntVec2 from, IntVec2 to);

// Where the backend has such items, once it has heard of all that was done: "Tree2", or "(Tree2)" for locked ones.
std::vector<IntVec2> CellsWith(Player& player, const std::string& item);
// As the backend has it: "Tree2", "(Tree2)" for one that is locked, or nothing.
std::string SavedItemAt(Player& player, IntVec2 cell);

}  // namespace journeys
