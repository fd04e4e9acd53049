/*
 * Plays granted rewards through the entities that hand them over, fly them and book them, wired
 * together on a HUD fixture. An `Obtain` command starts a grant, `received` carries the bookings
 * to `RewardReceivedLogic`, and that adds them to `Resources`, where the tests read them. Time
 * passes through `Game.Run`, so the checks depend on how many seconds have been run before them.
 * Flights in the town and the hint about a reward are driven by commands of their own.
 */
#include "engine/canvas/CanvasGroup.h"
#include "engine/text/Text.h"
#include "game/town/hud/test/HudFixture.h"
#include "game/town/rewards/CapsuleView.h"
#include "game/town/rewards/RewardReceivedLogic.h"
#include "game/town/rewards/fx/RewardFxConfig.h"
#include "game/town/rewards/fx/RewardFxSceneEntity.h"
#include "game/town/rewards/info/RewardInfoEntity.h"
#include "game/town/rewards/obtain/RewardObtainEntity.h"
#include "game/town/rewards/obtain/RewardObtainUiView.h"
#include "game/town/ui/UiWidgetIds.h"
#include "game/town/webview/NativeOverlayRouteLogic.h"

namespace town {

namespace {

using data::RewardFxType;
using data::RewardType;
using testing::ElementsAre;

class RewardFlights : public HudFixture {
 protected:
  RewardFlights() {
    // `RewardFxLayer` gathers the receivers once, in its constructor, so the HUD has to be there
    // before the entities below are made.
    OpenHud();
    auto layerOf = [&](const Ref<RewardFxView>& view) {
      return RewardFxLayer::Ctx{Config->CanvasTemplate, view, Looks, Ui.PlaySound, Ui.PlayHaptic};
    };
    auto received = New<Command<RewardReceivedEvent>>();
    auto fly = New<Command<RewardFxObtainEvent>>();
    // Amounts to add go into `Resources`, while kinds to read again are merely noted in
    // `ReadAgain` and change no amount.
    AddTo(Game, New<RewardReceivedLogic>({received, [this](RewardType type, int count) { Resources->Add(type, count); },
                                          [this](const std::vector<RewardType>& types) { ReadAgain = types; }}));
    AddTo(Game, New<RewardFxSceneEntity>(
                    {layerOf(Config->SceneViewTemplate), PlayInScene, Ui.Camera, ShowRewardPromocodes, IsPlaying}));
    // `FocusLost` is the stop signal here: it cuts a running flight short.
    AddTo(Game, New<RewardFxObtainEntity>(
                    {layerOf(Config->ObtainViewTemplate), fly, FocusLost, received, Ui.SetInputLocked}));
    AddTo(Game, New<RewardObtainEntity>(
                    {Config->RewardObtainUiTemplate, Looks, Ui.Root, Hud->HudLayout(), Obtain, fly, received, IsIdle}));
  }

  // The layer plays one `CoinShort` for each particle that arrives, so this counts the arrivals so
  // far.
  int Clinks() const { return int(std::ranges::count(Ui.Sounds, SoundType::CoinShort)); }

