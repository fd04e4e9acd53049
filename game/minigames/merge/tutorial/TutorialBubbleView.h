#pragma once

#include "game/core/view/UiComponent.h"
#include "game/minigames/merge/tutorial/TutorialSpot.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine
namespace ui::town {
class GroupShowHideAnimation;
}

namespace minigames::merge {

class BaseItemTimerView;
class ItemPicture;

// A card that explains something until the player closes it. Its tip points at the thing, if there is one, and goes
// along with it.
class TutorialBubbleView final : public core::UiComponent {
 public:
  Ref<RectTransform> Card;
  // May be missing.
  Ref<RectTransform> Tip;
  Ref<ui::town::GroupShowHideAnimation> ShowHideAnimation;
  Ref<Button> HideButton;
  Ref<Text> Title, Description;
  // One of these may be missing.
  Ref<Image> Icon;
  Ref<BaseItemTimerView> Timer;
  // From the thing to the edge of the card, upwards or downwards.
  float Distance = 40;

  void Fields(engine::Fields& f) override;
  void OnLateUpdate() override { Follow(); }

  void SetText(std::string_view title, std::string_view description) const;
  // Nothing hides it.
  void SetIcon(const Ref<ItemPicture>& icon) const;

  // Without a thing, it stays where its template has it.
  void Show(TutorialSpot thing, std::function<void()> close);
  void HideInstant();

 private:
  void Follow() const;

  TutorialSpot _thing;
};

}  // namespace minigames::merge
