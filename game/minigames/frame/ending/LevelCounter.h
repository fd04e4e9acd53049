#pragma once

#include "engine/scene/Component.h"
#include "engine/text/Text.h"

namespace minigames::frame {

// The number of the level, which slides in from above.
class LevelCounter final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnStart() override;

  void Fill(int level) { Counter->SetText(std::to_string(level)); }

  Ref<Text> Counter;
  float Duration = 0.3f;
  float YStartPosition = 0;

 private:
  float _defaultYPosition = 0;
};

}  // namespace minigames::frame
