#pragma once

#include "engine/streams/Observable.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
}

namespace ui::quor {
class UiButton;
}

namespace ui::town {
class GroupShowHideAnimation;
}

namespace town::map {

// Says why a decor can't be placed at all, and offers the way to the shop's districts.
class NoPlaceWarningUiView final : public UiComponent {
 public:
  Ref<ui::town::GroupShowHideAnimation> Animation;

  void Fields(engine::Fields& f) override;

  Observable<> ShopClicked() const;
  void SetNoDistrictText() { SetText(_noDistrictKey); }
  void SetNoPlaceText() { SetText(_noPlaceKey); }

 private:
  void SetText(const std::string& key);

  Ref<Text> _text;
  Ref<ui::quor::UiButton> _shopButton;
  std::string _noDistrictKey, _noPlaceKey;
};

}  // namespace town::map
