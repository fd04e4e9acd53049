/*
 * Runs custom screens through a GameEventsEntity and a UI root, and checks what stands on the
 * screen, which links were handed out and which marks stay in the preferences. A test passes its
 * screens to Queue(), which builds the entity and then starts the events. It lets time pass with
 * Seen() or Game.Run() and leaves a screen by a tap or by routing something else. Links collects
 * what the entity hands to the host, in order.
 */
#include "game/town/attractions/customscreens/CustomScreenEntity.h"

#include "engine/files/Preferences.h"
#include "engine/scene/World.h"
#include "game/town/attractions/test/AttractionFixture.h"
#include "game/town/gameevents/GameEventsEntity.h"
#include "game/town/gameevents/StandardGameEvents.h"
#include "game/town/ui/UiWidgetIds.h"
#include "game/town/ui/UserInterfaceConfig.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/quor/popup/UiPopupView.h"

namespace town::attractions {
namespace {

using Toggles = std::vector<std::string>;
using testing::ElementsAre;

// Two templates that come with the game.
constexpr auto Notice = "town/attractions/Notice", Steps = "town/attractions/PigeonOnboarding";

class CustomScreens : public AttractionFixture {
 protected:
  void Queue(std::vector<network::CustomScreenData> screens) {
    AddTo(Game, New<CustomScreenEntity>({
                    .Features = Features,
                    .AssetLoader = AssetLoader,
                    .PopupTemplate = Ui.Config->PopupCardTemplate,
                    .UiCommon = Ui.Root,
                    .OpenHudOnCloseWebView = OpenHudOnCloseWebView,
                    .IsMainScreenIdle = IsMainScreenIdle,
                    .GameEvents = Events,
                    .DeepLink = DeepLink,
                    .CustomScreens = std::move(screens),
                }));
    Events->Run();
  }

  // The name of what is on the screen once all has come to rest.
  std::string Seen() {
    // Shorter than the five seconds that FollowLink() waits for a page, so a screen behind a link
    // that brought nothing isn't seen yet.
    Game.Run(2);
    EXPECT_EQ(Ui.OpenLocks(), 0);
    auto view = The<World>().Find<KeyedSheetView>();
    // The object bears the last part of its asset key, such as "Notice" for
    // town/attractions/Notice.
    return view ? view->Owner().Name() : "";
  }

  // Needs a screen to be there, as the view is used without a check.
  void TapButton() { Ui.Tap(*The<World>().Find<KeyedSheetView>()->Button); }

