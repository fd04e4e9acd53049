#pragma once

#include "game/minigames/match3earlier/levels/BoardSettingsStaticData.h"

namespace minigames::match3earlier {

// What the editor's tools do to one cell of a level. Each answers why it can't be done; nothing once it is.
namespace EditorBrush {

// `None` takes the piece away.
std::string_view DrawPiece(BoardSettingsStaticData& level, IntVec2 cell, PieceType piece);
// `None` takes the blocker away. Those that hold a piece need one.
std::string_view DrawLockedCell(BoardSettingsStaticData& level, IntVec2 cell, match3::LockCode blocker);

std::string_view AddTile(BoardSettingsStaticData& level, IntVec2 cell);
// Nothing is left there but the ends of portals.
std::string_view RemoveTile(BoardSettingsStaticData& level, IntVec2 cell);

std::string_view AddSpawnPoint(BoardSettingsStaticData& level, IntVec2 cell);
std::string_view RemoveSpawnPoint(BoardSettingsStaticData& level, IntVec2 cell);

// A way out belongs to the first way in that has none.
std::string_view AddPortalIn(BoardSettingsStaticData& level, IntVec2 cell);
std::string_view AddPortalOut(BoardSettingsStaticData& level, IntVec2 cell, IntVec2 direction);
bool HasOpenPortal(const BoardSettingsStaticData& level);
// A way in takes its ways out with it. A way in that has lost its only way out waits for another.
std::string_view RemovePortals(BoardSettingsStaticData& level, IntVec2 cell);

}  // namespace EditorBrush

// Everything stays where it is as seen from the upper left, which is where files begin. What lies outside is dropped.
void Resize(BoardSettingsStaticData& level, IntVec2 size);

}  // namespace minigames::match3earlier
