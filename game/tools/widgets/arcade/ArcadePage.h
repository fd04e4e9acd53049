#pragma once

#include "game/minigames/frame/widgets/SimpleWidget.h"

namespace minigames::frame {
class CommonGameActions;
class GameScreens;
class ResultScreens;
class ScoreView;
class TimerPlate;
}  // namespace minigames::frame
namespace ui::quor {
class UiButton;
}

namespace tools::widgets {

// What is to be seen while the game below is played.
class ArcadeView final : public minigames::frame::SimpleWidgetView {
 public:
  void Fields(engine::Fields& f) override;

  Ref<minigames::frame::ScoreView> Score;
  Ref<minigames::frame::TimerPlate> Timer;
  Ref<ui::quor::UiButton> Tap;
};

// The smallest of games, with the screens that all arcade games share: tap ten times before the time is over. Leaving
// it leads back to the list of pages.
class ArcadePage final : public Component {
 public:
  void OnAwake() override;
  void OnStart() override;
  void OnUpdate() override;

 private:
  static constexpr int Goal = 10;
  static constexpr float TimeLimit = 6;

  void Begin();
  bool IsUnderWay() const;
  void Score();
  void End(bool isWon);

  Ref<minigames::frame::CommonGameActions> _actions;
  Ref<minigames::frame::GameScreens> _screens;
  Ref<minigames::frame::ResultScreens> _results;
  Ref<ArcadeView> _view;
  Ref<Property<float>> _progress;
  int _score = 0;
  float _secondsLeft = TimeLimit;
  int _wins = 0;
};

}  // namespace tools::widgets
