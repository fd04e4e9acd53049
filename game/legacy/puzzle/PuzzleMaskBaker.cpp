/*
 * Paints a mask from the shapes of the opened pieces and hands it to `_targetMask` as its second
 * sprite. Each bake starts from a new picture, so a lower count takes pieces away again.
 */
#include "game/legacy/puzzle/PuzzleMaskBaker.h"

#include "engine/scene/Register.h"
#include "game/legacy/puzzle/MaskedImage.h"

namespace legacy {

COMPONENT(PuzzleMaskBaker)

namespace {

// For each story, which piece comes at which step.
constexpr int SortOrder[][9] = {
    {0, 8, 4, 7, 6, 5, 3, 1, 2}, {2, 7, 6, 8, 5, 0, 1, 3, 4}, {8, 0, 1, 5, 6, 7, 2, 3, 4}, {4, 8, 2, 7, 1, 6, 3, 5, 0},
    {8, 1, 6, 3, 0, 7, 2, 4, 5}, {1, 8, 6, 7, 2, 5, 3, 0, 4}, {6, 2, 1, 8, 0, 7, 3, 4, 5},
};

// What is fainter is none of the piece.
constexpr uint8_t Faint = 25;

}  // namespace

void PuzzleMaskBaker::Fields(engine::Fields& f) {
  f("MaskPieces", MaskPieces);
  f("TargetMask", _targetMask);
}

// With seven orders, story 8 takes order 1 and its step 0 is piece 2. `step` must lie between 0
// and 8.
const Ref<Sprite>& PuzzleMaskBaker::PieceAt(int story, int step) const {
  return MaskPieces.at(SortOrder[size_t(story) % std::size(SortOrder)][step]);
}

void PuzzleMaskBaker::BakeMask(int story, int openedPiecesCount) {
  // The textures are read at the first bake only, so `MaskPieces` must be filled before it.
  if (_pieces.empty()) {
    for (auto& piece : MaskPieces) _pieces.push_back(piece->GetTexture()->Read());
  }
  Picture mask(_pieces.at(0).Size);
  int count = std::clamp(openedPiecesCount, 0, int(_pieces.size()));
  for (int step = 0; step < count; ++step) {
    auto piece = std::ranges::find(MaskPieces, PieceAt(story, step)) - MaskPieces.begin();
    Reveal(mask, _pieces[size_t(piece)]);
  }
  _targetMask->SetSecondSprite(New<Sprite>(New<Texture>(std::move(mask))));
}

void PuzzleMaskBaker::Reveal(Picture& mask, const Picture& piece) {
  for (size_t i = 0; i < mask.Pixels.size(); ++i) {
    uint8_t alpha = piece.Pixels[i].w;
    // Where soft edges overlap the stronger one stays: 100 over 180 leaves 180.
    if (alpha > Faint) mask.Pixels[i] = {255, 255, 255, std::max(alpha, mask.Pixels[i].w)};
  }
}

}  // namespace legacy
