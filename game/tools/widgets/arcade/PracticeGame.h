#pragma once

#include "game/minigames/frame/visit/EntryPoint.h"
#include "game/minigames/frame/widgets/SimpleWidget.h"

namespace engine {
class SoundEmitter;
class Text;
}  // namespace engine
namespace minigames::frame {
class GameShell;
}
namespace ui::quor {
class UiButton;
}

namespace tools::widgets {

class PracticeView final : public minigames::frame::SimpleWidgetView {
 public:
  void Fields(engine::Fields& f) override;

  Ref<Text> Level;
  Ref<ui::quor::UiButton> Win, Lose, Leave;
};

// A game of three buttons: win, lose, leave. All else about it is as in a real one, so it shows what a visit to an
// arcade game is like before there is a game.
class PracticeGame final : public BaseDisposable {
 public:
  explicit PracticeGame(const minigames::frame::VisitChannels& visit);

 private:
  Ref<minigames::frame::GameShell> _shell;
};

class PracticeEntryPoint final : public minigames::frame::EntryPoint {
 public:
  void Fields(engine::Fields& f) override;

  Ref<SoundEmitter> Music;

 private:
  Ref<IDisposable> MakeGame(const minigames::frame::VisitChannels& visit) override;
};

}  // namespace tools::widgets
