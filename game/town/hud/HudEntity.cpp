/*
 * Builds the HUD's view, hands its parts to the UI router as separate widgets, and decides which
 * slots are there. Streams and flags from the context drive the layout, while taps run the
 * context's actions or open web pages. The constructor creates view and layout first, since the
 * later steps use them. A request to open the HUD becomes a route, either to the usual set of
 * widgets or to a custom state stored before. On disposal the buttons registered for guided steps
 * are taken off the white list.
 */
#include "game/town/hud/HudEntity.h"

#include "game/analytics/named/AnalyticsEvents.h"
#include "game/config/features/FeatureNames.h"
#include "game/config/features/IFeatures.h"
#include "game/content/TemplateContent.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/hud/HudHighlightLogic.h"
#include "game/town/hud/HudLayoutLogic.h"
#include "game/town/hud/buttons/HudDailyUiEntity.h"
#include "game/town/hud/buttons/HudGlintraPlaqueUiEntity.h"
#include "game/town/hud/buttons/HudMissionsUiEntity.h"
#include "game/town/hud/buttons/HudUniversalUiEntity.h"
#include "game/town/hud/buttons/HudUserProfileUiEntity.h"
#include "game/town/ui/UiWidgetIds.h"
#include "game/ui/quor/common/UiButton.h"

namespace town {

namespace {

// Stands for the HUD as a whole in a route, and has no look of its own.
class HudMainUiEntity final : public BaseDisposable, public IWidgetDisplay {
 public:
  struct Ctx {
    Ref<SceneObject> View;
  };

  explicit HudMainUiEntity(Ctx ctx) : _ctx(std::move(ctx)) {}

  void Enable() override {}
  void Disable() override {}
  // Calls back at once, as there is nothing to animate; whoever waits for the callback would
  // otherwise be held up.
  void PlayShow(Callback onComplete) override { TryInvoke(onComplete); }
  void PlayHide(Callback onComplete) override { TryInvoke(onComplete); }
  void CompleteCurrentState() override {}
  Ref<SceneObject> ViewObject() const override { return _ctx.View; }

 private:
  Ctx _ctx;
};

}  // namespace

HudEntity::HudEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  _view = AddTo(this, content::AsTemplateContent(_ctx.ViewTemplate, _ctx.UiCommon->WidgetMountPoint().Get()))->Get();
  _layout = New<HudLayoutLogic>(_view);
  // First, so that a click is reported before what it leads to.
  ReportToAnalytics();
  AddWidgets();
  FollowSlots();

  auto highlights = AddTo(this, New<HudHighlightLogic>({_layout, _ctx.HighlightWidget, _ctx.UiCommon->StateEvent()}));
  AddTo(this, highlights->IsObscured()->Subscribe([this](bool isObscured) { _view->SetObscured(isObscured); }));
  // Just stored: it changes nothing on the screen until the next OpenHud, and a second state sent
  // before then replaces the first.
  AddTo(this, _ctx.SetCustomHudRouteState.Subscribe([this](const RouteState& state) { _customRouteState = state; }));
  AddTo(this, _ctx.OpenHud.Subscribe([this] { ShowHudUi(); }));
}

Ref<Transform> HudEntity::EnergyWidgetMountPoint() const { return _view->EnergyWidgetMountPoint; }

void HudEntity::OnDispose() {
  // The white list belongs to UiCommon and was given pointers to the rects of this view's buttons,
  // so the entries have to go before the view does.
  for (auto& id : _whiteListed) _ctx.UiCommon->ButtonsWhiteList()->UnregisterButton(id);
}

void HudEntity::ReportToAnalytics() {
  using enum analytics::AnalyticsEvents;
  std::pair<const char*, Ref<HudButtonUiView>> buttons[] = {
      {"UserProfile", _view->UserProfile}, {"Shop", _view->Shop},   {"Mission", _view->Missions},
      {"MiniGames", _view->MiniGames},     {"Daily", _view->Daily}, {"PromoCodes", _view->Promocodes},
      {"Moments", _view->Moments},
  };
  for (auto& [name, view] : buttons) {
    auto report = [&](auto event) {
      // Copies the reporter and the name, because the handler outlives this loop. The name is a
      // pointer to a literal, so it stays valid.
      return [reports = _ctx.Analytics, event, name] { analytics::SendHudWidgetEvent(*reports, event, name); };
    };
    AddTo(this, view->Button->Clicked().Subscribe(report(main_widget_click)));
    AddTo(this, view->Enabled().Subscribe(report(main_widget_show)));
  }
}

void HudEntity::FollowSlots() {
  auto hasMoments = _ctx.Features->GetFeature(config::FeatureNames::DailyMoments)->Value();
  // Either source may change alone, so the handler reads both. With Glintra available but
  // DailyMoments off the slot stays away; here both are needed, while for promo codes below one of
  // the two is enough.
  AddTo(this, Merge({_ctx.IsGlintraAvailable, hasMoments}).Subscribe([this, hasMoments] {
    _layout->SetActive(UiWidgetIds::HudMoments, _ctx.IsGlintraAvailable->Value() && hasMoments->Value());
  }));
  AddTo(this, _ctx.DailyStatus->Subscribe([this](const data::GlintraDailyInfo& status) {
    _layout->SetActive(UiWidgetIds::HudDaily, status.DailyEnabled);
  }));
  AddTo(this, Merge({_ctx.HasActivePromocodes, _ctx.ShowRewardPromocodes}).Subscribe([this] {
    _layout->SetActive(UiWidgetIds::HudPromocodes,
                       _ctx.HasActivePromocodes->Value() || _ctx.ShowRewardPromocodes->Value());
  }));
  // Decided once, from the HUD's own copy of the config.
  _layout->SetActive(UiWidgetIds::HudUniversal, !_ctx.TovnikUrlsConfig.UniversalButtons.empty());
}

