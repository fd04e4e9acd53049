#pragma once

#include "engine/streams/Command.h"
#include "game/minigames/frame/widgets/SimpleWidget.h"
#include "game/minigames/rhythm/screens/SongCell.h"

namespace engine {
class ScrollRect;
}

namespace minigames::rhythm {

class ClipInfoConteiner;

struct SongListView final : frame::SimpleWidgetView {
  void Fields(engine::Fields& f) override;

  Ref<ScrollRect> Scroll;
  Ref<Transform> ContentPoint;
  // A template.
  Ref<SongCell> CellTemplate;
  Ref<ui::quor::UiButton> StartGameButton;
};

// All songs of the game, for who has earned a free choice. The one that is picked is stored.
class SongView final : public frame::SimpleWidget<SongListView> {
 public:
  // `close` is executed when the player wants to play.
  SongView(Ref<SongListView> view, Ref<ClipInfoConteiner> songs, const Ref<Command<>>& close);

  void Show(Callback onComplete) override;
  void Hide(Callback onComplete) override;

 private:
  void SpawnCells();
  void Select(size_t number);

  Ref<ClipInfoConteiner> _songs;
  std::vector<Ref<SongCell>> _cells;
  Ref<SongCell> _selectedCell;
  // The song has been chosen.
  bool _isLeaving = false;
};

}  // namespace minigames::rhythm
