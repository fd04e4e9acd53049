#pragma once

#include "game/minigames/frame/widgets/SimpleWidget.h"

namespace minigames::frame {
class LevelCounter;
class ProgressBar;
}  // namespace minigames::frame

namespace minigames::strap {

class TapeWidgetView final : public frame::SimpleWidgetView {
 public:
  void Fields(engine::Fields& f) override;

  Ref<frame::ProgressBar> ProgressBar;
  Ref<frame::LevelCounter> LevelCounter;
};

// How much tape is left on the roll, and which level this is.
class TapeWidget final : public frame::SimpleWidget<TapeWidgetView> {
 public:
  struct Ctx {
    // From 0 to 1.
    Ref<ReadOnlyProperty<float>> Left;
    // Counted from 0.
    Ref<ReadOnlyProperty<int>> Level;
    // Somebody wants more than there is.
    Observable<> RanOut;
  };

  TapeWidget(Ref<TapeWidgetView> view, const Ctx& ctx);

 private:
  void Shake();
};

}  // namespace minigames::strap
