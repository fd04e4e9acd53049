/*
 * Makes the tiles, grounds and portal ends of a board from their templates, and puts each under
 * the given parent at the world position of its cell, where one unit is one cell.
 */
#include "game/minigames/match3earlier/stage/StageParts.h"

#include "engine/scene/Instantiate.h"

namespace minigames::match3earlier {

std::vector<Ref<match3::BackgroundPiece>> LayPlate(const Board& board, const BoardTemplates& templates,
                                                   Transform& parent) {
  std::vector<Ref<match3::BackgroundPiece>> grounds;
  // Goes one cell beyond the board on every side to make room for the rim, so a board of 9 by 9
  // gets 11 by 11 tiles.
  for (int x = -1; x <= board.Size().x; ++x) {
    for (int y = -1; y <= board.Size().y; ++y) {
      auto tile = Instantiate(templates.BackgroundTile, &parent);
      tile->GetTransform().SetPosition(Vec3(x, y, 0));
      // Asks for the cells themselves and not for the board's size, so a hole within the board
      // counts as outside too.
      tile->Show(match3::BackgroundTile::CornersAt({x, y}, [&](IntVec2 coord) { return board.HasCell(coord); }));
      if (!board.HasCell({x, y})) continue;
      auto ground = grounds.emplace_back(Instantiate(templates.BackgroundPiece, &parent));
      ground->GetTransform().SetPosition(Vec3(x, y, 0));
    }
  }
  return grounds;
}

Ref<match3::PortalView> AddPortal(const Ref<match3::PortalView>& view, IntVec2 cell, IntVec2 direction,
                                  Transform& parent) {
  auto portal = Instantiate(view, &parent);
  portal->GetTransform().SetPosition(Vec3(cell, 0));
  portal->GetTransform().SetLocalAngles({0, 0, match3::DirectionToFloat(direction)});
  return portal;
}

}  // namespace minigames::match3earlier
