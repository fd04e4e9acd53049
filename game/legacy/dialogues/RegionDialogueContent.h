#pragma once

#include "game/ui/zorvik/screens/dialogue/InfoDialogueContent.h"

namespace legacy {

class RegionStickerSimpleUiView;

// Tells of a region of the map: that it is locked until a level, or open from now on.
class RegionDialogueContent final : public ui::zorvik::InfoDialogueContent {
 public:
  struct RegionTexts {
    // Both are shown as they are, but for "{level}" in the body.
    std::string HeaderText, BodyText;
    std::string LevelText;
    // May be missing.
    Ref<SceneObject> StickerTemplate;
  };

  void Fields(engine::Fields& f) override;
  // Takes `RegionTexts`.
  void Setup(const std::any& options) override;

 private:
  static void SetText(const Ref<Text>& field, std::string text, const std::string& levelText);

  // Either may be missing.
  Ref<Text> _levelText;
  Ref<RegionStickerSimpleUiView> _regionStickerSimpleUiView;
};

}  // namespace legacy
