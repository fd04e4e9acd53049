/*
 * Shows the story that `PuzzleStatics` names, with as many pieces as were found of it. `Load`
 * fills in texts, images and buttons, and `SetPuzzlePieces` chooses between the masked pieces and
 * the whole picture. For a new piece `PlayNewPiece` starts an animation and timers that bring the
 * picture to its final look, and `OnDisable` drops those timers.
 */
#include "game/legacy/puzzle/PuzzleStoryUiView.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/Graphic.h"
#include "engine/scene/Register.h"
#include "engine/streams/Timers.h"
#include "engine/text/Text.h"
#include "game/core/localization/Localize.h"
#include "game/legacy/puzzle/MaskedImage.h"
#include "game/legacy/puzzle/PuzzleButtons.h"
#include "game/legacy/puzzle/PuzzleMaskBaker.h"
#include "game/legacy/puzzle/PuzzleStatics.h"
#include "game/ui/town-common/SpriteLoader.h"
#include "game/ui/zorvik/screens/base/ZorvikScreen.h"

namespace legacy {

COMPONENT(PuzzleStoryUiView)

namespace {

constexpr int AllPieces = PuzzleNetworkData::StoryPuzzleCount;

}  // namespace

void PuzzleStoryUiView::Fields(engine::Fields& f) {
  ZorvikScreenUI::Fields(f);
  f("PuzzleMaskBaker", _puzzleMaskBaker);
  f("PuzzleFull", _puzzleFull);
  f("PuzzlePieces", _puzzlePieces);
  f("NetImage", _netImage);
  f("Header", _header);
  f("Story", _story);
  f("PuzzleImages", _puzzleImages);
  f("Buttons", _buttons);
  f("Animator", _animator);
  f("PuzzleAnimationPiece", _puzzleAnimationPiece);
  f("Background", _background);
  f("BackgroundColors", _backgroundColors);
  f("PuzzleFullAnimation", _puzzleFullAnimation);
  f("PuzzlePartAnimation", _puzzlePartAnimation);
  f("CompletedAnimationDelay", _completedAnimationDelay);
  f("PieceAnimationDelay", _pieceAnimationDelay);
}

void PuzzleStoryUiView::OnAwake() {
  // This only starts hiding; `Closed` is called from `OnCloseCallbackDefault`.
  AddTo(this, _buttons->Clicked().Subscribe([this] { Screen()->PlayHideAnimation(); }));
}

void PuzzleStoryUiView::OnDisable() {
  ZorvikScreenUI::OnDisable();
  // A timer still running would otherwise bake masks and switch objects on a view that is no
  // longer shown.
  _pieceAnimation->Set(nullptr);
  _completeAnimation->Set(nullptr);
}

void PuzzleStoryUiView::Load(Callback onComplete) {
  auto& shown = The<PuzzleStatics>();
  auto& stories = shown.Stories->Value();
  // `at` throws when the index is out of range, so the stories must have arrived before this view
  // is loaded.
  auto& story = stories.Stories.at(size_t(shown.ShownStory));
  // With 13 pieces in all, story 0 has 9, story 1 has 4 and story 2 none.
  int count = stories.PiecesOf(shown.ShownStory);
  bool isComplete = count == AllPieces;

  for (auto& image : _puzzleImages) image->LoadAsync(story.Image);
  _header->SetText(Localize(story.Header).ToString());
  _story->SetText(Localize(isComplete ? story.TextClean : story.TextMarked).ToString());
  // The colours repeat when there are more stories than colours. Without any, the remainder would
  // divide by zero.
  if (!_backgroundColors.empty()) {
    _background->SetColor(_backgroundColors[size_t(shown.ShownStory) % _backgroundColors.size()]);
  }
  SetPuzzlePieces(shown.ShownStory, count, shown.HasNewPiece);
  if (!isComplete) {
    _buttons->ShowPiece();
  } else {
    _buttons->Show(shown.HasNewPiece ? PuzzleButtons::Kind::CollectReward : PuzzleButtons::Kind::StoryEnded);
  }
  TryInvoke(onComplete);
}

void PuzzleStoryUiView::SetPuzzlePieces(int story, int count, bool newPiece) {
  // Without a piece there is nothing to play, and the step `count - 1` would be -1.
  bool isNew = newPiece && count > 0;
  ShowWhole(count == AllPieces && !isNew);
  _puzzleAnimationPiece->Owner().SetActive(isNew);
  // The new piece is left out at first: with 4 pieces the mask shows three, and the fourth, at
  // step 3, is played on top.
  _puzzleMaskBaker->BakeMask(story, isNew ? count - 1 : count);
  if (isNew) PlayNewPiece(story, count);
}

void PuzzleStoryUiView::PlayNewPiece(int story, int count) {
  _puzzleAnimationPiece->SetSecondSprite(_puzzleMaskBaker->PieceAt(story, count - 1));
  _animator->Play(_puzzlePartAnimation);
  // Now the mask takes over the piece, and the moving copy can go.
  _pieceAnimation->Set(Timer(_pieceAnimationDelay).Subscribe([this, story, count] {
    _puzzleMaskBaker->BakeMask(story, count);
    _puzzleAnimationPiece->Owner().SetActive(false);
  }));
  if (count < AllPieces) return;
  // Both delays run from the same moment, so with the defaults of 1 and 2.5 seconds the picture
  // becomes whole 1.5 seconds after its last piece is in the mask.
  _completeAnimation->Set(Timer(_completedAnimationDelay).Subscribe([this] {
    ShowWhole(true);
    _animator->Play(_puzzleFullAnimation);
  }));
}

void PuzzleStoryUiView::ShowWhole(bool isWhole) {
  _puzzleFull->SetActive(isWhole);
  _puzzlePieces->SetActive(!isWhole);
  _netImage->SetActive(!isWhole);
}

}  // namespace legacy
