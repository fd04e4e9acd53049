#pragma once

#include "game/legacy/partners/services/ServiceRecordUI.h"

namespace legacy {

// A service that isn't open yet, and what opens it; or one whose building waits for its place in the town. It always
// lies over the list of services.
class ServiceLockedPopupUI final : public ServiceRecordUI {
 public:
  static constexpr std::string_view Template = "legacy/partners/Locked";

  void Fields(engine::Fields& f) override;
  void OnCloseCallbackDefault() override;

 private:
  void SetData(const api::ServicePartnerData& data) override;
  void OnButtonClicked(const api::ServicePartnerData& data) override;
  void GoBack();

  Ref<SceneObject> _lock;
  // One of them is shown.
  Ref<SceneObject> _lockedContent, _unlockingContent;
  Ref<Text> _whatOpens1Text, _whatOpens2Text, _placeItText;
};

}  // namespace legacy
