#pragma once

#include "game/core/debug/DebugPanelWrapper.h"
#include "game/core/entity/BaseDisposable.h"

namespace analytics {

// A developer's switch: whether reports are written to the log, too.
class AnalyticsOptions final : public BaseDisposable {
 public:
  static constexpr std::string_view PrefsKey = "Show_Analytic_In_Log";

  AnalyticsOptions();

  bool IsLogVisible() const;
  void ShowLogs() { SetLogVisible(true); }
  void HideLogs() { SetLogVisible(false); }

 private:
  void OnDispose() override { RemoveOptions(); }

  void SetLogVisible(bool isVisible);
  void OfferOption();
  void RemoveOptions();

  Ref<DebugPanelWrapper> _wrapper = New<DebugPanelWrapper>();
};

}  // namespace analytics
