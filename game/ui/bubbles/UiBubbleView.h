#pragma once

#include "game/content/TemplatePool.h"
#include "game/ui/bubbles/BaseBubbleAnimation.h"
#include "game/ui/quor/common/UiSceneConstraint.h"

namespace ui::quor {
class UiButton;
}

namespace ui::bubbles {

// A bubble on a canvas, over something in the scene.
class UiBubbleView final : public UiComponent, public content::IPoolableContent {
 public:
  // May be missing.
  Ref<BaseBubbleAnimation> Animation;
  Ref<quor::UiSceneConstraint> SceneConstraint;
  Ref<quor::UiButton> Button;

  void Fields(engine::Fields& f) override;

  std::string Key() const override { return _key; }

 private:
  std::string _key;
};

}  // namespace ui::bubbles
