#pragma once

#include "game/minigames/frame/widgets/ButtonWidget.h"

namespace minigames::rhythm {

// Leads to the list of songs, for who has won enough of them.
class ToMainMenuButton final : public frame::SimpleWidget<frame::ButtonWidgetView> {
 public:
  ToMainMenuButton(Ref<frame::ButtonWidgetView> view, const Ref<Command<>>& onClick, const Observable<>& songChosen);

 private:
  void CheckActive();
};

}  // namespace minigames::rhythm
