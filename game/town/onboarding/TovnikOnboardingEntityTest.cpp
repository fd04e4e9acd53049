/*
 * Plays the guided steps against a scripted backend and a real event queue. Each test makes a
 * GuidedTown, changes its Ctx or its fields, and only then calls Open, which builds the entity,
 * queues a last event behind it and runs the game. The tests then read what the callbacks have
 * recorded: the dialogues, the purchases, the calls to the backend, and whether the queue got as
 * far as that last event.
 */
#include "game/town/onboarding/TovnikOnboardingEntity.h"

#include <gmock/gmock.h>

#include "engine/test/TestGame.h"
#include "game/analytics/test/RecordedAnalytics.h"
#include "game/network/test/ScriptedBackend.h"
#include "game/town/gameevents/GameEventsEntity.h"
#include "game/town/hud/OpenHUDGameEvent.h"
#include "game/town/ui/test/TestUi.h"

namespace town::onboarding {

namespace {

using data::DistrictType;
using testing::ElementsAre;

// Keeps the greeting flag as it was set, and its zoom is done at once, so the greeting goes
// straight on to the dialogue.
class StillArchitect final : public Object, public attractions::IArhitector {
 public:
  bool IsGreating() const override { return _isGreating; }
  void SetGreating(bool isGreating) override { _isGreating = isGreating; }
  Task<> Zoom() override { return Task<>::Done(); }

 private:
  bool _isGreating = false;
};

// A town in which the first dialogue is closed at once and all others stay open.
class GuidedTown {
 public:
  explicit GuidedTown(std::string currentStep) {
    // The factory knows no step called "from_the_future", so this list also checks that such a
    // name doesn't stop the ones after it.
    Ctx.OnboardingSteps = {{"first_district", "from_the_future", "place_mission", "mini_games"}, currentStep};
    // Moves the player past the unknown step, straight to the mission.
    Backend->Answer("first_district/advancement", R"({"currentStep": "place_mission"})");
    Backend->Answer("place_mission/advancement", R"({"currentStep": "mini_games"})");
    AddTo(Game, Ctx.SetCustomHudRouteState->Subscribe([this](const RouteState& hud) { NextHud = hud.Widgets; }));
  }

  void Open() {
    AddTo(Game, New<TovnikOnboardingEntity>(Ctx));
    // At the lowest priority it gets its turn only when no step holds the queue, so IsQueueFree
    // tells whether the guidance has let go.
    auto last = New<OpenHUDGameEvent>({[this] { IsQueueFree = true; }});
    Queue->Add(last, GameEventPriority::Minimal);
    Queue->Run();
    Game.Run(1);
  }

  // Members are initialised in the order of their declaration: Game comes first because Ui and
  // Queue are built with it, and Ctx last because it takes from those above.
  TestGame Game;
  TestUi Ui{Game};
  Ref<network::ScriptedBackend> Backend = New<network::ScriptedBackend>();
  Ref<analytics::RecordedAnalytics> Reports = New<analytics::RecordedAnalytics>();
  Ref<GameEventsEntity> Queue = AddTo(Game, New<GameEventsEntity>());
  Ref<Command<>> RewardReceived = New<Command<>>();
  std::vector<std::string> Dialogues;
  std::vector<map::PurchaseConfig> Purchases;
  // What the HUD has the next time that it opens.
  WidgetIds NextHud;
  bool IsQueueFree = false, IsMapBusy = false, AreMissionsKnown = true;
  std::optional<shop::CardData> Card = shop::CardData{.Id = 7};
  Ref<Property<bool>> IsMainScreenIdle = New<Property<bool>>(true), IsAdmiring = New<Property<bool>>(false);

