/*
 * Sends deep links through the entity and checks the text that its callbacks leave in Opened.
 * Events pile up in Queue and are run by hand, so a test decides when a link may go ahead, while
 * UiState and IsRouting play the part of the screens. Short runs of 0.1 seconds let the entity's
 * one-frame delays pass.
 */
#include "game/town/deeplinks/TovnikDeepLinksEntity.h"

#include "engine/test/TestGame.h"
#include "game/town/minigames/GameIdToSceneName.h"

namespace town {

using namespace app;

struct TownDeepLinks : testing::Test {
  TownDeepLinks() {
    AddTo(Game, UpdateRiver->Subscribe([this] { Opened += "river"; }));
  }

  // Makes a callback that writes its name and then each value after a space: "event" called with
  // merge and spring gives "event merge spring", and "games" with an empty id gives "games " with
  // the space left over.
  auto Opens(std::string what) {
    return [this, what](const auto&... values) {
      Opened += what;
      ((Opened += fmt::format(" {}", values)), ...);
    };
  }

  void Start() {
    Entity =
        AddTo(Game, New<TovnikDeepLinksEntity>({
                        .DeepLinks = Links,
                        .AddGameEvent = [this](Ref<IGameEvent> event, auto) { Queue.push_back(AddTo(Game, event)); },
                        .OpenPartnerLanding = Opens("partner"),
                        .OpenMissionCard = Opens("mission"),
                        .OpenMissionsScreen = Opens("missions"),
                        .OpenMiniGame = Opens("game"),
                        .OpenMiniGameScreen = Opens("games"),
                        .OpenShopCategory = [this](auto category) { Opens("category")(NameOf(category)); },
                        .OpenShopCard = Opens("card"),
                        .OpenSeasonalEvent = Opens("event"),
                        .OpenUserScreen = Opens("profile"),
                        .OpenCircuitvale = Opens("circuitvale"),
                        .OpenDaily = Opens("daily"),
                        .OpenPromocodes = Opens("codes"),
                        .GetRewards = [this](auto& rewards) { Opened += fmt::format("{} rewards", rewards.size()); },
                        .UpdateRiver = UpdateRiver,
                        .IsApplicationUnfocused = IsAway,
                        .UiState = UiState,
                        .IsUiRoutingInProgress = IsRouting,
                    }));
  }

  // Looks at the newest event, so there has to be one.
  bool IsReady() const { return Queue.back()->State()->Value() == EventState::Ready; }

