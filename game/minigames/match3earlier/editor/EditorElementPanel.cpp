/*
 * Ties each tool button to a brush, a function that changes one cell of a level, and remembers the
 * one in hand. `Init` has to come first: it keeps the board, binds the fixed tools and makes
 * buttons for the pieces and blockers in `Templates`. `Draw` then runs the brush in hand through
 * the board's `Edit`. Whenever the board tells of an update, `Refresh` brings chances and faded
 * pictures in line with the level.
 */
#include "game/minigames/match3earlier/editor/EditorElementPanel.h"

#include "engine/base/ParseNumber.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "game/minigames/match3earlier/editor/EditorBrush.h"
#include "game/minigames/match3earlier/editor/NumberField.h"

namespace minigames::match3earlier {

COMPONENT(EditorElementPanel)

void EditorElementPanel::Fields(engine::Fields& f) {
  f("Templates", Templates);
  f("ToolTemplate", ToolTemplate);
  f("PieceTemplate", PieceTemplate);
  f("UsedPieces", UsedPieces);
  f("OtherPieces", OtherPieces);
  f("Blockers", Blockers);
  f("AddTile", AddTile);
  f("RemoveTile", RemoveTile);
  f("AddSpawnPoint", AddSpawnPoint);
  f("RemoveSpawnPoint", RemoveSpawnPoint);
  f("CleanUpPiece", CleanUpPiece);
  f("CleanUpBlocker", CleanUpBlocker);
  f("PortalIn", PortalIn);
  f("RemovePortals", RemovePortals);
  f("PortalsOut", PortalsOut);
}

void EditorElementPanel::Init(Ref<LoadBoard> board) {
  _board = std::move(board);
  Bind(AddTile, EditorBrush::AddTile);
  Bind(RemoveTile, EditorBrush::RemoveTile);
  Bind(AddSpawnPoint, EditorBrush::AddSpawnPoint);
  Bind(RemoveSpawnPoint, EditorBrush::RemoveSpawnPoint);
  AddPieces();
  AddBlockers();
  AddPortals();
  AddTo(this, _board->Updated().Subscribe([this] { Refresh(); }));
}

void EditorElementPanel::AddPieces() {
  auto drawing = [](PieceType type) {
    return [type](BoardSettingsStaticData& level, IntVec2 cell) { return EditorBrush::DrawPiece(level, cell, type); };
  };
  Bind(CleanUpPiece, drawing(PieceType::None));
  for (auto& [type, original] : Templates->Pieces) {
    Ref<ToolButton> tool;
    // Ordinary pieces get a view with a chance to write in, kept by type so that `Refresh` can
    // find it. The others get a bare button.
    if (IsOrdinary(type)) {
      auto& piece = _usedPieces[type] = Instantiate(PieceTemplate, UsedPieces.Get());
      AddTo(this, piece->Chance->Finished().Subscribe([this, type = type](auto& text) { SetChance(type, text); }));
      tool = piece->Tool;
    } else {
      tool = Instantiate(ToolTemplate, OtherPieces.Get());
    }
    tool->SetPicture(original->Picture->Sprite);
    Bind(tool, drawing(type));
  }
}

void EditorElementPanel::AddBlockers() {
  auto drawing = [](match3::LockCode code) {
    return
        [code](BoardSettingsStaticData& level, IntVec2 cell) { return EditorBrush::DrawLockedCell(level, cell, code); };
  };
  Bind(CleanUpBlocker, drawing(match3::LockCode::None));
  for (auto& [kind, original] : Templates->Blockers) {
    auto& icons = original->Icons;
    for (size_t stage = 0; stage < icons.size(); ++stage) {
      // The first icon is the blocker at full strength and has the plain kind as its code; later
      // ones add the hits left as a last digit. With three icons and a kind of 7, the codes are 7,
      // 72 and 71, and the signs read 3, 2 and 1.
      int hitsLeft = int(icons.size() - stage);
      auto tool = Instantiate(ToolTemplate, Blockers.Get());
      tool->SetPicture(icons[stage]);
      if (icons.size() > 1) tool->Sign->SetText(std::to_string(hitsLeft));
      Bind(tool, drawing(match3::LockCode(stage == 0 ? int(kind) : int(kind) * 10 + hitsLeft)));
    }
  }
}

void EditorElementPanel::AddPortals() {
  Bind(PortalIn, EditorBrush::AddPortalIn);
  Bind(RemovePortals, EditorBrush::RemovePortals);
  // Matched to `PortalsOut` by index, so the order must be the same in both, and there may be no
  // more than four buttons.
  const IntVec2 directions[] = {Directions::Down, Directions::Left, Directions::Right, Directions::Up};
  for (size_t i = 0; i < PortalsOut.size(); ++i) {
    Bind(PortalsOut[i], [way = directions[i]](BoardSettingsStaticData& level, IntVec2 cell) {
      return EditorBrush::AddPortalOut(level, cell, way);
    });
  }
}

void EditorElementPanel::Bind(const Ref<ToolButton>& tool, Brush brush) {
  // Button and brush are captured by value, because the parameters are gone by the time of a
  // click. Which of the two happens is decided at the click, from what is in hand then.
  AddTo(this, tool->Button->Clicked().Subscribe([=, this] { _tool == tool ? PutAway() : Take(tool, brush); }));
}

void EditorElementPanel::Take(const Ref<ToolButton>& tool, const Brush& brush) {
  // The old tool must lose its mark before `_tool` is overwritten, or two buttons would look
  // selected.
  PutAway();
  _tool = tool;
  _brush = brush;
  _tool->SetSelected(true);
}

// Also works with nothing in hand. The brush has to go together with the tool, since `Draw` looks
// only at the brush.
void EditorElementPanel::PutAway() {
  if (_tool) _tool->SetSelected(false);
  _tool = nullptr;
  _brush = nullptr;
}

void EditorElementPanel::Draw(IntVec2 cell) {
  if (!_brush) return _board->Message->Set("Pick something to draw first");
  _board->Edit([&](auto& level) { return _brush(level, cell); });
}

void EditorElementPanel::SetChance(PieceType type, const std::string& text) {
  _board->Edit([&](BoardSettingsStaticData& level) -> std::string_view {
    auto& used = level.ListUsePieces;
    auto piece = std::ranges::find(used, type, &DropChance::Type);
    // An empty field takes the piece out of the level's list, which differs from a chance of 0:
    // that one stays listed.
    if (text.empty()) {
      if (piece != used.end()) used.erase(piece);
      return "";
    }
    auto chance = ParseNumber<double>(text);
    // Refused before the list is touched, so the earlier chance stays.
    if (!chance || *chance > DropChance::Highest) return "A chance is a number up to 1000, such as 1 or 0.5";
    // A type that is listed gets its chance changed in place, and only a new one is added, so
    // writing here makes no second entry.
    piece == used.end() ? void(used.push_back({type, *chance})) : void(piece->Chance = *chance);
    return "";
  });
}

void EditorElementPanel::Refresh() {
  // Without a loaded level there is nothing to read, and the views stay as they are.
  if (!_board->IsLoaded()) return;
  auto& level = *_board->Level();
  constexpr float Faint = 0.35f;
  for (auto& [type, view] : _usedPieces) {
    auto piece = std::ranges::find(level.ListUsePieces, type, &DropChance::Type);
    bool isUsed = piece != level.ListUsePieces.end();
    // This format leaves off trailing zeros: 1 is shown as 1 and 0.5 as 0.5.
    ShowIn(view->Chance, isUsed ? fmt::format("{:.10g}", piece->Chance) : "");
    view->Tool->Picture->SetAlpha(isUsed ? 1 : Faint);
  }
  // With no way in waiting, a new way out would be refused, so the exits are faded. They can still
  // be clicked.
  bool canExit = EditorBrush::HasOpenPortal(level);
  for (auto& exit : PortalsOut) exit->Picture->SetAlpha(canExit ? 1 : Faint);
}

}  // namespace minigames::match3earlier