  OnboardingCtx Ctx{
      .Analytics = Reports,
      .NetworkClient = Backend->Client(),
      .GameEvents = Queue,
      .IsOnboardingEnabled = New<Property<bool>>(false),
      .UserLevel = 1,
      .StepsDependencies = network::TovnikOnboarding::StepsDependencies(),
      .UiCommon = Ui.Root,
      .IsMainScreenIdle = IsMainScreenIdle,
      .GetShowDialogueTask =
          [this](std::string id) {
            Dialogues.push_back(id);
            // Nobody completes the second task, so a step that opens such a dialogue stays in it
            // and keeps the queue.
            return id == "first_district" ? Task<>::Done() : CompletionSource<>().GetTask();
          },
      .Arhitector = New<StillArchitect>(),
      .HighlightWidget = New<Command<std::string, bool>>(),
      .EnableClickCatcher = Ui.EnableClickCatcher,
      .SetCustomHudRouteState = New<Command<RouteState>>(),
      .PlacedDistrictTypes = New<map::DistrictCounts>(),
      .IsDistrictBuilt = New<Command<map::DistrictEditingCompleteEvent>>(),
      .GetFirstRegularDistrictData = [this] { return Task<std::optional<shop::CardData>>::Done(Card); },
      .CanAfford = [](const shop::CardData&) { return true; },
      .GetKnownCard = [](int64_t) { return std::nullopt; },
      .PurchaseMapItem = [this](const map::PurchaseConfig& purchase) { Purchases.push_back(purchase); },
      .IsMapBusy = [this] { return IsMapBusy; },
      .MapItemPlaced = New<Command<>>(),
      .IsAdmiring = IsAdmiring,
      .RewardReceived = RewardReceived,
      .MissionDetailsButtonOverride = New<Property<Ref<Command<>>>>(),
      .AwaitMissions = [this] { return Task<bool>::Done(AreMissionsKnown); },
      .FindMission = [](std::string_view) { return nullptr; },
  };
};

}  // namespace

TEST(GuidedSteps, BeginAtTheCurrentOneUnlessThePlayerKnowsTheirWay) {
  struct Case {
    const char* Step;
    int Level;
    DistrictType Placed;
    std::vector<std::string> Dialogues;
    int Completions;
  };
  // The first two cases are the two sides of the level limit. The last one has nothing left to
  // show, so even a Content district brings no completion request.
  for (auto& [step, level, placed, dialogues, completions] : std::vector<Case>{
           {"first_district", 2, DistrictType::Centre, {"first_district"}, 0},
           {"first_district", 3, DistrictType::Centre, {}, 1},
           // They have a district, and no such mission: two steps pass without a word.
           {"first_district", 2, DistrictType::Tovnik, {"mini_games"}, 0},
           {"mini_games", 9, DistrictType::Tovnik, {"mini_games"}, 0},
           {"mini_games", 2, DistrictType::Content, {}, 1},
           {"mini_games", 2, DistrictType::Transactions, {}, 1},
           {"finished", 1, DistrictType::Content, {}, 0},
       }) {
    SCOPED_TRACE(fmt::format("{} at level {} with {}", step, level, NameOf(placed)));
    GuidedTown town(step);
    // The entity gets a copy of Ctx, so a plain value such as the level has to be set before Open.
    town.Ctx.UserLevel = level;
    town.Ctx.PlacedDistrictTypes->Add(placed, 1);
    town.Open();
    EXPECT_EQ(town.Dialogues, dialogues);
    EXPECT_EQ(town.Backend->CallsTo("completion"), completions);
    // In these cases a dialogue opens just when guidance is on, and the open dialogue then holds
    // the queue.
    EXPECT_EQ(town.Ctx.IsOnboardingEnabled->Value(), !dialogues.empty());
    EXPECT_EQ(town.IsQueueFree, dialogues.empty());
  }
}

TEST(GuidedSteps, TheFirstDistrictIsAskedForUntilItStandsAndNeedsNoReward) {
  GuidedTown town("first_district");
  town.Open();
  // The greeting was closed at once, so the step has already come to the placement.
  EXPECT_EQ(town.Reports->Last(), R"({"step":"first_district","step_number":1,"sub_step":"first_district_placement"})");
  // The first request goes out at once and the next after 3 idle seconds, so there are two after
  // the 1 of Open and these 3.
  town.Game.Run(3);
  ASSERT_EQ(town.Purchases.size(), 2) << "The map has dropped the first";
  // A busy map sets the idle time back to 0 at each poll, so even 20 seconds bring no third
  // request.
  town.IsMapBusy = true;
  town.Game.Run(20);
  ASSERT_EQ(town.Purchases.size(), 2);
  EXPECT_TRUE(town.Purchases[1].NoCancel);

  // Confirming ends the requests, but the step still waits until the district is counted.
  town.Purchases[1].OnPurchaseConfirmed();
  town.Game.Run(1);
  // The step starts to wait for a reward only once the district stands, so it misses this one.
  town.RewardReceived->Execute();
  town.Ctx.PlacedDistrictTypes->Add(DistrictType::Tovnik, 1);
  town.Game.Run(3);
  EXPECT_EQ(town.Backend->CallsTo("advancement"), 0) << "That reward came before the district";
  // With the 3 seconds before, the 5 that follow exceed the longest wait for a reward, which is 6.
  // From then on only the admiring holds the step back.
  town.IsAdmiring->Set(true);
  town.Game.Run(5);
  EXPECT_THAT(town.Dialogues, ElementsAre("first_district")) << "The player looks at the district";
  town.IsAdmiring->Set(false);
  // The district's step ends, the mission's passes because FindMission finds nothing, and the
  // minigames' dialogue opens.
  town.Game.Run(1);
  EXPECT_THAT(town.Dialogues, ElementsAre("first_district", "mini_games"));
  EXPECT_EQ(town.NextHud, UiWidgetIds::HudWidgets()) << "Nothing has opened the one for the placement";
}

TEST(GuidedSteps, OneThatCannotBePlayedFreesTheTownAndIsKeptForTheNext) {
  for (auto* step : {"first_district", "place_mission"}) {
    GuidedTown town(step);
    // The missing card stops the first step, and the unknown missions stop the second.
    town.Card.reset();
    town.AreMissionsKnown = false;
    town.Open();
    EXPECT_TRUE(town.IsQueueFree) << step;
    EXPECT_FALSE(town.Ctx.IsOnboardingEnabled->Value()) << step;
    EXPECT_EQ(town.Backend->CallsTo("advancement"), 0) << step;
    // The comparison gives 1 or 0: the missing card is logged as one error, the unknown missions
    // as none.
    EXPECT_EQ(town.Game.TakeErrors().size(), step == std::string("first_district"));
  }
}

TEST(GuidedSteps, ARefusedAdvancementFreesTheTown) {
  GuidedTown town("place_mission");
  // The refusal leaves no step current, so the minigames, though queued, never open their
  // dialogue.
  town.Backend->Refuse("place_mission/advancement");
  town.Open();
  EXPECT_THAT(town.Dialogues, ElementsAre());
  EXPECT_TRUE(town.IsQueueFree);
}

}  // namespace town::onboarding
