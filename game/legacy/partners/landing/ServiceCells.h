#pragma once

#include "engine/canvas/ListScroller.h"
#include "engine/math/Color.h"

namespace api {
struct LandingsData;
}
namespace core {
class RoundedFiller;
}
namespace engine {
class Text;
}
namespace ui::zorvik {
class UIButton;
}

namespace legacy {

class AssetPreviewLoader;
class ServiceLookView;
class SubscriptionField;

// Heads the list of services: how many of them are open, and the way to subscribe.
class ServicesHeaderCell final : public ListCellView {
 public:
  void Fields(engine::Fields& f) override;

  void SetData(int total, int unlocked);

 private:
  Ref<Text> _count;
  Ref<core::RoundedFiller> _progress;
  Ref<SubscriptionField> _subscription;
};

// The large card of a service. A tap on it leads to the service's own menu.
class ServicePreviewCell final : public ListCellView {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  // `hasRisen` is for a new level that the player hasn't seen yet.
  void SetData(const api::LandingsData& service, bool hasRisen);

  std::function<void()> Clicked;

 private:
  Ref<ServiceLookView> _look;
  Ref<Text> _description, _info, _buttonText, _level;
  // Of the first two of them.
  Color _textUnlockedColor, _textLockedColor;
  // While it is open, while it is locked, and while it waits for its place.
  Ref<SceneObject> _levelIndicator, _lockIndicator, _placeIndicator;
  std::vector<Ref<ui::zorvik::UIButton>> _buttons;
};

// The small row of a service, for lists among other things.
class ServiceCell final : public ListCellView {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  void SetData(const api::LandingsData& service);

  std::function<void()> Clicked;

 private:
  Ref<ui::zorvik::UIButton> _button;
  Ref<ServiceLookView> _look;
  // Its building.
  Ref<AssetPreviewLoader> _preview;
  Ref<Text> _description, _level;
  Ref<SceneObject> _levelIndicator, _lockIndicator;
  float _lockedItemOpacity = 0.82f;
};

}  // namespace legacy
