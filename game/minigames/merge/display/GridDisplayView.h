#pragma once

#include "engine/math/Ray.h"
#include "engine/particles/ParticleRenderer.h"
#include "game/minigames/merge/display/GridItemView.h"
#include "game/minigames/merge/display/HintLine.h"

namespace minigames::merge {

// The board in the world. Places on it are told in cells: the middle of the cell (2, 3) is at (2.5, 3.5).
class GridDisplayView final : public Component {
 public:
  // Columns and rows.
  IntVec2 Size{7, 9};
  // Lies on the board with its origin in the lower left corner; a cell is one unit wide along x and one deep along y.
  Ref<Transform> Cells;
  // A finger that points at a thing points at its middle, which is so high above the board.
  float TouchHeight = 0.25f;

  // Where items are, facing the player.
  Ref<Transform> Items;
  Ref<GridItemView> ItemTemplate;
  // The tiles on cells that aren't open yet.
  std::vector<Ref<Model>> HiddenModels;
  // Lies around the selected cell.
  Ref<Transform> SelectionFrame;
  Ref<merge::HintLine> HintLine;
  // From where things come that were taken out of the inventory.
  Ref<Transform> InventoryMouth;
  // Sparks where things merge, and paper where one is unwrapped.
  Ref<ParticleRenderer> CombineFx, StateChangeFx;

  void Fields(engine::Fields& f) override;

  Vec3 PlaceToWorldPos(Vec2 place) const;
  // Also for what lies beside the board.
  Vec2 RayToPlace(Ray ray) const;

  void SelectCell(IntVec2 cell);
  void DeselectCell() { SelectionFrame->Owner().SetActive(false); }
};

}  // namespace minigames::merge
