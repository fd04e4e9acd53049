#pragma once

#include "engine/scene/Component.h"

namespace engine {
class TextField;
}
namespace ui::quor {
class UiButton;
}

namespace tools {

// Shows the screens of the older town's seasons without any season. Games and seasons are written as their ids, with
// commas between them, and each pair of the two has its turn as soon as the player is back in the town.
class SeasonalFeatureUI final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override;
  void OnUpdate() override;

 private:
  template <class State>
  void LeadTo(const Ref<ui::quor::UiButton>& button);

  // Makes room for them.
  Ref<SceneObject> _canvasObject;
  Ref<TextField> _inputFieldGameIds, _inputFieldSeasonalIds;
  Ref<ui::quor::UiButton> _buttonShowLanding, _buttonShowStart, _buttonShowComplete, _buttonShowElapsed,
      _buttonHideCanvas;
  std::deque<std::function<void()>> _turns;
};

}  // namespace tools
