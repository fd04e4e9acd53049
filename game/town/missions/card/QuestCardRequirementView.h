#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
}

namespace town::missions {

// The line that tells at which level a mission's service opens.
class QuestCardRequirementView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void SetRequirement(std::string_view category, std::optional<int> requiredLevel);
  // What stands before the level and after it; nothing unless the text has just one place for it.
  static std::pair<std::string, std::string> ParseText(const std::string& rawText);

 private:
  Ref<SceneObject> _layout;
  Ref<Text> _text1, _levelText, _text2;
};

}  // namespace town::missions
