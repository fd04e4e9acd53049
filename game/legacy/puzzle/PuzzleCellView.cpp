/*
 * Shows one picture of a list and opens its story on a tap. SetData stores the story, the picture
 * and the target state, and fills whichever parts the template has. The picture is loaded from
 * SetData if the cell is already running, otherwise from OnEnable.
 */
#include "game/legacy/puzzle/PuzzleCellView.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/localization/Localize.h"
#include "game/legacy/puzzle/PuzzleStatics.h"
#include "game/ui/town-common/SpriteLoader.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace legacy {

COMPONENT(PuzzleCellView)

void PuzzleCellView::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("PuzzleImage", _puzzleImage);
  f("StoryName", _storyName);
  f("CountText", _countText);
  f("NewStar", _newStar);
  f("Button", _button);
}

void PuzzleCellView::OnAwake() {
  if (!_button) return;
  AddTo(this, _button->Clicked().Subscribe([this] {
    auto& shown = The<PuzzleStatics>();
    // The story screen is told through PuzzleStatics what to show, so both values are set before
    // the state changes. A tap here is a look back, not a new piece.
    shown.ShownStory = _story;
    shown.HasNewPiece = false;
    core::graph::StateMachine::ChangeState(_toState);
  }));
}

void PuzzleCellView::OnEnable() { ShowPicture(); }

// A list may have filled it before it was ever seen.
void PuzzleCellView::ShowPicture() {
  if (_puzzleImage && IsRunning() && !_picture.empty()) _puzzleImage->LoadAsync(_picture);
}

void PuzzleCellView::SetData(const PuzzleNetworkData& stories, int story, std::string toState) {
  _story = story;
  _toState = std::move(toState);
  // Throws when the story is out of range.
  auto& data = stories.Stories.at(size_t(story));
  _picture = data.Image;
  ShowPicture();
  if (_storyName) _storyName->SetText(Localize(data.Header).ToString());
  if (_countText) {
    auto end = Localize("{@ui_se_glintrabirthday_landing_progress}").ToString();
    _countText->SetText(fmt::format("{}{}", stories.PiecesOf(story), end));
  }
  if (_newStar) _newStar->SetActive(The<PuzzleStatics>().IsPieceAvailable->Value());
}

}  // namespace legacy