  Ref<RewardFxConfig> Config = The<Assets>().Load<RewardFxConfig>("config/town/RewardFxConfig");
  Ref<RewardsConfig> Looks = The<Assets>().Load<RewardsConfig>("config/town/RewardsConfig");
  Ref<Command<RewardObtainConfig>> Obtain = New<Command<RewardObtainConfig>>();
  Ref<Command<RewardFxSceneEvent>> PlayInScene = New<Command<RewardFxSceneEvent>>();
  Ref<Property<bool>> IsPlaying = New<Property<bool>>(), IsIdle = New<Property<bool>>();
  std::vector<RewardType> ReadAgain;
};

// After 0.6 s the rewards are on show but not booked; 3 s later they are booked and the HUD is
// back.
TEST_F(RewardFlights, BringTheirCountersAlongClinkForEachParticleAndStepBack) {
  Obtain->Execute({{{RewardType::Coins, 3}, {RewardType::Fish, 2}, {RewardType::Birds, 0}, {RewardType::Hook, 1}}});
  Game.Run(0.6f);
  EXPECT_THAT(Ui.Shown(), ElementsAre("Backplate", "Background", "RewardObtain", "Resources", "HudMiniGames"));
  // `Birds` has an amount of 0 and gets no view, which leaves three of the four kinds.
  EXPECT_EQ(The<World>().FindAll<RewardFxView>().size(), 3u);
  EXPECT_EQ(AmountOf(RewardType::Coins), 100);
  EXPECT_GT(Ui.OpenLocks(), 0);

  Game.Run(3);
  EXPECT_EQ(AmountOf(RewardType::Coins), 103);
  EXPECT_EQ(AmountOf(RewardType::Hook), 1);
  // 3 coins, 2 fish and 1 hook make six particles, with one clink each.
  EXPECT_EQ(Clinks(), 6);
  EXPECT_EQ(Ui.Shown(), UiWidgetIds::HudWidgets());
  EXPECT_EQ(Ui.OpenLocks(), 0);
  EXPECT_FALSE(Find<RewardFxView>());
}

TEST_F(RewardFlights, AreBookedExactlyOnceWheneverThePlayerLeaves) {
  int expected = 100;
  // The moments are spread over the whole course, from before the first frame to close to its end.
  // Each round adds 5, so the six of them lead from 100 to 130.
  for (float leavingAfter : {0.0f, 0.3f, 0.8f, 1.2f, 1.6f, 1.9f}) {
    SCOPED_TRACE(leavingAfter);
    Obtain->Execute({{{RewardType::Coins, 5}}});
    Game.Run(leavingAfter);
    FocusLost->Execute();
    // No time passes between the stop and this check, so whatever was still unbooked has to be
    // booked by the stop itself.
    EXPECT_EQ(AmountOf(RewardType::Coins), expected += 5);
    EXPECT_FALSE(Find<RewardFxView>());
    Game.Run(1);
    // Callbacks of the flight that was cut short must not book a second time during the following
    // second.
    EXPECT_EQ(AmountOf(RewardType::Coins), expected);
    EXPECT_EQ(Ui.Shown(), UiWidgetIds::HudWidgets());
    EXPECT_EQ(Ui.OpenLocks(), 0);
  }
}

TEST_F(RewardFlights, HaveAStageThatFadesAwayAndIsWholeTheNextTime) {
  // The second round would fail at the first check of `Alpha` if the fade of the first had left
  // the stage transparent.
  for (int times = 0; times < 2; ++times) {
    Obtain->Execute({{{RewardType::Coins, 5}}});
    Game.Run(0.6f);
    auto stage = Find<RewardObtainUiView>()->Owner().GetComponent<CanvasGroup>();
    EXPECT_EQ(stage->Alpha, 1);
    FocusLost->Execute();
    Game.Run(0.1f);
    // A tenth of a second after the stop the fade is still on its way.
    EXPECT_THAT(stage->Alpha, testing::AllOf(testing::Gt(0), testing::Lt(1)));
    Game.Run(1);
    EXPECT_FALSE(stage->Owner().IsActive());
  }
}

TEST_F(RewardFlights, GrantsThatComeTogetherTakeTurns) {
  Obtain->Execute({{{RewardType::Coins, 1}}, Opens("first")});
  Obtain->Execute({{{RewardType::Coins, 10}}});
  // `None` has no effect, so this grant has nothing to fly. Its `OnComplete` is still due, after
  // that of the first.
  Obtain->Execute({{{RewardType::None, 2}}, Opens("third")});
  // Long enough for the first grant and too short for the second: 101 now, and 111 after the next
  // 4 s.
  Game.Run(2.4f);
  EXPECT_EQ(AmountOf(RewardType::Coins), 101);
  Game.Run(4);
  EXPECT_EQ(AmountOf(RewardType::Coins), 111);
  EXPECT_THAT(Opened, ElementsAre("first", "third"));
}

TEST_F(RewardFlights, ThatCameTooLateHaveTheAmountsReadAndWaitForTheHud) {
  const WidgetIds shop{"Backplate"};
  Ui.Root->Route({shop});
  // The last value is `IsLate`.
  Obtain->Execute({{{RewardType::Coins, 5}}, Opens("the claim's screen"), true});
  Game.Run(3);
  EXPECT_THAT(ReadAgain, ElementsAre(RewardType::Coins));
  // The rewards wait, and the shop stays on top undisturbed.
  EXPECT_EQ(Ui.Shown(), shop);

  Ui.Root->Undo();
  Ui.Settle();
  // Being idle is what releases the waiting rewards.
  IsIdle->Set(true);
  Game.Run(0.6f);
  EXPECT_TRUE(Find<RewardFxView>());
  Game.Run(3);
  // This flight is for show. The amount would come from reading it again, which this fixture only
  // notes, so it stays at 100.
  EXPECT_EQ(AmountOf(RewardType::Coins), 100);
  EXPECT_EQ(Ui.Shown(), UiWidgetIds::HudWidgets());
  EXPECT_TRUE(Opened.empty());
}

TEST_F(RewardFlights, AndAPageOfTheHostEachEndOnlyThemselves) {
  auto showPage = New<Command<>>(), hidePage = New<Command<>>();
  AddTo(Game, New<NativeOverlayRouteLogic>({
                  .UiRoute = [this](const RouteState& state) { Ui.Root->Route(state); },
                  .UiUndo = [this] { Ui.Root->EndPassingState(NativeOverlayRouteLogic::UnderOverlay()); },
                  .ShowOverlay = showPage,
                  .HideOverlay = hidePage,
              }));
  const WidgetIds page{"Backplate", "Background"}, rewards{"Backplate", "Background", "RewardObtain", "Resources"};
  int coins = 100;
  // The page and the rewards are laid over each other in both orders, and each order is tried with
  // either of them ending first.
  for (bool isPageOnTop : {true, false}) {
    for (bool pageEndsFirst : {true, false}) {
      SCOPED_TRACE(fmt::format("on top: {}, ends first: {}", isPageOnTop, pageEndsFirst));
      if (!isPageOnTop) showPage->Execute();
      Obtain->Execute({{{RewardType::Coins, 5}}});
      if (isPageOnTop) showPage->Execute();

      if (pageEndsFirst) hidePage->Execute();
      // After 1 s the rewards are still on show; after 4 s they have ended by themselves and left
      // the page.
      Game.Run(pageEndsFirst ? 1 : 4);
      EXPECT_EQ(Ui.Shown(), pageEndsFirst ? rewards : page);
      // If the page has ended already, this is a second hide with no page open, and the rewards
      // must still run to their end.
      hidePage->Execute();
      Game.Run(3);
      EXPECT_EQ(Ui.Shown(), UiWidgetIds::HudWidgets());
      EXPECT_EQ(AmountOf(RewardType::Coins), coins += 5);
    }
  }
}

TEST_F(RewardFlights, InTheTownPlayUntilTheLastHasArrivedAndBookNothing) {
  PlayInScene->Execute(
      {.WorldPosition = Vec3(0, 0, 10), .Amount = 7, .RewardType = RewardFxType::Coins, .OnComplete = Opens("coins")});
  // The code starts 0.7 s after the coins. At 1.4 s the coins are done and the code is under way,
  // which keeps `IsPlaying` true; at 2.1 s both are done.
  Game.Run(0.7f);
  PlayInScene->Execute({.Amount = 1, .RewardType = RewardFxType::Promocode, .OnComplete = Opens("code")});
  Game.Run(0.7f);
  EXPECT_THAT(Opened, ElementsAre("coins"));
  EXPECT_TRUE(IsPlaying->Value() && ShowRewardPromocodes->Value());
  Game.Run(0.7f);
  EXPECT_THAT(Opened, ElementsAre("coins", "code"));
  EXPECT_FALSE(IsPlaying->Value());
  // The 7 coins were never added, as a flight in the town does no more than call its `OnComplete`.
  EXPECT_EQ(AmountOf(RewardType::Coins), 100);
  EXPECT_FALSE(Find<RewardFxView>());
}

TEST_F(RewardFlights, TheHintLiesOverWhatIsThereAndCountsOnlyWhatCanBeCounted) {
  auto open = New<Command<RewardType, int>>();
  AddTo(Game, New<RewardInfoEntity>({Config->RewardInfoUiTemplate, Looks, Ui.Root, open}));
  // Of these, 250 coins get a counter. 0 coins don't, nor do the promo code and the chest,
  // although they come with 1 and 2.
  for (auto [type, count, isCounted] : {std::tuple{RewardType::Coins, 250, true},
                                        {RewardType::Coins, 0, false},
                                        {RewardType::Promo_Code_Option, 1, false},
                                        {RewardType::Merge2_Chest_All_2, 2, false}}) {
    open->Execute(type, count);
    Ui.Settle();
    EXPECT_THAT(Ui.Shown(), testing::IsSupersetOf({"HudMain", "RewardInfo"}));
    EXPECT_EQ(Find<CapsuleView>()->GetTransform().Find("Counter")->Owner().IsActive(), isCounted) << NameOf(type);
    // A tap closes the hint and leaves the HUD as it was.
    Game.Tap({187, 600});
    Ui.Settle();
    EXPECT_EQ(Ui.Shown(), UiWidgetIds::HudWidgets());
  }
}

}  // namespace

}  // namespace town
