/*
 * Declares a routed sheet built from a sheet handle, a view template and an analytics sink. It
 * keeps the analytics and overrides how the sheet shows and hides, each with a completion
 * callback.
 */
#pragma once

#include "game/town/ui/widgets/KeyedSheet.h"

namespace analytics {
class IReportAnalytics;
}

namespace town::attractions {

// The sheet on which the pigeon explains its game.
class PigeonOnboardingUiEntity final : public RoutedSheet {
 public:
  struct Ctx {
    RoutedSheet::Sheet Sheet;
    Ref<KeyedSheetView> ViewTemplate;
    Ref<analytics::IReportAnalytics> Analytics;
  };

  explicit PigeonOnboardingUiEntity(const Ctx& ctx);

  void PlayShow(Callback onComplete) override;
  void PlayHide(Callback onComplete) override;

 private:
  Ref<analytics::IReportAnalytics> _analytics;
};

}  // namespace town::attractions
