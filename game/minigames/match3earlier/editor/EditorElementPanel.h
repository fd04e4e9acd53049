#pragma once

#include "game/minigames/match3earlier/board/BoardTemplates.h"
#include "game/minigames/match3earlier/editor/EditorPreviewPiece.h"
#include "game/minigames/match3earlier/editor/LoadBoard.h"

namespace minigames::match3earlier {

// All that can be drawn on a board. One thing is in hand until another is picked; picked again, it is put away.
class EditorElementPanel final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void Init(Ref<LoadBoard> board);
  void Draw(IntVec2 cell);

  Ref<BoardTemplates> Templates;
  Ref<ToolButton> ToolTemplate;
  Ref<EditorPreviewPiece> PieceTemplate;
  // Those that the game's templates fill.
  Ref<RectTransform> UsedPieces, OtherPieces, Blockers;
  Ref<ToolButton> AddTile, RemoveTile, AddSpawnPoint, RemoveSpawnPoint;
  Ref<ToolButton> CleanUpPiece, CleanUpBlocker;
  Ref<ToolButton> PortalIn, RemovePortals;
  // For pieces that come out of them down, to the left, to the right and up.
  std::vector<Ref<ToolButton>> PortalsOut;

 private:
  using Brush = std::function<std::string_view(BoardSettingsStaticData&, IntVec2)>;

  void AddPieces();
  void AddBlockers();
  void AddPortals();
  void Bind(const Ref<ToolButton>& tool, Brush brush);
  void Take(const Ref<ToolButton>& tool, const Brush& brush);
  void PutAway();
  void SetChance(PieceType type, const std::string& text);
  void Refresh();

  Ref<LoadBoard> _board;
  std::map<PieceType, Ref<EditorPreviewPiece>> _usedPieces;
  Ref<ToolButton> _tool;
  Brush _brush;
};

}  // namespace minigames::match3earlier
