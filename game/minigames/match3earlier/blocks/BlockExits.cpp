#include "game/minigames/match3earlier/blocks/BlockExits.h"

#include "engine/tweens/Sequence.h"

namespace minigames::match3earlier {

BlockExits::BlockExits(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.Falling->Landed().Subscribe([this](const Ref<GamePiece>& piece) { TryDestroy(piece); }));
  AddTo(this, _ctx.Channels->Swapping->Subscribe([this](IntVec2 first, IntVec2 second) {
    // By then it has come to stand, be it after a swap that was undone.
    constexpr float SwapAndBack = 0.45f;
    New<Sequence>()->AppendInterval(SwapAndBack)->Append(this, [=, this] {
      for (IntVec2 cell : {first, second}) TryDestroy(_ctx.Board->GetPiece(cell));
    });
  }));
}

void BlockExits::TryDestroy(const Ref<GamePiece>& piece) {
  if (!piece || !piece->CanFall() || !IsLedOut(piece->Type)) return;
  IntVec2 cell = piece->Position;
  // Above the bottom row, one waits for a portal whose exit is taken.
  bool isOut =
      cell.y == 0 || (!_ctx.Board->HasCell(cell + Directions::Down) && !_ctx.Board->CanTeleportFromPoint(cell));
  if (!isOut) return;
  _ctx.Destroyer->Clear({{cell, piece}}, {});
}

}  // namespace minigames::match3earlier
