#pragma once

#include "engine/streams/SerialDisposable.h"
#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace engine {
class Animator;
class Graphic;
class Text;
}  // namespace engine
namespace ui::town {
class SpriteLoader;
}

namespace legacy {

class MaskedImage;
class PuzzleButtons;
class PuzzleMaskBaker;

// One of the player's pictures, as far as they have put it together. A piece that has only just been found falls into
// its place, and the last one makes the picture whole.
class PuzzleStoryUiView final : public ui::zorvik::ZorvikScreenUI {
 public:
  static constexpr std::string_view Template = "legacy/puzzle/Story";

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnDisable() override;

  // That of `PuzzleStatics`.
  void Load(Callback onComplete) override;
  void OnCloseCallbackDefault() override { TryInvoke(std::exchange(Closed, {})); }

  // Where closing it leads, once.
  Callback Closed;

 private:
  void SetPuzzlePieces(int story, int count, bool newPiece);
  void PlayNewPiece(int story, int count);
  void ShowWhole(bool isWhole);

  Ref<PuzzleMaskBaker> _puzzleMaskBaker;
  // The whole picture, the pieces of it, and the lines between them.
  Ref<SceneObject> _puzzleFull, _puzzlePieces, _netImage;
  Ref<Text> _header, _story;
  // All show the picture.
  std::vector<Ref<ui::town::SpriteLoader>> _puzzleImages;
  Ref<PuzzleButtons> _buttons;
  Ref<Animator> _animator;
  Ref<MaskedImage> _puzzleAnimationPiece;
  // What lies where pieces are missing, in the colour of the story.
  Ref<Graphic> _background;
  std::vector<Color> _backgroundColors;
  std::string _puzzleFullAnimation = "PuzzleFull", _puzzlePartAnimation = "PuzzlePart";
  // In seconds.
  float _completedAnimationDelay = 2.5f, _pieceAnimationDelay = 1;

  const Ref<SerialDisposable> _pieceAnimation = AddTo(this, New<SerialDisposable>());
  const Ref<SerialDisposable> _completeAnimation = AddTo(this, New<SerialDisposable>());
};

}  // namespace legacy
