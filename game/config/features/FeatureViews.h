/*
 * Gives the panel's logic its handles on the scene: the panel's buttons and the place for its
 * rows, and for each row its clicks as streams and its texts and tags through setters. Neither
 * view keeps a toggle's value.
 */
#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class ScrollRect;
class Text;
}  // namespace engine
namespace ui::quor {
class UiButton;
}

namespace config {

// The panel that lists all toggles.
class FeaturesWidgetView final : public UiComponent {
 public:
  Ref<ui::quor::UiButton> CloseButton;
  Ref<ui::quor::UiButton> ResetButton;
  // Holds the rows.
  Ref<RectTransform> Layout;
  Ref<ScrollRect> Scroller;

  void Fields(engine::Fields& f) override;
};

// One toggle in the panel.
class FeatureView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  Observable<> ToggleClicked() const;
  Observable<> ResetClicked() const;

  void SetNameAndMode(std::string featureName, std::string mode);
  // Only shows the value: a click reaches this tag by way of the toggle itself, once that has
  // changed.
  void SetValue(bool isOn) { _toggledTag->SetActive(isOn); }
  void SetDirty(bool isDirty) { _dirtyTag->SetActive(isDirty); }

 private:
  Ref<Text> _nameText, _modeText;
  Ref<ui::quor::UiButton> _toggleButton, _resetButton;
  Ref<SceneObject> _toggledTag, _dirtyTag;
};

}  // namespace config
