/*
 * Shows the level that is being edited and turns the pointer's way across it into touched cells. A
 * change of the level leads to Draw, which renews the pieces and marks, and the plate if need be.
 * Every frame the camera is fitted to the area first, because finding the cell under the pointer
 * depends on it. Touched cells are only announced through `_touched`; the level isn't changed
 * here.
 */
#include "game/minigames/match3earlier/editor/BoardArea.h"

#include "engine/canvas/Canvases.h"
#include "engine/canvas/Image.h"
#include "engine/input/Input.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "game/minigames/match3earlier/stage/StageParts.h"

namespace minigames::match3earlier {

COMPONENT(BoardArea)

void BoardArea::Fields(engine::Fields& f) {
  f("Templates", Templates);
  f("Camera", Camera);
  f("Cells", Cells);
  f("Marks", Marks);
  f("SpawnPointMark", SpawnPointMark);
  f("PortalMark", PortalMark);
  f("LockMark", LockMark);
  f("Cursor", Cursor);
  f("Place", Place);
}

void BoardArea::Init(Ref<LoadBoard> board) {
  _board = std::move(board);
  // Another level deals its portal colours afresh, and a stroke begun on the old one must not go
  // on in it.
  AddTo(this, _board->Loaded().Subscribe([this] {
    _portals.clear();
    _pointer.reset();
  }));
  AddTo(this, _board->Updated().Subscribe([this] { Draw(); }));
}

void BoardArea::Draw() {
  if (auto old = std::exchange(_drawing, nullptr)) old->Dispose();
  auto& level = _board->Level();
  // It has by far the most parts, and changes rarely.
  auto shape = level ? std::pair(level->ListPieceTypes.Size(), level->StartingObstacles) : decltype(_shape)();
  // Stores the new shape and compares the old one, so the plate is laid again only when the size
  // or the starting obstacles differ.
  if (std::exchange(_shape, shape) != shape) {
    if (_plate) {
      // Hidden at once, so that it can't show together with the new plate.
      _plate->SetActive(false);
      _plate->Destroy();
    }
    _plate = New<SceneObject>("Plate");
    PutIntoScene(_plate, Cells.Get());
    if (level) LayPlate(*New<Board>(level), *Templates, _plate->GetTransform());
  }
  if (level) _drawing = AddTo(this, New<BoardDrawing>({level, Templates, Cells}));
  DrawMarks();
}

void BoardArea::DrawMarks() {
  for (auto& mark : std::exchange(_marks, {})) {
    mark->SetActive(false);
    mark->Destroy();
  }
  if (!_board->IsLoaded()) return;
  auto& level = *_board->Level();
  constexpr float Faint = 0.45f;
  // The others are there by themselves, until one is placed.
  for (IntVec2 cell : level.Entrances()) {
    auto mark = AddMark(SpawnPointMark, Vec2(cell) + Vec2(0, 0.4f));
    if (level.SpawnPoints.empty()) mark->SetAlpha(Faint);
  }
  for (IntVec2 cell : _board->Locked) AddMark(LockMark, Vec2(cell) + Vec2(0.3f, -0.3f));
  MarkPortals();
}

void BoardArea::MarkPortals() {
  auto& portals = _board->Level()->Teleports;
  auto entries = _board->Level()->PortalEntries();
  // The place in `_portals` decides a portal's colour. When the second of three goes, its place is
  // only marked as free, so the third keeps its colour, and the next new portal takes the second
  // place.
  for (IntVec2& known : _portals) {
    if (std::ranges::count(entries, known) == 0) known = Teleport::Nowhere;
  }
  for (IntVec2 entry : entries) {
    if (std::ranges::count(_portals, entry) > 0) continue;
    auto free = std::ranges::find(_portals, Teleport::Nowhere);
    free == _portals.end() ? void(_portals.push_back(entry)) : void(*free = entry);
  }

  constexpr float ToEdge = 0.5f;
  auto mark = [&](IntVec2 entry, IntVec2 cell, IntVec2 side) {
    // An exit that hasn't been placed yet gets no mark.
    if (cell == Teleport::Nowhere) return;
    auto number = AddMark(PortalMark, Vec2(cell) + Vec2(side) * ToEdge);
    // Numbers follow the present order of the entries, so unlike the colours they can move up when
    // a portal is removed.
    number->SetText(std::to_string(std::ranges::find(entries, entry) - entries.begin() + 1));
    size_t color = size_t(std::ranges::find(_portals, entry) - _portals.begin());
    number->Owner().GetComponent<Image>()->SetColor(Templates->ColorOfPortal(color));
  };
  for (IntVec2 entry : entries) mark(entry, entry, Directions::Down);
  for (auto& portal : portals) mark(portal.InPoint, portal.OutPoint, -portal.OutDirection);
}

template <class T>
Ref<T> BoardArea::AddMark(const Ref<T>& original, Vec2 place) {
  auto mark = Instantiate(original, Marks.Get());
  RectOf(*mark).SetAnchoredPosition(place * CellSize);
  _marks.push_back(&mark->Owner());
  return mark;
}

void BoardArea::FitCamera() {
  // In cells: the rim, and portals that stand out.
  constexpr float Margin = 1;
  auto corners = GetRect().WorldCorners();
  Vec2 low(corners[0]), high(corners[2]), screen(Camera->PixelSize()), size(_board->Level()->ListPieceTypes.Size());
  // Pixels per cell each way, of which the smaller fits. An area of 900 by 600 with 8 by 5 cells
  // gives 100 both ways.
  Vec2 room = (high - low) / (size + Margin);
  // At least one pixel, since an area without size would otherwise lead to a division by zero
  // below.
  float cell = std::max(std::min(room.x, room.y), 1.0f);
  // How far the area's middle is from the screen's, in cells. The camera moves the opposite way to
  // bring the board there.
  Vec2 aside = ((low + high) - screen) / 2.0f / cell;
  Camera->HalfHeight = screen.y / cell / 2;
  // Cells have their middles at whole numbers, so 8 columns are centred at 3.5.
  Camera->GetTransform().SetPosition(Vec3((size - 1.0f) / 2.0f - aside, -10));
  // Must follow the camera's move, as it asks where cell (0, 0) now appears.
  Marks->SetPosition(Vec3(OnScreen({0, 0}), 0));
  Marks->SetWorldScale(Vec3(cell / CellSize));
}

void BoardArea::OnUpdate() {
  Marks->Owner().SetActive(_board && _board->IsLoaded());
  if (!Marks->Owner().IsActive()) return;
  FitCamera();
  ShowPlace();
  auto* pointer = _pointer ? The<Input>().Find(*_pointer) : nullptr;
  if (pointer) Follow(*pointer);
  // The release is checked after following, so the last stretch of a stroke still counts.
  if (!pointer || !pointer->IsDown()) _pointer.reset();
}

void BoardArea::OnPointerDown(PointerEvent& event) {
  // A second finger is ignored while the first one draws.
  if (_pointer) return;
  _pointer = event.PointerId;
  _lastPosition = event.Position;
  // Forgotten, so that a new press on the same cell touches it again.
  _lastCell.reset();
}

void BoardArea::Follow(const Pointer& pointer) {
  // So that no cell is left out, however quick the mouse is.
  float step = CellSize * Marks->WorldScale().x / 4;
  // Points lie about a quarter of a cell apart: with cells of 40 pixels, a way of 95 gives 9
  // steps. The minimum of one lets a press without movement touch its cell.
  int steps = std::max(int(glm::distance(_lastPosition, pointer.Position) / step), 1);
  for (int i = 1; i <= steps; ++i) {
    auto cell = CellAt(glm::mix(_lastPosition, pointer.Position, float(i) / float(steps)));
    // Points outside the board leave `_lastCell` alone, so coming back into the same cell doesn't
    // touch it twice.
    if (cell && std::exchange(_lastCell, cell) != cell) _touched.OnNext(*cell, pointer.Button());
  }
  _lastPosition = pointer.Position;
}

std::optional<IntVec2> BoardArea::CellAt(Vec2 screenPoint) const {
  if (!_board->IsLoaded()) return {};
  IntVec2 cell(glm::round(Vec2(Camera->ScreenToWorld(Vec3(screenPoint, 0)))));
  return _board->Level()->ListPieceTypes.Contains(cell) ? std::optional(cell) : std::nullopt;
}

void BoardArea::ShowPlace() {
  Vec2 mouse = The<Input>().Position();
  auto* touched = The<Canvases>().FindTouched(mouse);
  // The place shows only when this area itself is what the mouse would touch, not something above
  // it.
  auto cell = touched && &touched->Owner() == &Owner() ? CellAt(mouse) : std::nullopt;
  Cursor->Owner().SetActive(cell.has_value());
  Place->Owner().SetActive(cell.has_value());
  if (!cell) return;
  Cursor->SetAnchoredPosition(Vec2(*cell) * CellSize);
  // Rows are counted from the top although y grows upwards: with a height of 5, y = 4 is row 1.
  Place->SetText(fmt::format("Row {}, column {}", _board->Level()->Height() - cell->y, cell->x + 1));
}

}  // namespace minigames::match3earlier