void HudEntity::AddWidgets() {
  using namespace UiWidgetIds;
  using enum analytics::WebviewNavigationSource;
  // Narrows the common stream to one widget: (HudShop, true) reaches the shop's button as true and
  // the other buttons not at all. The id is copied into the filter, which lives on after this
  // call.
  auto highlight = [&](std::string id) {
    return _ctx.HighlightWidget.Where([id](const std::string& widgetId, bool) { return widgetId == id; })
        .Select([](const std::string&, bool isHighlighted) { return isHighlighted; });
  };
  auto web = _ctx.OpenWebView;
  // Without an address the button can still be shown and tapped, but the tap opens nothing.
  auto openMoments = [web, url = _ctx.TovnikUrlsConfig.DailyMomentsUrl] {
    if (!url.empty()) web->Execute(HudMomentsButton, url);
  };

  AddWidget<HudMainUiEntity>(HudMain, {&_view->Owner()});
  AddWidget<HudUniversalUiEntity>(
      HudUniversal, {
                        .View = _view->Universal,
                        .Buttons = _ctx.TovnikUrlsConfig.UniversalButtons,
                        .Features = _ctx.Features,
                        .OpenWebView = [web](const std::string& url) { web->Execute(HudUniversalButton, url); },
                    });
  AddWidget<HudButtonUiEntity>(HudShop, {_view->Shop, highlight(HudShop), _ctx.OpenShop, _ctx.HasNewShopItems});
  AddWidget<HudMissionsUiEntity>(HudMissions, {
                                                  .Button = {_view->Missions, highlight(HudMissions), _ctx.OpenMissions,
                                                             _ctx.HasCompletedMissions},
                                                  .MissionsCount = _ctx.MissionsCount,
                                                  .HasNewMissions = _ctx.HasNewMissions,
                                              });
  AddWidget<HudButtonUiEntity>(HudMiniGames, {_view->MiniGames, highlight(HudMiniGames), _ctx.OpenMiniGames});
  AddWidget<HudButtonUiEntity>(HudPromocodes, {_view->Promocodes, highlight(HudPromocodes), _ctx.OpenPromocodes});
  AddWidget<HudDailyUiEntity>(HudDaily, {
                                            .Button = {_view->Daily, highlight(HudDaily), _ctx.OpenDaily},
                                            .DailyStatus = _ctx.DailyStatus,
                                            .OpenDailyGifts = _ctx.OpenDailyGifts,
                                            .OpenDailyMissions = _ctx.OpenDailyMissions,
                                            .OpenDailyPromocodes = _ctx.OpenDailyPromocodes,
                                            .Features = _ctx.Features,
                                            .IsMainScreenIdle = _ctx.IsMainScreenIdle,
                                            .GameEvents = _ctx.GameEvents,
                                        });
  AddWidget<HudButtonUiEntity>(HudMoments, {_view->Moments, highlight(HudMoments), openMoments});
  AddWidget<HudUserProfileUiEntity>(HudUserProfile, {
                                                        .Button = {_view->UserProfile, highlight(HudUserProfile),
                                                                   _ctx.OpenUserProfile, _ctx.HasUserLevelUp},
                                                        .UserLevel = _ctx.UserLevel,
                                                        .UserLevelProgress = _ctx.UserLevelProgress,
                                                        .UserLevelUp = _ctx.UserLevelUp,
                                                        .GetAvatarTextureAsync = _ctx.GetAvatarTextureAsync,
                                                    });
  AddWidget<HudGlintraPlaqueUiEntity>(HudGlintraPlaque, {_view->GlintraPlaque, _ctx.GlintraPlaque});

  // These ids are of another set than those of the widgets above. The action is the same one that
  // the widget got, so a guided step and a tap lead to the same screen.
  AllowInGuidedSteps(UiButtonsIds::HudShop, *_view->Shop, _ctx.OpenShop);
  AllowInGuidedSteps(UiButtonsIds::HudMissions, *_view->Missions, _ctx.OpenMissions);
  AllowInGuidedSteps(UiButtonsIds::HudMiniGames, *_view->MiniGames, _ctx.OpenMiniGames);
  AllowInGuidedSteps(UiButtonsIds::HudUserProfile, *_view->UserProfile, _ctx.OpenUserProfile);
}

// Widget has to be named at the call, as it cannot be deduced from typename Widget::Ctx; in return
// a braced list can be passed as the context. The HUD owns the widget, and the router's list knows
// it by its id.
template <class Widget>
void HudEntity::AddWidget(const char* id, typename Widget::Ctx ctx) {
  _ctx.UiCommon->Widgets()->Add(id, AddTo(this, New<Widget>(std::move(ctx))));
}

void HudEntity::AllowInGuidedSteps(const char* id, const HudButtonUiView& view, const Action& action) {
  _ctx.UiCommon->ButtonsWhiteList()->RegisterButton({id, &view.Button->GetRect(), action});
  _whiteListed.push_back(id);
}

void HudEntity::ShowHudUi() {
  // The exchange empties the stored state before Route is called. After a custom {HudMain,
  // HudShop}, the first opening shows these two and the next one HudWidgets() again; a state set
  // while Route runs is kept for the opening after it.
  _ctx.UiCommon->Route(std::exchange(_customRouteState, std::nullopt).value_or(RouteState{UiWidgetIds::HudWidgets()}));
}

}  // namespace town
