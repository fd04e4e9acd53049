#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/tweens/Tween.h"
#include "game/legacy/menus/MSElementType.h"
#include "game/ui/zorvik/common/UIElement.h"

namespace ui::quor {
class UiDrag;
class UiSwipe;
}  // namespace ui::quor
namespace ui::zorvik {
class NextButton;
class PageDots;
}  // namespace ui::zorvik

namespace legacy {

// Tells a newcomer what the main menu is for, on a few pages between which one swipes or presses on. On each, another
// element of the menu stands out, while all else is out of focus.
class QuickOnboardScreenUI final : public ui::zorvik::UIElement {
 public:
  static constexpr std::string_view Template = "legacy/events/QuickOnboard";

  struct Step {
    void Fields(engine::Fields& f);

    Ref<CanvasGroup> Text;
    // May be one that the menu doesn't show.
    MSElementType Element = MSElementType::None;
    std::string Button;
  };

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  // Calls back when the player has seen all and the menu is theirs again.
  void Show(std::function<void()> closed);

 private:
  void JumpTo(int page);
  bool IsPaging() const;
  // The pages follow a finger.
  void Pull();
  // Between two pages, both are half to be seen.
  void SetPage(float page);
  void Close();
  // Without it, there is only the picture of the element.
  void Light(MSElementType element, float share) const;

  std::vector<Step> _steps;
  Ref<ui::zorvik::NextButton> _nextButton;
  Ref<ui::zorvik::PageDots> _dots;
  Ref<ui::quor::UiSwipe> _swipe;
  Ref<ui::quor::UiDrag> _drag;
  Ref<CanvasGroup> _group;
  float _animationTime = 0.4f;
  std::string _nextEvent;

  int _currentPage = 0;
  float _page = 0;
  Ref<Tween> _paging, _fade;
  std::function<void()> _closed;
};

}  // namespace legacy
