#pragma once

#include "game/core/graph/State.h"
#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace content {
class UrlVideoView;
}
namespace engine {
class Text;
}
namespace ui::zorvik {
class ZorvikFullscreen;
}
namespace ui::zorvik {
class UIButton;
}

namespace legacy {

// Explains something about the presents that people carry.
class TovnikRewardOnboardingView : public ui::zorvik::ZorvikScreenUI {
 public:
  static constexpr std::string_view Template = "legacy/events/presents/Found";

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

 private:
  Ref<ui::zorvik::UIButton> _closeButton;
};

// Tells subscribers until when they find points.
class TovnikRewardEarnPointsOnboardingView final : public TovnikRewardOnboardingView {
 public:
  static constexpr std::string_view Template = "legacy/events/presents/EarnPoints";

  void Fields(engine::Fields& f) override;
  void SetAvailableUntilText(const std::string& text);

 private:
  Ref<Text> _availableUntilText;
};

// Tells them what the points are good for.
class TovnikRewardSpendPointsOnboardingView final : public TovnikRewardOnboardingView {
 public:
  static constexpr std::string_view Template = "legacy/events/presents/SpendPoints";

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  // Without one there is a picture.
  void LoadVideo(std::string url);

 private:
  Ref<content::UrlVideoView> _urlVideoView;
};

// Shows one of these over the town. Several can follow each other on the same still picture; the last one leads back.
class TovnikRewardOnboardingState final : public core::graph::State {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnter() override;

 private:
  Ref<ui::zorvik::ZorvikFullscreen> Screen() const;
  void HandlePopupClosed();

  std::string _screenTemplate;
  bool _isFirst = true;
  // None for the last.
  std::string _nextState;
};

}  // namespace legacy