  Ref<GameEventsEntity> Events = AddTo(Game, New<GameEventsEntity>());
  // Queue() copies this into the entity, so a test that wants another host must set it before.
  std::function<void(const std::string&)> DeepLink = [this](const std::string& link) { Links.push_back(link); };
};

TEST_F(CustomScreens, ComeByPriorityWhenTheirTogglesAndMarksAllow) {
  Toggle("on", true);
  The<Preferences>().Set("seen", 1);
  // Only the first and the last may come. One toggle that is on suffices, while a mark of 1, an
  // empty list of toggles and a list of switched-off ones each keep a screen out.
  Queue({
      {.AssetKey = Notice, .Priority = 300, .FeatureToggles = Toggles{"off", "on"}},
      {.AssetKey = Notice, .PrefsKey = "seen"},
      {.AssetKey = Notice, .FeatureToggles = Toggles()},
      {.AssetKey = Notice, .FeatureToggles = Toggles{"off"}},
      {.AssetKey = Steps, .PrefsKey = "new", .Priority = 7},
  });
  // The smaller number goes first: 7 comes before 300, though it is later in the list.
  EXPECT_EQ(Seen(), "PigeonOnboarding");
  // Open() sets the mark before it routes the screen, so it is there while the player still looks.
  EXPECT_EQ(The<Preferences>().Int("new"), 1);
  TapButton();
  EXPECT_EQ(Seen(), "Notice");
  TapButton();
  EXPECT_EQ(Seen(), "");
  EXPECT_EQ(Ui.Shown(), UiWidgetIds::HudWidgets());
  EXPECT_TRUE(Links.empty());
}

TEST_F(CustomScreens, FollowTheirLinkOnceHoweverTheyAreLeft) {
  Queue({{.AssetKey = Notice, .DeepLink = "by-button"}, {.AssetKey = Steps, .DeepLink = "beside", .Priority = 1}});
  EXPECT_EQ(Seen(), "Notice");
  PointerEvent click;
  // Both clicks come without a frame between them, and the link must still be followed once.
  for (int taps = 0; taps < 2; ++taps) The<World>().Find<KeyedSheetView>()->Button->OnPointerClick(click);
  // This link leaves the game, so an event of its own follows it and holds the queue until a route
  // changes. The second screen can't come before that.
  EXPECT_EQ(Seen(), "");
  EXPECT_THAT(Links, ElementsAre("by-button"));

  // The page comes and goes.
  Ui.Root->Route({{UiWidgetIds::Background}});
  Ui.ShowHud();
  EXPECT_EQ(Seen(), "PigeonOnboarding");
  // A tap beside the card leaves the screen too, and follows its link just like the button.
  Game.Tap({187, 780});
  EXPECT_EQ(Seen(), "");
  EXPECT_THAT(Links, ElementsAre("by-button", "beside"));
}

TEST_F(CustomScreens, HoldNothingUpWhenTheirLinkBringsNoPage) {
  Queue({{.AssetKey = Notice, .DeepLink = "link"}, {.AssetKey = Steps, .Priority = 1}});
  Game.Run(2);
  TapButton();
  // Outlasts the five seconds of patience in FollowLink(), after which its event ends without a
  // page and the next screen gets its turn.
  Game.Run(10);
  EXPECT_THAT(Links, ElementsAre("link"));
  EXPECT_EQ(Seen(), "PigeonOnboarding");
}

TEST_F(CustomScreens, NeitherAMissingOneNorOneThatIsRoutedAwayHoldsUpTheNext) {
  Game.ExpectError("news/Nothing");
  // The first fails in AddScreen() before it is queued, so it gets neither a mark nor a turn.
  Queue({{"news/Nothing", "missing", "link", 0}, {Notice, "", "link", 1}, {Steps, "", "", 2}});
  EXPECT_EQ(Seen(), "Notice");
  EXPECT_FALSE(The<Preferences>().Has("missing")) << "it gets another chance";
  // Routes the second screen away without Leave(). Its Gone callback ends the wait in Open(), and
  // its link isn't followed.
  Ui.ShowHud();
  EXPECT_EQ(Seen(), "PigeonOnboarding");
  EXPECT_TRUE(Links.empty());
}

// On a bad line the player would look at a bare town until the second try has failed, too.
TEST_F(CustomScreens, TakeTheScreenOnlyWithSomethingToShow) {
  int routings = 0;
  // Subscribed before the screens are queued, so that even the earliest route would be counted.
  AddTo(Game, Ui.Root->StateEvent().Subscribe(
                  [&](const RouteStateEvent& event) { routings += event.Contains(UiWidgetIds::CustomScreen); }));
  Game.ExpectError("news/Nothing");
  Queue({{.AssetKey = "news/Nothing"}});
  EXPECT_EQ(Seen(), "");
  EXPECT_EQ(routings, 0);
}

// The host hands such links back to the game, where they wait in the same queue.
TEST_F(CustomScreens, LeadIntoTheGameAtOnce) {
  constexpr auto Link = "solvarn://game/shopCard/101";
  auto isAway = New<Property<bool>>(false), isRouting = New<Property<bool>>(false);
  // Plays the host, which answers a link into the game by adding an event to the same queue.
  DeepLink = [&](const std::string& link) {
    auto follow = [this, link](auto&) { Links.push_back(link); };
    Events->Add(New<OpenScreenDeepLinkGameEvent>({{}, follow, isAway, isRouting}), GameEventPriority::Low);
  };
  Queue({{.AssetKey = Notice, .DeepLink = Link}});
  Game.Run(2);
  TapButton();
  // One second is less than FollowLink() may wait, so Leave() has to hand over such a link
  // directly.
  Game.Run(1);
  EXPECT_THAT(Links, ElementsAre(Link));
}

}  // namespace
}  // namespace town::attractions
