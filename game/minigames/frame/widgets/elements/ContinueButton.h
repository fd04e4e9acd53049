#pragma once

#include "engine/streams/Observable.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
}
namespace ui::quor {
class UiButton;
}

namespace minigames::frame {

// A button that leads from page to page. Its caption for going on gives way to the one for the last page.
class ContinueButton final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  Observable<> Clicked() const;
  // From 0, where there are further pages, to 1, where there are none.
  void SetTextBlend(float blend);

  Ref<Text> TitleNext, TitleDone;
  Ref<ui::quor::UiButton> Button;
  Vec2 TitleVisiblePosition{0, 0};
  Vec2 TitleHiddenPosition{0, 50};
};

}  // namespace minigames::frame
