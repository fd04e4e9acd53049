#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/SceneObject.h"

namespace match3 {

class FirstLooseDialogueBubble;
class LastLevelBubble;
class LoseScreen;
class WaitingSign;
class WinScreen;

// The templates of the screens that end a level, and of the canvas that they lie on.
struct EndScreenConfig final : Object {
  Ref<SceneObject> Canvas;
  // Stands in their place while a slow backend is asked.
  Ref<WaitingSign> Waiting;
  Ref<match3::WinScreen> WinScreen;
  Ref<match3::LastLevelBubble> LastLevelBubble;
  Ref<match3::LoseScreen> LoseScreen;
  Ref<match3::FirstLooseDialogueBubble> FirstLooseDialogueBubble;

  void Fields(engine::Fields& f);
};

}  // namespace match3
