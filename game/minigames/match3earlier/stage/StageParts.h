#pragma once

#include "game/minigames/match3earlier/board/Board.h"
#include "game/minigames/match3earlier/board/BoardTemplates.h"

namespace minigames::match3earlier {

// The plate with its rim. Answers the ground of each cell.
std::vector<Ref<match3::BackgroundPiece>> LayPlate(const Board& board, const BoardTemplates& templates,
                                                   Transform& parent);

// An end of a portal, which pieces pass in this direction.
Ref<match3::PortalView> AddPortal(const Ref<match3::PortalView>& view, IntVec2 cell, IntVec2 direction,
                                  Transform& parent);

}  // namespace minigames::match3earlier
