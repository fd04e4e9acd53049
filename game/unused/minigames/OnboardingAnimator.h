#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/scene/Component.h"

namespace minigames::frame {

// Lets the page go with which a game explains itself at first.
class OnboardingAnimator final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  void Hide(float duration, std::function<void()> callback = {});

  Ref<Image> Background;
  Ref<CanvasGroup> Header, Body;
  Ref<Image> FooterButton;
  // To these heights they move meanwhile.
  Ref<RectTransform> Footer;
  float BodyYPosition = 0, FooterYPosition = 0;
};

}  // namespace minigames::frame
