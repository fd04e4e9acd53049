/*
 * Lists the songs as rows, which are made at the first showing and kept for later ones. A click on
 * a row moves the highlight and stores the song's number at once, so the start button only has to
 * execute its command.
 */
#include "game/minigames/rhythm/screens/SongView.h"

#include "engine/canvas/ScrollRect.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "game/minigames/rhythm/rules/PreferenceNames.h"
#include "game/minigames/rhythm/song/ClipInfoConteiner.h"

namespace minigames::rhythm {

COMPONENT(SongListView)

void SongListView::Fields(engine::Fields& f) {
  SimpleWidgetView::Fields(f);
  f("Scroll", Scroll);
  f("ContentPoint", ContentPoint);
  f("CellTemplate", CellTemplate);
  f("StartGameButton", StartGameButton);
}

SongView::SongView(Ref<SongListView> view, Ref<ClipInfoConteiner> songs, const Ref<Command<>>& close)
    : SimpleWidget(std::move(view)), _songs(std::move(songs)) {
  AddTo(this, _view->StartGameButton->Clicked().Subscribe([close] { close->Execute(); }));
}

void SongView::Show(Callback onComplete) {
  _isLeaving = false;
  if (_cells.empty()) SpawnCells();
  // A stored -1, which stands for a song that wasn't found, becomes the first row. A number past
  // the end selects nothing.
  auto current = size_t(std::max(PreferenceNames::SongNumber.Get(), 0));
  if (current < _cells.size()) {
    Select(current);
    // The scroll position runs from 1 at the top to 0 at the bottom: index 2 of 5 rows is a share
    // of 0.5. A single row would divide by zero.
    float share = _cells.size() > 1 ? float(current) / float(_cells.size() - 1) : 0;
    _view->Scroll->SetNormalizedPosition(1 - share, AxisY);
  }
  SimpleWidget::Show(std::move(onComplete));
}

void SongView::Hide(Callback onComplete) {
  // From here on clicks on rows are ignored, so the stored song can't change while the list goes
  // away.
  _isLeaving = true;
  SimpleWidget::Hide(std::move(onComplete));
}

void SongView::SpawnCells() {
  for (size_t i = 0; i < _songs->ClipInfos.size(); ++i) {
    auto cell = Instantiate(_view->CellTemplate, &*_view->ContentPoint);
    cell->Initialize(int(i) + 1, *_songs->ClipInfos[i]);
    AddTo(this, cell->SelectButton->Clicked().Subscribe([this, i] {
      if (!_isLeaving) Select(i);
    }));
    _cells.push_back(cell);
  }
}

void SongView::Select(size_t number) {
  if (_selectedCell) _selectedCell->Deselect();
  _selectedCell = _cells[number];
  _selectedCell->Select();
  _songs->SaveNumber(_songs->ClipInfos[number]);
}

}  // namespace minigames::rhythm
