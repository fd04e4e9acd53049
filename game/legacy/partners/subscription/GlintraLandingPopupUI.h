#pragma once

#include "game/core/graph/State.h"
#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace ui::zorvik {
class ZorvikPopupScreen;
}

namespace legacy {

class SubscriptionField;

// Tells what the subscription brings.
class GlintraLandingPopupUI final : public ui::zorvik::ZorvikScreenUI {
 public:
  static constexpr std::string_view Template = "legacy/partners/Glintra";

  void Fields(engine::Fields& f) override;
  void Load(Callback onComplete) override;
  void OnCloseCallbackDefault() override;

 private:
  Ref<SubscriptionField> _subscription;
  // In its place for those who have it.
  Ref<SceneObject> _subscriberNote;
};

// Opens it over the town, and goes on to "glintra_landing_idle".
class GlintraLandingShowState final : public core::graph::State {
 public:
  void OnEnter() override;

 private:
  void Init() override;

  Ref<ui::zorvik::ZorvikPopupScreen> _popup;
};

}  // namespace legacy
