#include "game/town/webview/WebViewEntity.h"

#include "engine/test/TestGame.h"
#include "game/host/test/TestHost.h"

namespace town {

using analytics::WebviewNavigationSource;
using testing::ElementsAre;

struct WebView : testing::Test {
  WebView() {
    AddTo(Game, Ctx.OpenHud->Subscribe([this] { Story.push_back("hud"); }));
  }

  std::vector<std::string> Hear(std::initializer_list<const char*> messages) {
    for (auto message : messages) Host.Send(message);
    Game.Frame();
    return std::exchange(Story, {});
  }

  TestGame Game;
  host::TestHost Host;
  std::vector<std::string> Story;
  Ref<Command<WebviewNavigationSource, std::string>> OpenWebView = New<Command<WebviewNavigationSource, std::string>>();
  Ref<Command<>> OpenHudOnClose = New<Command<>>();
  // Without sounds, haptics and flags, as in the older town.
  WebViewEntity::Ctx Ctx{
      .NativeClient = Host.Client(),
      .OpenWebView = OpenWebView,
      .UiRoute = [this](const RouteState& state) { Story.push_back(fmt::to_string(fmt::join(state.Widgets, "+"))); },
      .UiUndo = [this] { Story.push_back("undo"); },
      .OpenHud = New<Command<>>(),
      .OpenHudOnCloseWebView = OpenHudOnClose,
      .SendWebviewOpenedAnalytics = [this](auto, const std::string& url) { Story.push_back("report " + url); },
  };
};

TEST_F(WebView, AsksTheHostForEveryAddressThatIsOne) {
  AddTo(Game, New<WebViewEntity>(Ctx));
  Game.ExpectError("OpenURL Empty URL");
  for (auto url : {" ", "https://h/a"}) OpenWebView->Execute(WebviewNavigationSource::Deeplink, url);
  ASSERT_EQ(Host.Count("OPEN_DEEPLINK"), 1);
  EXPECT_EQ(Host.Requests("OPEN_DEEPLINK")[0].At("deeplink"), "https://h/a");
  EXPECT_THAT(Story, ElementsAre("report https://h/a"));
}

TEST_F(WebView, RoutesOnceUnderAPageAndOnceBack) {
  auto entity = New<WebViewEntity>(Ctx);
  EXPECT_THAT(Hear({"OVERLAY_HIDDEN", "OVERLAY_SHOWN", "OVERLAY_SHOWN"}), ElementsAre("Backplate+Background"));
  OpenHudOnClose->Execute();
  EXPECT_THAT(Hear({"OVERLAY_HIDDEN", "OVERLAY_HIDDEN"}), ElementsAre("hud"));
  EXPECT_THAT(Hear({"OVERLAY_SHOWN", "OVERLAY_HIDDEN"}), ElementsAre("Backplate+Background", "undo"));

  // The next scene's can take its place.
  entity->Dispose();
  AddTo(Game, New<WebViewEntity>(Ctx));
  EXPECT_THAT(Hear({"OVERLAY_SHOWN"}), ElementsAre("Backplate+Background"));
}

TEST_F(WebView, CountsAsActiveUntilTheWayBackIsThrough) {
  auto isRouting = New<Property<bool>>();
  Ctx.IsUiRoutingInProgress = isRouting;
  Ctx.IsNativeOverlayActive = New<Property<bool>>();
  Ctx.UiUndo = [&] { isRouting->Set(true); };
  Ctx.PlaySound = New<Command<SoundType>>();
  Ctx.PlayHaptic = [this](auto type) { Story.push_back(std::string(NameOf(type))); };
  AddTo(Game, Ctx.PlaySound->Subscribe([this](SoundType type) { Story.push_back(std::string(NameOf(type))); }));
  AddTo(Game, New<WebViewEntity>(Ctx));

  EXPECT_THAT(Hear({"OVERLAY_SHOWN"}), ElementsAre("Backplate+Background", "ScreenShow", "SOFT"));
  EXPECT_TRUE(Ctx.IsNativeOverlayActive->Value());
  EXPECT_THAT(Hear({"OVERLAY_HIDDEN"}), ElementsAre("ScreenHide"));
  EXPECT_TRUE(Ctx.IsNativeOverlayActive->Value());
  isRouting->Set(false);
  EXPECT_FALSE(Ctx.IsNativeOverlayActive->Value());
}

TEST(WebViewPages, DISABLED_CloseToWhereTheyWereOpenedAlsoAfterALinkIntoTheGame) {
  TestGame game;
  host::TestHost host;
  std::string story;
  auto openUrl = New<Command<WebviewNavigationSource, std::string>>();
  auto openHudOnClose = New<Command<>>(), openHud = New<Command<>>();
  AddTo(game, openHud->Subscribe([&] { story += "hud "; }));
  AddTo(game, New<WebViewEntity>({
                  .NativeClient = host.Client(),
                  .OpenWebView = openUrl,
                  .UiRoute = [&](const RouteState&) { story += "page "; },
                  .UiUndo = [&] { story += "back "; },
                  .OpenHud = openHud,
                  .OpenHudOnCloseWebView = openHudOnClose,
              }));
  // As a custom screen and the pigeon do. No page comes of it.
  openHudOnClose->Execute();
  openUrl->Execute(WebviewNavigationSource::CustomScreen, "solvarn://game/shopCard/101");
  game.Run(1);
  openUrl->Execute(WebviewNavigationSource::UserProfileScreen, "https://tovnik.example/terms");
  for (auto message : {"OVERLAY_SHOWN", "OVERLAY_HIDDEN"}) {
    host.Send(message);
    game.Frame();
  }
  EXPECT_EQ(story, "page back ");
}

}  // namespace town
