#pragma once

#include "engine/streams/Property.h"
#include "game/data/loot/RewardType.h"
#include "game/town/attractions/pigeon/PigeonState.h"
#include "game/town/attractions/pigeon/PigeonUIView.h"
#include "game/town/ui/widgets/RoutedSheet.h"

namespace analytics {
class IReportAnalytics;
enum class AnalyticsEvents;
}  // namespace analytics
namespace ui::town {
class UiBlurLogic;
}

namespace town::attractions {

struct PigeonTovnikConfig;

// The screen on which the pigeon is fed, sleeps, and hands over its reward. It fetches the pigeon when it first opens.
class PigeonUIEntity final : public RoutedSheet {
 public:
  struct Ctx {
    RoutedSheet::Sheet Sheet;
    Ref<PigeonTovnikConfig> Config;
    Ref<analytics::IReportAnalytics> Analytics;
    Ref<Command<bool>> SetInputLocked;
    Ref<ReadOnlyProperty<PigeonState>> PinataState;
    Ref<ReadOnlyProperty<float>> Progress;
    bool HasBanner = false;

    Ref<Command<>> PigeonTap;
    std::function<void()> BannerTap, ShowOnboarding;
    // When it has come to rest on the screen, and nothing else has been routed meanwhile.
    std::function<void()> Opened;
  };

  explicit PigeonUIEntity(Ctx ctx);

  void Enable() override;
  void Disable() override;
  void PlayShow(Callback onComplete) override;
  void CompleteCurrentState() override;

  // Ends when it can be collected, or at once when the screen isn't open.
  Task<> ShowReward(data::RewardType type, int amount);

 private:
  void ConnectButtons();
  void FollowState(const PigeonState& state);
  Task<> LoadAnimationFile();
  void ReportState(analytics::AnalyticsEvents event) const;
  void ReportReward(analytics::AnalyticsEvents event) const;

  Ctx _ctx;
  Ref<PigeonUIView> _view = RootView<PigeonUIView>();
  Ref<ui::town::UiBlurLogic> _blur;
  bool _isOvertaken = false, _wasLoadBegun = false;
  // From its presentation until the screen opens again.
  std::optional<std::pair<data::RewardType, int>> _reward;
};

}  // namespace town::attractions
