#pragma once

#include "engine/draw/Camera.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3/board/IAudio.h"
#include "game/minigames/match3earlier/board/LevelChannels.h"
#include "game/minigames/match3earlier/matching/DestroyPieces.h"

namespace minigames::match3earlier {

// Turns what a finger does on the board into swaps, bonuses that go off, and boosters that are used.
class PickerTile final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<match3earlier::Board> Board;
    Ref<DestroyPieces> Destroyer;
    Ref<LevelChannels> Channels;
    Ref<match3::IAudio> Audio;
    Ref<engine::Camera> Camera;
  };

  explicit PickerTile(Ctx ctx);

 private:
  void Update();
  // Nothing where nothing can be touched.
  std::optional<IntVec2> CellAt(Vec2 screenPoint) const;

  void Pick(IntVec2 cell);
  bool TryUseBooster(IntVec2 cell);
  void SetOff(IntVec2 cell);
  void Select(IntVec2 cell);
  void Deselect();

  void DragToTile(IntVec2 cell);
  void SwitchTile(const Ref<GamePiece>& clicked, const Ref<GamePiece>& target);
  void Exchange(const Ref<GamePiece>& a, const Ref<GamePiece>& b);
  // Whether the swap stands. Either piece may have gone meanwhile.
  void Decide(const Ref<GamePiece>& clicked, const Ref<GamePiece>& target);
  void EndSwitching(const Ref<GamePiece>& clicked, const Ref<GamePiece>& target);
  void TryUseBonus(const Ref<GamePiece>& clicked, const Ref<GamePiece>& target);
  DestroyPieces::Group MatchOf(const Ref<GamePiece>& piece) const;

  Ctx _ctx;
  std::optional<IntVec2> _selected;
  Ref<GamePiece> _selectedPiece;
  // The selected piece hangs on the hook, which swaps it without a match.
  bool _isHooked = false;
  bool _isTouched = false, _isSwitching = false;
};

}  // namespace minigames::match3earlier
