/*
 * Makes pieces from the templates of their types and puts them on the board, first for each cell
 * of the level that has a type, later on request.
 */
#include "game/minigames/match3earlier/pieces/SpawnPiece.h"

#include "engine/base/Enum.h"
#include "engine/scene/Instantiate.h"

namespace minigames::match3earlier {

SpawnPiece::SpawnPiece(Ctx ctx) : _ctx(std::move(ctx)) {
  for (IntVec2 coord : _ctx.Board->Coords()) {
    auto type = _ctx.Board->Settings().ListPieceTypes.At(coord);
    if (type != PieceType::None && _ctx.Board->HasCell(coord)) Spawn(type, coord);
  }
}

Ref<GamePiece> SpawnPiece::Spawn(PieceType type, IntVec2 coord) {
  auto found = _ctx.Templates->Pieces.find(type);
  // Comes before the former piece is touched, so a missing template leaves the cell as it was.
  if (found == _ctx.Templates->Pieces.end()) throw InvalidOperation(fmt::format("{} has no template", NameOf(type)));
  // What was hit goes by itself, when its time is over.
  auto& former = _ctx.Board->GetPiece(coord);
  // One that is marked is still seen on its way out; destroying it here would cut that short.
  if (former && !former->IsMarkedDestroy()) former->Owner().Destroy();
  auto piece = Instantiate(found->second, _ctx.Parent.Get());
  piece->GetTransform().SetPosition(Vec3(coord, 0));
  piece->Type = type;
  _ctx.Board->Place(piece, coord);
  return piece;
}

}  // namespace minigames::match3earlier
