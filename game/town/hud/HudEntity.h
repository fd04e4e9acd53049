/*
 * Declares the HUD as one entity that is fed through a single context: flags and streams come in,
 * actions and the web view command go out. The constructor does the wiring, and after that the HUD
 * runs on its subscriptions. Outsiders reach just the layout and the place for the energy widget,
 * both of which rest on this entity's view.
 */
#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/analytics/named/Extensions.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/data/player/GlintraDailyInfo.h"
#include "game/network/endpoints/TovnikUrlsConfig.h"
#include "game/town/hud/IHudLayout.h"
#include "game/town/ui/IUiCommon.h"
#include "game/town/ui/images/RemoteImageApplyLogic.h"

namespace config {
class IReadOnlyFeatures;
}

namespace town {

class HudButtonUiView;
class HudUiView;
class IGameEvents;
class IGlintraPlaque;

// What lies over the town while the player looks at it. Each of its parts is a widget of its own, so that other screens
// can keep some of them.
class HudEntity final : public BaseDisposable {
 public:
  using Action = std::function<void()>;
  using Flag = Ref<ReadOnlyProperty<bool>>;

  struct Ctx {
    Ref<HudUiView> ViewTemplate;
    Ref<IUiCommon> UiCommon;
    Ref<analytics::IReportAnalytics> Analytics;
    Ref<config::IReadOnlyFeatures> Features;
    Ref<IGameEvents> GameEvents;
    Observable<> OpenHud;
    // Takes the place of the HUD at its next opening only.
    Observable<RouteState> SetCustomHudRouteState;
    // A widget id, and whether it is to be highlighted.
    Observable<std::string, bool> HighlightWidget;
    Flag IsMainScreenIdle;

    Action OpenShop;
    Flag HasNewShopItems;

    Action OpenMissions;
    Ref<ReadOnlyProperty<int>> MissionsCount;
    Flag HasCompletedMissions;
    Flag HasNewMissions;

    Action OpenMiniGames;

    Action OpenPromocodes;
    // The slot is there while this or the next flag holds.
    Flag HasActivePromocodes;
    Flag ShowRewardPromocodes;

    Ref<ReadOnlyProperty<data::GlintraDailyInfo>> DailyStatus;
    Action OpenDaily;
    Action OpenDailyGifts;
    Action OpenDailyMissions;
    Action OpenDailyPromocodes;

    Action OpenUserProfile;
    Flag HasUserLevelUp;
    Ref<ReadOnlyProperty<int>> UserLevel;
    Ref<ReadOnlyProperty<float>> UserLevelProgress;
    Observable<> UserLevelUp;
    TextureSource GetAvatarTextureAsync;

    // Necessary for the moments slot, but not enough: the DailyMoments feature has to be on too.
    Flag IsGlintraAvailable;
    Ref<IGlintraPlaque> GlintraPlaque;
    // Read during construction; later changes at the source do not reach this copy.
    network::TovnikUrlsConfig TovnikUrlsConfig;
    Ref<Command<analytics::WebviewNavigationSource, std::string>> OpenWebView;
  };

  explicit HudEntity(Ctx ctx);

  const Ref<IHudLayout>& HudLayout() const { return _layout; }
  Ref<Transform> EnergyWidgetMountPoint() const;

 private:
  void OnDispose() override;

  void ReportToAnalytics();
  void FollowSlots();
  void AddWidgets();
  template <class Widget>
  void AddWidget(const char* id, typename Widget::Ctx ctx);
  void AllowInGuidedSteps(const char* id, const HudButtonUiView& view, const Action& action);
  void ShowHudUi();

  Ctx _ctx;
  Ref<HudUiView> _view;
  Ref<IHudLayout> _layout;
  // Empty except between a custom state's arrival and the next opening, which takes it out.
  std::optional<RouteState> _customRouteState;
  // The ids to unregister on disposal, in the order of registration.
  std::vector<std::string> _whiteListed;
};

}  // namespace town
