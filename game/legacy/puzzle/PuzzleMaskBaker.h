#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Sprite;
struct Picture;
}  // namespace engine

namespace legacy {

class MaskedImage;

// Lets only those pieces of a picture be seen that the player has. Each story is put together in an order of its own.
class PuzzleMaskBaker final : public UiComponent {
 public:
  // Each as large as the whole picture, and opaque where the piece is.
  std::vector<Ref<Sprite>> MaskPieces;

  void Fields(engine::Fields& f) override;

  void BakeMask(int story, int openedPiecesCount);
  // The shape of the piece that comes at this step.
  const Ref<Sprite>& PieceAt(int story, int step) const;

 private:
  // Adds what a piece covers.
  static void Reveal(Picture& mask, const Picture& piece);

  Ref<MaskedImage> _targetMask;
  // Their pixels, once they were needed.
  std::vector<Picture> _pieces;
};

}  // namespace legacy
