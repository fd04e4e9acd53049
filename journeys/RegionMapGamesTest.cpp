/*
 * Starts minigames from their cards on the region map and sees the player back at the list,
 * through wins, quits, failed starts, a lost connection and changes of player. Open finds the card
 * and taps Play; ComeHome waits for the town to load again and for the same card. In between,
 * Match3 and the arcade games are ended through their own objects and channels, not by playing.
 * Faults set on the servers last until they run out or are repaired, so their place between the
 * steps matters.
 */
#include "engine/assets/Assets.h"
#include "engine/base/WeakRef.h"
#include "engine/files/Preferences.h"
#include "engine/net/Network.h"
#include "engine/scene/World.h"
#include "game/api/errors/ErrorHandler.h"
#include "game/host/older/NativeBridge.h"
#include "game/legacy/partners/subscription/TovnikGlintraSubscriptionEvent.h"
#include "game/legacy/products/BuildingView.h"
#include "game/minigames/frame/visit/CommonGameActions.h"
#include "game/minigames/frame/visit/Visit.h"
#include "game/minigames/match3earlier/GlobalCtx.h"
#include "game/minigames/match3earlier/root/EntryPoint.h"
#include "journeys/player/MergeGame.h"
#include "journeys/player/RegionMap.h"

namespace journeys {

namespace {

using minigames::frame::Visit;

// By its card in the list, which may have to be scrolled.
void Open(Player& player, const std::string& card) {
  player.WaitFor("Games/List");
  player.Wait(1s);
  // Merge is sought by dragging one way, the other cards by dragging the other way, with at most
  // 12 drags. The check comes before a drag, so a card in view is tapped without scrolling; if 12
  // don't suffice, the tap below is still tried.
  for (int i = 0; i < 12 && !player.SeesNow("Games/" + card + "/Play"); ++i) {
    player.Drag("Games/List", {0, card == "Merge" ? -260 : 260});
    player.Wait(0.5s);
  }
  player.Tap("Games/" + card + "/Play");
}

// Back at the list, where the card was.
void ComeHome(Player& player, const std::string& card) {
  // No scrolling here: the list must open by itself with the card in view.
  WaitForTheRegionMap(player);
  player.WaitFor("Games/" + card + "/Play");
}

}  // namespace

TEST(RegionMapGames, EachGameStartsFromItsCardAndLeadsBackThere) {
  Player player("gamer", {.IsRegionMap = true});
  player.Servers().Change({{"Energy", {{"Amount", 50}}}});
  WaitForTheRegionMap(player);
  player.WaitFor("MainMenu/Games");
  player.Wait(1s);
  player.Picture("region-map/main-menu");
  player.Tap("MainMenu/Games/Face");
  player.WaitFor("Games/Match3");
  player.Wait(1s);
  player.Picture("region-map/games");

  // Held weakly, so the test does not keep the building's asset alive itself. The key has to be
  // read now, while the town's BuildingView is in the world; the reference turns empty once the
  // town has let go of the asset.
  WeakRef house = The<Assets>().Load<SceneObject>(The<World>().Find<legacy::BuildingView>()->AssetKey);
  Open(player, "Match3");
  player.WaitFor("PlayDialogue/Primary");
  player.Wait(0.5s);
  EXPECT_EQ(player.Read("PlayDialogue/Card/Title"), "Spend 10 energy?");
  player.Picture("region-map/play");
  player.Tap("PlayDialogue/Secondary");
  Open(player, "Match3");
  player.Tap("PlayDialogue/Primary");
  player.WaitFor("Board");
  player.Wait(1s);
  EXPECT_FALSE(house) << "The town has made room";
  player.Picture("region-map/match3");
  TryInvoke(The<minigames::match3earlier::GlobalCtx>().Exit);
  ComeHome(player, "Match3");

  for (auto card : {"Runner", "Flick", "Racer", "Stack", "Rhythm", "Strap", "Hatch"}) {
    SCOPED_TRACE(card);
    Open(player, card);
    player.Tap("PlayDialogue/Primary");
    WaitForAnArcadeGame(player);
    player.Wait(1s);
    player.Picture(std::string("region-map/") + card);
    // Runs the confirmed quit directly, so one line serves seven games with different screens.
    Visit::Current()->Channels().Actions->QuitConfirm->Execute();
    ComeHome(player, card);
  }
  // Merge starts without the PlayDialogue, so it stands outside the loop.
  Open(player, "Merge");
  WaitForTheMergeGame(player);
  player.Tap("Stage/Close");
  ComeHome(player, "Merge");
  player.Tap("CloseButton/Plate");
  player.WaitFor("MainMenu/Games");
}

TEST(RegionMapGames, GoOnInATunnel) {
  Player player("gamer", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  player.Tap("MainMenu/Games/Face");
  Open(player, "Stack");
  player.Tap("PlayDialogue/Primary");
  WaitForAnArcadeGame(player);
  player.Tap("Help/Continue");
  player.WaitUntilGone("Help/Continue");
  // The line is cut before the win, so the result can't reach the servers until it is restored
  // below.
  The<Network>().SetOffline(true);
  // Clouds come while the win is told.
  Visit::Current()->Channels().Finish->Execute(true);
  player.WaitFor("GlobalUI/Loading");
  player.WaitFor("WinScreen/Exit");
  // What the town has asked for in vain.
  for (auto error : {api::ErrorType::UnknownError, api::ErrorType::ServerError})
    The<api::ErrorHandler>().RaiseError(error);
  player.Wait(1s);
  // Errors raised for the town must stay hidden while the game's win is on screen.
  EXPECT_FALSE(player.SeesNow("CommonError"));
  player.Tap("WinScreen/Exit");
  player.WaitFor(Text("No connection"));
  The<Network>().SetOffline(false);
  ComeHome(player, "Stack");
  player.Game().TakeErrors();
}

TEST(RegionMapGames, WhoseGameDoesNotBeginIsToldSoAndComesBackToItsCard) {
  Player player("gamer", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  player.Tap("MainMenu/Games/Face");
  // Without Times the silence lasts until Repair, which must come before the button leads back to
  // the town.
  player.Servers().Break({.Route = "v1/mini-game/start", .How = Fault::Kind::Silence});
  Open(player, "Flick");
  player.Tap("PlayDialogue/Primary");
  player.WaitFor("CommonError/Button");
  player.Wait(1s);
  player.Picture("region-map/no-game");
  player.Servers().Repair();
  player.Game().TakeErrors();
  player.Tap("CommonError/Button");
  ComeHome(player, "Flick");

  player.Servers().Break({.Route = "merge/v1/game/start"});
  Open(player, "Merge");
  player.WaitFor("CommonError/Button");
  // The host is asked for a fresh token, and keeps silent.
  auto& bridge = The<host::NativeBridgeInstance>().Bridge;
  auto answering = std::exchange(bridge, New<host::NativeBridge>(New<Command<host::INativeResponse>>()));
  player.Tap("CommonError/Button");
  // The first message must be gone, or the next wait would take it for the second one.
  player.WaitUntilGone("CommonError");
  player.WaitFor("CommonError/Button");
  // bridge is a reference into the shared instance, so this puts the earlier bridge back for the
  // rest of the journey.
  bridge = answering;
  // It takes no second press right after the first.
  player.Wait(3s);
  player.Tap("CommonError/Button");
  ComeHome(player, "Merge");
  player.Game().TakeErrors();
}

TEST(RegionMapGames, AGameThatDidNotBeginLeavesTheTownItsOwnErrors) {
  Player player("settler", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  const std::pair<const char*, std::string> failures[] = {{"Match3", "v1/mini-game/start"},
                                                          {"Merge", "merge/v1/game/start"}};
  for (auto& [card, route] : failures) {
    SCOPED_TRACE(card);
    player.Tap("MainMenu/Games/Face");
    player.WaitFor(fmt::format("Games/{}/Play", card));
    player.Servers().Break({.Route = route});
    player.Tap(fmt::format("Games/{}/Play", card));
    // card is a const char*, so it is compared as a std::string; == with the bare literal would
    // compare addresses.
    if (card != std::string("Merge")) player.Tap("PlayDialogue/Primary");
    player.WaitFor("CommonError/Button");
    // The two rounds change players in turn, settler to mayor and then mayor back to settler, so
    // the sign-in below brings somebody else both times.
    player.Game().TakeErrors();
    player.Servers().Repair();
    // Somebody else has taken the device before that was answered.
    player.Host().SignIn(player.Host().Player() == "mayor" ? "settler" : "mayor");
    KnowTheSeasons(player.Servers());
    player.WaitFor("GlobalUI/Loading");
    WaitForTheRegionMap(player);
    The<api::ErrorHandler>().RaiseError(api::ErrorType::UnknownError);
    player.Tap("CommonError/Button");
    player.WaitFor("GlobalUI/Loading");
    WaitForTheRegionMap(player);
  }
}

TEST(RegionMapGames, WhoLeavesOneOnASlowLineDoesNotTakeTheTownFromTheNextPlayer) {
  Player player("gamer", {.IsRegionMap = true});
  player.Servers().Change({{"Energy", {{"Amount", 50}}}});
  WaitForTheRegionMap(player);
  // The first player's town must have this, or its absence at the end would prove nothing.
  EXPECT_FALSE(Target("SnowManPlace").FindAll().empty());
  player.Tap("MainMenu/Games/Face");
  Open(player, "Match3");
  player.Tap("PlayDialogue/Primary");
  player.WaitFor("Board");
  player.Wait(1s);
  // The report of the game that was left takes 14 seconds, and the pauses after it add up to 17,
  // so its answer is due before the checks on the next player's town.
  player.Servers().Break({.Route = "v1/mini-game/fail", .How = Fault::Kind::Slow, .Seconds = 14});
  TryInvoke(The<minigames::match3earlier::GlobalCtx>().Exit);
  player.Wait(1s);
  player.Servers().Break({.Route = "v2/app/version-info"});
  player.Host().SignIn("mayor");
  player.Wait(1s);
  WaitForTheRegionMap(player);
  player.Wait(15s);
  EXPECT_FALSE(player.SeesNow("GlobalUI/Loading"));
  EXPECT_FALSE(player.SeesNow("Games")) << "They come from no game";
  EXPECT_TRUE(Target("SnowManPlace").FindAll().empty()) << "It was the last player's winter";
}

TEST(RegionMapGames, WhoLeavesOneJustAsTheNextPlayerComesLeavesThemNothing) {
  Player player("gamer", {.IsRegionMap = true});
  player.Servers().Change({{"Energy", {{"Amount", 50}}}});
  WaitForTheRegionMap(player);
  player.Tap("MainMenu/Games/Face");
  Open(player, "Match3");
  player.Tap("PlayDialogue/Primary");
  player.WaitFor("Board");
  player.Wait(1s);
  constexpr auto Subscription = legacy::TovnikGlintraSubscriptionEvent::TemporaryGlintraActivatedKey;
  The<Preferences>().Set(Subscription, 1);
  player.Host().SignIn("mayor");
  player.WaitFor("GlobalUI/Loading");
  // The game is left once the next player's loading has begun, so the two ways out of it overlap.
  TryInvoke(The<minigames::match3earlier::GlobalCtx>().Exit);
  player.WaitUntil("the last one's subscription is forgotten", [&] { return !The<Preferences>().Has(Subscription); });
  WaitForTheRegionMap(player);
}

TEST(RegionMapGames, WhoSubscribesAfterAWinHasTwiceTheCoinsOfTheNext) {
  Player player("settler", {.IsRegionMap = true});
  // The level is fixed so that the sums below hold: 135 coins for the first win, and 140 doubled
  // to 280 for the next.
  player.Servers().Change({{"Match3", {{"Level", 8}}}, {"Belongings", {{"Erasers", 0}, {"Brushes", 0}, {"Hooks", 0}}}});
  WaitForTheRegionMap(player);
  player.Tap("MainMenu/Games/Face");
  Open(player, "Match3");
  player.Tap("PlayDialogue/Primary");
  // Reads the balance before the board is won and again on the win screen, so it has to be called
  // before the win. It leaves the win screen open for the caller.
  auto coinsOfAWin = [&] {
    auto coins = [&] { return int(player.Servers().State()["Wallet"]["Coins"]); };
    int before = coins();
    player.WaitFor("Board");
    player.Wait(1s);
    auto board = The<World>().Find<minigames::match3earlier::EntryPoint>();
    // With nothing left to collect for its goals, the level counts as won.
    for (auto& goal : board->RunningLevel()->Parts().Channels->ListTask) goal->CurrentCount->Set(0);
    player.WaitFor("WinScreen/Play");
    return coins() - before;
  };
  EXPECT_EQ(coinsOfAWin(), 135);
  // For a minute the servers' word on the subscription is late, so the doubling must not depend on
  // that answer.
  player.Servers().Break({.Route = "v1/user/glintra-info", .How = Fault::Kind::Slow, .Seconds = 60});
  player.Tap("WinScreen/GlintraOffer");
  player.Tap("Prompt/Yes");
  player.WaitUntil("the offer goes", [&] { return !player.SeesNow("WinScreen/GlintraOffer"); });
  player.Tap("WinScreen/Play");
  EXPECT_EQ(coinsOfAWin(), 2 * 140);
  player.Wait(5s);
  player.Picture("region-map/match3-doubled");
  EXPECT_EQ(player.Read("WinScreen/Total/Amount"), "280");
  EXPECT_EQ(player.Read("WinScreen/Coins/Count"), player.Servers().State()["Wallet"]["Coins"].dump());
  EXPECT_FALSE(player.SeesNow("WinScreen/GlintraOffer"));
}

TEST(RegionMapGames, MergeTwoGoesOnWithAFreshTokenWhenTheOldOneHasExpired) {
  Player player("settler", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  player.Tap("MainMenu/Games/Face");
  player.WaitFor("Games/Merge/Play");
  player.Wait(1s);
  // The token expires with the list already on screen, so it is the start of the game that has to
  // cope with it.
  player.Servers().ExpireToken();
  player.Tap("Games/Merge/Play");
  WaitForTheMergeGame(player);
  player.Tap("Stage/Close");
  ComeHome(player, "Merge");
}

}  // namespace journeys
