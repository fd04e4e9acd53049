/*
 * Checks WebViewEntity against a test host. Story gathers in order what the entity causes: routes,
 * undos, the HUD, reports and, in one test, sounds and haptics. Tests that need more than the
 * plain Ctx change it before they build the entity. Most send the host's messages through Hear and
 * compare the story that it hands back.
 */
#include "game/town/webview/WebViewEntity.h"

#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/host/test/TestHost.h"
#include "game/town/ui/test/TestUi.h"
#include "game/town/ui/widgets/WaitSign.h"
#include "game/town/ui/widgets/WaitSignView.h"

namespace town {

using analytics::WebviewNavigationSource;
using testing::ElementsAre;

struct WebView : testing::Test {
  WebView() {
    AddTo(Game, Ctx.OpenHud->Subscribe([this] { Story.push_back("hud"); }));
  }

  // Sends the messages in order, runs one frame and empties the story into the result. Whatever
  // was noted before the call is in it too, hence the Story.clear() after an address was opened.
  std::vector<std::string> Hear(std::initializer_list<const char*> messages) {
    for (auto message : messages) Host.Send(message);
    Game.Frame();
    return std::exchange(Story, {});
  }

  // The order counts: Ctx is filled from Host and the two commands, so they are declared above it.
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
  // The blank address is logged as an error and goes no further: one request and one report
  // remain.
  for (auto url : {" ", "https://h/a"}) OpenWebView->Execute(WebviewNavigationSource::Deeplink, url);
  ASSERT_EQ(Host.Count("OPEN_DEEPLINK"), 1);
  EXPECT_EQ(Host.Requests("OPEN_DEEPLINK")[0].At("deeplink"), "https://h/a");
  EXPECT_THAT(Story, ElementsAre("report https://h/a"));
}

TEST_F(WebView, RoutesOnceUnderAPageAndOnceBack) {
  auto entity = New<WebViewEntity>(Ctx);
  // The hide comes with no page shown and the second show while one is, so only the middle message
  // routes.
  EXPECT_THAT(Hear({"OVERLAY_HIDDEN", "OVERLAY_SHOWN", "OVERLAY_SHOWN"}), ElementsAre("Backplate+Background"));
  OpenHudOnClose->Execute();
  EXPECT_THAT(Hear({"OVERLAY_HIDDEN", "OVERLAY_HIDDEN"}), ElementsAre("hud"));
  // The hide before used up the wish, so this page is undone as usual.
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
  // The undo begins a route and leaves it running, as if the way back took a while.
  Ctx.UiUndo = [&] { isRouting->Set(true); };
  Ctx.PlaySound = New<Command<SoundType>>();
  Ctx.PlayHaptic = [this](auto type) { Story.push_back(std::string(NameOf(type))); };
  AddTo(Game, Ctx.PlaySound->Subscribe([this](SoundType type) { Story.push_back(std::string(NameOf(type))); }));
  AddTo(Game, New<WebViewEntity>(Ctx));

  EXPECT_THAT(Hear({"OVERLAY_SHOWN"}), ElementsAre("Backplate+Background", "ScreenShow", "SOFT"));
  EXPECT_TRUE(Ctx.IsNativeOverlayActive->Value());
  EXPECT_THAT(Hear({"OVERLAY_HIDDEN"}), ElementsAre("ScreenHide"));
  // The overlay is gone, but routing is still true; the flag falls when that ends as well.
  EXPECT_TRUE(Ctx.IsNativeOverlayActive->Value());
  isRouting->Set(false);
  EXPECT_FALSE(Ctx.IsNativeOverlayActive->Value());
}

TEST_F(WebView, APageThatIsSlowToComeIsSeenToBeWaitedFor) {
  TestUi ui(Game);
  Ctx.WaitSign = ui.Root->WaitSign();
  AddTo(Game, New<WebViewEntity>(Ctx));
  // Inactive ones are included, because the sign isn't shown yet.
  auto sign = The<World>().Find<WaitSignView>(World::Including::Inactive);
  Host.Hold("OPEN_DEEPLINK");
  OpenWebView->Execute(WebviewNavigationSource::Deeplink, "https://h/a");
  Game.Run(1);
  EXPECT_TRUE(sign->Owner().IsActiveInScene());
  // The request is still unanswered, so it is this message that ends the wait.
  Hear({"OVERLAY_SHOWN"});
  Game.Run(1);
  EXPECT_FALSE(sign->Owner().IsActiveInScene());
}

// As a custom screen and the pigeon do it. No page comes of a link into the game.
TEST_F(WebView, TheWishForTheHudEndsWithTheAddressThatItWasMadeFor) {
  AddTo(Game, New<WebViewEntity>(Ctx));
  OpenHudOnClose->Execute();
  // This address takes up the wish, and no page comes; the next one sets it back to false, so its
  // page is undone.
  OpenWebView->Execute(WebviewNavigationSource::CustomScreen, "solvarn://game/shopCard/101");
  Game.Run(1);
  OpenWebView->Execute(WebviewNavigationSource::UserProfileScreen, "https://h/terms");
  Story.clear();
  EXPECT_THAT(Hear({"OVERLAY_SHOWN", "OVERLAY_HIDDEN"}), ElementsAre("Backplate+Background", "undo"));

  OpenHudOnClose->Execute();
  OpenWebView->Execute(WebviewNavigationSource::CustomScreen, "https://h/news");
  Story.clear();
  EXPECT_THAT(Hear({"OVERLAY_SHOWN", "OVERLAY_HIDDEN"}), ElementsAre("Backplate+Background", "hud"));
}

}  // namespace town
