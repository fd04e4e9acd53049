#pragma once

#include "game/minigames/frame/widgets/SimpleWidget.h"

namespace minigames::rhythm {

// Shows how to steer until the player has done so, also into the song: who only watches would lose without knowing why.
class SlideHint final : public frame::SimpleWidget<frame::SimpleWidgetView> {
 public:
  SlideHint(Ref<frame::SimpleWidgetView> view, const Observable<>& steered);

  void Show(Callback onComplete) override;

 private:
  void OnSteered();

  bool _isUnderstood = false;
};

}  // namespace minigames::rhythm
