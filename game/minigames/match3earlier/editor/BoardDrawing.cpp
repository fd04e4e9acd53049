/*
 * Builds a still picture of a level's starting state under one scene object, which is made first
 * because each later step hangs its parts on it. Blockers are set up through a board made from the
 * level, while pieces and portals are read straight from its data. Disposal hides and destroys
 * that one object, and what was drawn goes with it.
 */
#include "game/minigames/match3earlier/editor/BoardDrawing.h"

#include "engine/scene/Instantiate.h"
#include "game/minigames/match3earlier/blockers/SpawnerLockedCell.h"
#include "game/minigames/match3earlier/stage/StageParts.h"

namespace minigames::match3earlier {

BoardDrawing::BoardDrawing(Ctx ctx) : _ctx(std::move(ctx)), _place(New<SceneObject>("Drawing")) {
  PutIntoScene(_place, _ctx.Parent.Get());
  DrawBlockers();
  DrawPieces();
  DrawPortals();
}

void BoardDrawing::OnDispose() {
  if (!_place) return;
  // What takes its place is there in this frame already.
  _place->SetActive(false);
  _place->Destroy();
}

void BoardDrawing::DrawBlockers() {
  Ref<Transform> place = &_place->GetTransform();
  auto joins = AddTo(this, New<match3::EffectPool>(*place, 0.0f));
  auto channels = AddTo(this, New<LevelChannels>());
  auto board = AddTo(this, New<Board>(_ctx.Level));
  New<SpawnerLockedCell>({board, channels, _ctx.Templates, joins, place});
}

void BoardDrawing::DrawPieces() {
  auto& level = *_ctx.Level;
  for (IntVec2 cell : level.ListPieceTypes.GetCoords()) {
    auto found = _ctx.Templates->Pieces.find(level.ListPieceTypes.At(cell));
    // An infection has swallowed its piece from the beginning.
    bool isSwallowed = KindOf(level.StartingLockCellMap.At(cell)) == LockCellType::Infected_3;
    // A piece is left out when its cell is no part of the board, when an infection has it, or when
    // its type has no template. The last test also guards the use of `found` below.
    if (!level.HasCell(cell) || isSwallowed || found == _ctx.Templates->Pieces.end()) continue;
    Instantiate(found->second, &_place->GetTransform())->GetTransform().SetPosition(Vec3(cell, 0));
  }
}

void BoardDrawing::DrawPortals() {
  auto draw = [this](const Ref<match3::PortalView>& view, IntVec2 cell, IntVec2 direction) {
    // The ends are tested one by one, because a way in that still waits for its way out has
    // `OutPoint` at `Nowhere`.
    if (cell != Teleport::Nowhere) AddPortal(view, cell, direction, _place->GetTransform())->StopIdle();
  };
  for (auto& portal : _ctx.Level->Teleports) {
    draw(_ctx.Templates->PortalIn, portal.InPoint, Directions::Down);
    draw(_ctx.Templates->PortalOut, portal.OutPoint, portal.OutDirection);
  }
}

}  // namespace minigames::match3earlier
