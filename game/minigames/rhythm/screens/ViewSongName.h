#pragma once

#include "game/minigames/frame/widgets/SimpleWidget.h"

namespace engine {
class Text;
}

namespace minigames::rhythm {

class ClipInfo;

struct SongNameView final : frame::SimpleWidgetView {
  void Fields(engine::Fields& f) override;

  Ref<Text> SongName, AutorName, Level;
};

// Announces a song, with the number of the level.
class ViewSongName final : public frame::SimpleWidget<SongNameView> {
 public:
  ViewSongName(Ref<SongNameView> view, const Ref<Property<Ref<ClipInfo>>>& song);

 private:
  void ShowSongDate(const ClipInfo& song);
};

}  // namespace minigames::rhythm
