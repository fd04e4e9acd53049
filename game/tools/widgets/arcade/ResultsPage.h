#pragma once

#include "game/core/view/UiComponent.h"
#include "game/minigames/frame/results/ResultData.h"

namespace engine {
class Sprite;
class Text;
}  // namespace engine
namespace minigames::frame {
class ResultWidget;
class ResultWidgetView;
}  // namespace minigames::frame
namespace ui::quor {
class UiButton;
}

namespace tools::widgets {

// Of an event with three targets, the second of which is played for.
minigames::frame::ResultData ResultFor(minigames::frame::ResultScenario scenario);

// All results that a level for a seasonal event may have, one after the other.
class ResultsPage final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override;
  void OnDestroy() override;

  Ref<minigames::frame::ResultWidgetView> Result;
  Ref<Sprite> ScoreSprite;
  Ref<ui::quor::UiButton> Next;
  Ref<Text> Name;
  // The first that is shown.
  int Scenario = 0;

 private:
  void Show();

  Ref<Property<minigames::frame::ResultData>> _data;
  Ref<minigames::frame::ResultWidget> _widget;
  std::vector<std::string> _banks;
};

}  // namespace tools::widgets
