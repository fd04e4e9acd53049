/*
 * Sets up the portals of a level and lights them up when a chip passes. The constructor marks each
 * entry cell with its exit and places the views; after that the channels call `Flash` with the map
 * for the side in question.
 */
#include "game/minigames/match3/obstacles/PortalSystem.h"

#include "engine/scene/Instantiate.h"
#include "game/minigames/match3/board/CellComps.h"
#include "game/minigames/match3/board/NewPlace.h"
#include "game/minigames/match3/views/PortalView.h"

namespace match3 {

PortalSystem::PortalSystem(const LevelCtx& level, Transform& boardParent) : ObstacleSystem(level) {
  auto& config = _level.Game->PortalConfig;
  auto& root = NewPlace("Portals", boardParent);
  auto show = [&](const Ref<PortalView>& original, IntVec2 coord) {
    auto view = Instantiate(original, &root);
    view->GetTransform().SetPosition(Vec3(coord, 0));
    return view;
  };
  for (auto [in, out] : _level.Config->Teleports) {
    _world.AddComp(_grid.CellEntityAt(in), Portal{out});
    _entries.At(in) = show(config.InPortalTemplate, in);
    // Several entries may lead to one exit, which then gets a single view. A second would lie on
    // top of it.
    if (!_exits.At(out)) _exits.At(out) = show(config.OutPortalTemplate, out);
  }
  AddTo(this, _channels.ChipMoveInPortalStarted->Subscribe([this](IntVec2 coord) { Flash(_entries, coord); }));
  AddTo(this, _channels.ChipMoveOutPortalStarted->Subscribe([this](IntVec2 coord) { Flash(_exits, coord); }));
}

void PortalSystem::Flash(const Views& views, IntVec2 coord) {
  auto& view = views.At(coord);
  // A coordinate without a view on this side gives neither flash nor sound.
  if (!view) return;
  view->PlayActivateAnimation();
  _level.Audio->Obstacle(ObstacleSound::Portal);
}

}  // namespace match3
