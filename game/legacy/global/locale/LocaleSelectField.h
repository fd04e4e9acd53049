#pragma once

#include "engine/math/Color.h"
#include "engine/math/Curve.h"
#include "engine/streams/Subject.h"
#include "game/ui/zorvik/common/UIElement.h"

namespace engine {
class Image;
class Text;
}  // namespace engine
namespace ui::zorvik {
class ZorvikTransition;
}
namespace ui::zorvik {
class AnchorPositionTargets;
class UIButton;
}  // namespace ui::zorvik

namespace legacy {

// One language to choose, with a mark when it is the present one.
class LocaleSelectField final : public ui::zorvik::UIElement {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnEnable() override;

  bool IsSelected() const;
  // Tells after the player has chosen this one.
  Observable<> LocaleChanged() const { return _localeChanged; }

  // Shows whether it is selected; calls back when that has arrived, if it isn't to be at once.
  void RefreshSelectField(bool immediate, std::function<void()> onComplete = {});

 private:
  // From 0 to 1.
  void SetSelect(float selection);
  void OnLocaleChangeButtonClicked();

  // Such as "kk-KZ".
  std::string _locale;
  Ref<Text> _localeMeaningTextField;
  Ref<ui::zorvik::UIButton> _button;
  Curve _selectCurve;
  std::vector<Ref<ui::zorvik::AnchorPositionTargets>> _animationTargets;
  // The mark, and what covers its middle until it is selected.
  Ref<Image> _selectImage;
  Ref<Transform> _selectImageRoundCenter;
  Ref<ui::zorvik::ZorvikTransition> _selectTransition;
  Color _selectedColor{0, 0, 0, 1};
  Color _deselectedColor;
  Subject<> _localeChanged{this};
};

}  // namespace legacy
