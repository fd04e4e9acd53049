#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/draw/Camera.h"
#include "engine/streams/Subject.h"
#include "engine/text/Text.h"
#include "game/core/view/UiComponent.h"
#include "game/minigames/match3earlier/editor/BoardDrawing.h"
#include "game/minigames/match3earlier/editor/LoadBoard.h"

namespace minigames::match3earlier {

// The part of the window in which the open level lies, with marks for what players don't see. Tells over which cells
// the mouse goes with a button down.
class BoardArea final : public UiComponent, public IPointerDownHandler {
 public:
  void Fields(engine::Fields& f) override;
  void OnUpdate() override;
  void OnPointerDown(PointerEvent& event) override;

  void Init(Ref<LoadBoard> board);

  // Each cell on its way, also those that it has passed between two frames.
  Observable<IntVec2, PointerButton> Touched() const { return _touched; }
  Vec2 OnScreen(IntVec2 cell) const { return Camera->WorldToScreen(Vec3(cell, 0)); }

  Ref<BoardTemplates> Templates;
  Ref<engine::Camera> Camera;
  // In the world.
  Ref<Transform> Cells;
  // Lies over the board, with `CellSize` points to a cell.
  Ref<RectTransform> Marks;
  Ref<Text> SpawnPointMark, PortalMark;
  Ref<Graphic> LockMark;
  // At the cell under the mouse, and which that is.
  Ref<RectTransform> Cursor;
  Ref<Text> Place;

 private:
  static constexpr float CellSize = 100;

  void Draw();
  void DrawMarks();
  template <class T>
  Ref<T> AddMark(const Ref<T>& original, Vec2 place);
  void MarkPortals();
  void FitCamera();
  void Follow(const Pointer& pointer);
  void ShowPlace();
  std::optional<IntVec2> CellAt(Vec2 screenPoint) const;

  Ref<LoadBoard> _board;
  Ref<SceneObject> _plate;
  // Of the plate that is there: its size and its holes.
  std::pair<IntVec2, std::vector<IntVec2>> _shape;
  Ref<BoardDrawing> _drawing;
  std::vector<Ref<SceneObject>> _marks;
  // The ways in, each at the place of its colour. One that has gone leaves its place to the next new one.
  std::vector<IntVec2> _portals;

  // What the mouse is doing, and the cell that it told last.
  std::optional<int> _pointer;
  Vec2 _lastPosition{0, 0};
  std::optional<IntVec2> _lastCell;
  Subject<IntVec2, PointerButton> _touched{this};
};

}  // namespace minigames::match3earlier