  TestGame Game;
  Ref<DeepLinkCollection> Links = New<DeepLinkCollection>();
  Ref<Property<bool>> IsAway = New<Property<bool>>();
  Ref<Command<RouteStateEvent>> UiState = New<Command<RouteStateEvent>>();
  Ref<Property<bool>> IsRouting = New<Property<bool>>();
  Ref<Command<>> UpdateRiver = New<Command<>>();
  Ref<TovnikDeepLinksEntity> Entity;
  std::vector<Ref<IGameEvent>> Queue;
  std::string Opened;
};

TEST_F(TownDeepLinks, LeadWhereTheySay) {
  // Shop categories are known by name in any case, but "99", "4" and "None" are refused. The path
  // "1234" is passed over without an error, and "daily" needs the game type as well as the lower
  // case.
  std::vector<std::pair<Ref<IDeepLink>, std::string>> cases = {
      {New<PartnerLandingDeepLink>(3), "partner 3"},
      {New<MissionCardDeepLink>("first"), "mission first"},
      {New<MiniGameDeepLink>("match3"), "game match3"},
      {New<MiniGameDeepLink>("snail"), "games "},
      {New<ShopCategoryDeepLink>("districts"), "category Districts"},
      {New<ShopCategoryDeepLink>("hats"), "can't parse shop category hats"},
      {New<ShopCategoryDeepLink>("99"), "can't parse shop category 99"},
      {New<ShopCategoryDeepLink>("4"), "can't parse shop category 4"},
      {New<ShopCategoryDeepLink>("None"), "can't parse shop category None"},
      {New<ShopCardDeepLink>(101), "card 101"},
      {New<SeasonalEventDeepLink>("merge", "spring"), "event merge spring"},
      {New<GetRewardDeepLink>(data::RewardMap{{data::RewardType::Coins, 5}}), "1 rewards"},
      {New<DeepLink>("updateRiver"), "river"},
      {New<DeepLink>("miniGames"), "games "},
      {New<DeepLink>("circuitvale"), "circuitvale"},
      {New<DeepLink>("missionsScreen"), "missions"},
      {New<DeepLink>("daily"), "daily"},
      {New<DeepLink>("promoCodes"), "codes"},
      {New<DeepLink>("userScreen"), "profile"},
      {New<DeepLink>("1234"), ""},
      {New<DeepLink>("Daily"), "can't handle deep link game/Daily"},
      {New<DeepLink>("daily", "award"), "can't handle deep link award/daily"},
  };
  // Some games are yet to be built.
  for (auto& [id, scene] : minigames::GameIdToSceneName) {
    cases.emplace_back(New<MiniGameDeepLink>(std::string(id)),
                       The<SceneLogics>().Knows(scene) ? fmt::format("game {}", id) : "games ");
  }
  Start();
  UiState->Execute({.Type = RouteStateEvent::EventType::Completed});
  Game.Run(0.1f);
  for (auto& [link, outcome] : cases) {
    Links->Add(link);
    Queue.back()->Run();
    Game.Run(0.1f);
    // Errors join the same text, so a link that both opens something and complains would fail.
    for (auto& error : Game.TakeErrors()) Opened += error;
    EXPECT_EQ(std::exchange(Opened, ""), outcome);
  }
}

TEST_F(TownDeepLinks, WaitForTheFirstScreenAndForThePlayer) {
  // The null link is taken out too but makes no event, hence one event and an empty collection.
  Links->Add(nullptr);
  Links->Add(New<DeepLink>("daily"));
  Start();
  Game.Run(0.1f);
  ASSERT_EQ(Queue.size(), 1u);
  EXPECT_EQ(Links->Count(), 0);
  EXPECT_FALSE(IsReady());

  UiState->Execute({.Type = RouteStateEvent::EventType::Completed});
  EXPECT_TRUE(IsReady());
  IsAway->Set(true);
  EXPECT_FALSE(IsReady());
}

TEST_F(TownDeepLinks, DoNotCutIntoWhatEndsByItself) {
  using enum RouteStateEvent::EventType;
  Links->Add(New<DeepLink>("daily"));
  Start();
  Game.Run(0.1f);
  // Set before the events, as FollowRoute reads it when each one arrives.
  IsRouting->Set(true);
  UiState->Execute({Started});
  UiState->Execute({.Type = Started, .IsPassing = true});
  UiState->Execute({Completed});
  EXPECT_FALSE(IsReady()) << "only the overtaken routing is through";
  IsRouting->Set(false);
  // No routing is under way now, but an event that is passing still keeps the link waiting.
  UiState->Execute({.Type = Completed, .IsPassing = true});
  EXPECT_FALSE(IsReady());

  UiState->Execute({Completed});
  Queue.back()->Run();
  // The event has run, but Handle is still in its one-frame delay, so it must see this routing and
  // wait for it.
  IsRouting->Set(true);
  UiState->Execute({Started});
  Game.Run(0.1f);
  EXPECT_EQ(Opened, "");
  IsRouting->Set(false);
  UiState->Execute({Completed});
  Game.Run(0.1f);
  EXPECT_EQ(Opened, "daily");
}

TEST_F(TownDeepLinks, OpenNothingInATownThatIsGoneAndWaitForTheNext) {
  Links->Add(New<DeepLink>("daily"));
  Start();
  Game.Run(0.1f);
  // Having run, this link is no longer among the queued ones, so it is lost with the town, while
  // the next one is given back.
  Queue.back()->Run();
  IsAway->Set(true);
  Links->Add(New<DeepLink>("promoCodes"));
  Entity->Dispose();
  // Added to a town that is gone, it stays in the collection, behind the one that came back.
  Links->Add(New<DeepLink>("userScreen"));
  Game.Run(0.1f);
  EXPECT_EQ(Opened, "");
  ASSERT_EQ(Links->Count(), 2);
  EXPECT_EQ(Links->At(0)->Path(), "promoCodes");
}

}  // namespace town
