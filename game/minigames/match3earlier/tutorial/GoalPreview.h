#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/Text.h"
#include "game/minigames/match3/goals/LevelTasksUiTask.h"

namespace minigames::match3earlier {

// Holds up a goal in the middle of the board, and lets it fly to its place on the panel. As nothing can be touched
// until the first lesson, the board stays in the shade, which `Leave` takes away.
class GoalPreview final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  // Calls back as it arrives.
  void Play(const Ref<match3::LevelTasksUiTask>& goal, std::function<void()> arrived);
  void Leave();

  Ref<CanvasGroup> Shade;
  Ref<RectTransform> Body;
  Ref<Image> Picture;
  Ref<Text> Count;

 private:
  void FlyTo(const Ref<match3::LevelTasksUiTask>& goal, std::function<void()> arrived);
};

}  // namespace minigames::match3earlier
