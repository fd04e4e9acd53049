#pragma once

#include "engine/streams/SerialDisposable.h"
#include "game/minigames/frame/widgets/SimpleWidget.h"

namespace engine {
class Text;
}

namespace minigames::frame {
class ProgressBar;
}

namespace minigames::rhythm {

class ClipInfo;

struct SongNameView final : frame::SimpleWidgetView {
  void Fields(engine::Fields& f) override;

  Ref<Text> SongName, AutorName, Level;
  // Is full when the song begins.
  Ref<frame::ProgressBar> Countdown;
  // Shows that it is still on its way then.
  Ref<SceneObject> Waiting;
};

// Announces a song, with the number of the level, and lets the player see how long it still is until then.
class ViewSongName final : public frame::SimpleWidget<SongNameView> {
 public:
  ViewSongName(Ref<SongNameView> view, const Ref<Property<Ref<ClipInfo>>>& song,
               const Ref<Property<float>>& untilStart);

 private:
  void ShowSongDate(const ClipInfo& song);
  void ShowCountdown(float seconds);

  const Ref<SerialDisposable> _delay = AddTo(this, New<SerialDisposable>());
};

}  // namespace minigames::rhythm
