#pragma once

#include "game/town/attractions/pigeon/PigeonInTovnikLogic.h"
#include "game/town/ui/IUiCommon.h"
#include "game/town/ui/widgets/KeyedSheet.h"

namespace town::UiWidgetIds {
inline constexpr auto Pigeon = "Pigeon";
inline constexpr auto PigeonOnboarding = "PigeonOnboarding";
inline constexpr auto PigeonBanner = "PigeonBanner";
}  // namespace town::UiWidgetIds

namespace town::attractions {

class PigeonUIEntity;
struct PigeonTovnikConfig;

// A pigeon that pays energy for being fed, and then sleeps. Without its static file, the town has none of this.
class PigeonEntity final : public BaseDisposable {
 public:
  static constexpr auto OnboardingPrefsKey = "PigeonOnboardingDone";

  struct Ctx {
    std::function<Task<std::optional<network::PigeonConfig>>()> GetConfig;
    PigeonInTovnikLogic::Town Town;

    Ref<attractions::PigeonTovnikConfig> PigeonTovnikConfig;
    Ref<content::KeyedAssetLoader> AssetLoader;
    Ref<IUiCommon> UiCommon;
    Ref<Command<bool>> SetInputLocked;
    Ref<Command<SoundType>> PlaySound;
    std::function<void(host::NativeHapticType)> PlayHaptic;
    std::function<void(const std::string&)> OpenWebView;
    Ref<Command<>> OpenHudOnCloseWebView;
  };

  explicit PigeonEntity(Ctx ctx);

 private:
  void OnDispose() override;
  Task<> AsyncInit();
  void CreateScreen();
  void CreatePopups();
  void OpenUi();
  void HideUi();
  // The onboarding at the first opening, and each new banner at a later one.
  void ShowWhatIsNew();
  Task<> ShowBanner();
  void ShowOver(const char* popup);
  void LeaveBanner(KeyedSheet::Outcome outcome);
  // An empty one is a step back.
  void FollowLink(const std::string& link);

  Ctx _ctx;
  network::PigeonConfig _config;
  Ref<Property<PigeonState>> _pinataState = AddTo(this, New<Property<PigeonState>>());
  Ref<Property<float>> _progress = AddTo(this, New<Property<float>>());
  Ref<Command<>> _pigeonTap = AddTo(this, New<Command<>>());
  Ref<PigeonUIEntity> _screen;
  Ref<KeyedSheet> _banner;
  Ref<PigeonInTovnikLogic> _inTown;
  Ref<SerialDisposable> _tapGame = AddTo(this, New<SerialDisposable>());
};

}  // namespace town::attractions
