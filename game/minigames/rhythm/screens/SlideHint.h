#pragma once

#include "game/minigames/frame/widgets/SimpleWidget.h"

namespace minigames::rhythm {

// Shows newcomers how to steer, until their first song begins.
class SlideHint final : public frame::SimpleWidget<frame::SimpleWidgetView> {
 public:
  SlideHint(Ref<frame::SimpleWidgetView> view, bool isNewcomer, const Observable<>& songStarted);

  void Show(Callback onComplete) override;

 private:
  bool _isNeeded;
};

}  // namespace minigames::rhythm
