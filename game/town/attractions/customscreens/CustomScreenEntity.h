#pragma once

#include "game/config/features/IFeatures.h"
#include "game/network/endpoints/TovnikUrlsConfig.h"
#include "game/town/gameevents/IGameEvents.h"
#include "game/town/ui/IUiCommon.h"
#include "game/town/ui/widgets/KeyedSheet.h"

namespace town::UiWidgetIds {
inline constexpr auto CustomScreen = "CustomScreen";
}

namespace town::attractions {

// The screens that the server adds without a new build. Which of them come is decided as the town opens; each waits in
// the queue of game events for the idle HUD, and leads to its link however the player leaves it.
class CustomScreenEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<config::IReadOnlyFeatures> Features;
    Ref<content::KeyedAssetLoader> AssetLoader;
    Ref<Component> PopupTemplate;
    Ref<IUiCommon> UiCommon;
    Ref<Command<SoundType>> PlaySound;
    Ref<Command<>> OpenHudOnCloseWebView;
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
    Ref<IGameEvents> GameEvents;
    std::function<void(const std::string&)> DeepLink;
    std::vector<network::CustomScreenData> CustomScreens;
  };

  explicit CustomScreenEntity(Ctx ctx);

 private:
  void OnDispose() override;
  Task<> AddScreen(network::CustomScreenData screen);
  void Queue(std::function<Task<bool>()> open, Observable<bool> isReady, int priority);
  Task<bool> Open(network::CustomScreenData screen);
  void Leave(KeyedSheet::Outcome outcome);
  Task<bool> FollowLink(std::string link);

  Ctx _ctx;
  Ref<Command<>> _uiHidden = AddTo(this, New<Command<>>());
  Ref<Property<bool>> _always = AddTo(this, New<Property<bool>>(true));
  Ref<KeyedSheet> _customScreenUI;
  network::CustomScreenData _shown;
};

}  // namespace town::attractions
