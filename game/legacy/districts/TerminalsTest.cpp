/*
 * Tests terminals and stars against a faked backend with three regions: CENTER has a reward
 * waiting, SOUTH's is claimed, and EAST is closed though it has one. Taps go in through Tap, while
 * Shown and Flown record the cards asked for and the rewards sent flying.
 */
#include "engine/assets/Assets.h"
#include "engine/assets/ObjectReader.h"
#include "engine/collide/SphereCollider.h"
#include "engine/scene/World.h"
#include "game/legacy/districts/TerminalView.h"
#include "game/legacy/districts/TerminalsEntity.h"
#include "game/legacy/districts/test/DistrictsFixture.h"
#include "game/legacy/mining/MiningStarView.h"

namespace legacy {

namespace {

using core::BuildModeType;
using testing::ElementsAre;
using testing::IsEmpty;

struct TerminalsTest : DistrictsFixture {
  TerminalsTest() {
    // The members below are made before this body runs, so the entity is already listening when
    // the stats arrive.
    Tell({{"CENTER", "REWARD_ISSUED"}, {"SOUTH", "REWARD_CLAIMED"}, {"EAST", "REWARD_ISSUED"}});
    Update();
    Game.Run(2);
  }

  static Ref<TerminalView> MakeTerminal(const char* region, bool isOpen) {
    // The terminal is a child of the region's object. TerminalsEntity activates the terminal
    // itself, but under an inactive parent it still doesn't run, which is how EAST stays closed.
    Json object = {{"template", "legacy/districts/Terminal"}, {"legacy.TerminalView", {{"RegionId", region}}}};
    auto map = ObjectReader("map.json").ReadOne({{"name", region}, {"active", isOpen}, {"children", {object}}});
    PutIntoScene(map);
    return map->GetTransform().Find("Terminal")->Owner().GetComponent<TerminalView>();
  }

  // Those that can be tapped.
  std::vector<Ref<MiningStarView>> Stars() const {
    auto stars = The<World>().FindAll<MiningStarView>();
    std::erase_if(stars, [](auto& star) {
      // Being visible isn't enough: the collider must run and have a radius above zero.
      auto collider = star->Owner().template GetComponent<SphereCollider>();
      return !collider->IsRunning() || collider->Radius() == 0;
    });
    return stars;
  }

  std::vector<std::string> Shown;
  std::vector<api::RewardType> Flown;
  Ref<Command<Ref<Object>>> Tap = New<Command<Ref<Object>>>();
  Ref<Property<bool>> IsAllowed = New<Property<bool>>(true);
  Ref<Property<BuildModeType>> BuildMode = New<Property<BuildModeType>>();
  Ref<Command<RewardVfxSpawnParams>> Fly = New<Command<RewardVfxSpawnParams>>();
  // Members are initialized in the order they are declared, so all that the entity is given has to
  // stand above it.
  Ref<TerminalView> Center = MakeTerminal("CENTER", true), South = MakeTerminal("SOUTH", true);
  Ref<IDisposable> Flights =
      AddTo(Game, Fly->Subscribe([this](const RewardVfxSpawnParams& flight) { Flown.push_back(flight.RewardType); }));
  Ref<TerminalsEntity> Terminals =
      AddTo(Game, New<TerminalsEntity>({
                      .Terminals = {Center, South, MakeTerminal("EAST", false)},
                      .StarView = The<Assets>().Load<MiningStarView>("legacy/districts/Star"),
                      .TapPerform = Tap,
                      .Mining = Mining,
                      .TapAllowed = IsAllowed,
                      .BuildMode = BuildMode,
                      .RegionsChanged = New<Command<>>(),
                      .ShowDistrict = [this](const std::string& region) { Shown.push_back(region); },
                      .PlayRewardVfx = Fly,
                  }));
};

}  // namespace

TEST_F(TerminalsTest, LeadToTheirCardsAndMakeRoomWhileTheMapIsEdited) {
  ASSERT_EQ(Stars().size(), 1u) << "One region has nothing any more, and one is closed";
  IsAllowed->Set(false);
  Tap->Execute(South);
  // While taps aren't allowed, neither a terminal nor a star responds.
  Tap->Execute(Stars()[0]);
  EXPECT_THAT(Shown, IsEmpty());
  IsAllowed->Set(true);
  Tap->Execute(South);
  EXPECT_THAT(Shown, ElementsAre("SOUTH"));

  auto star = Stars()[0];
  BuildMode->Set(BuildModeType::ShuffleMode);
  Tap->Execute(South);
  Game.Run(1);
  EXPECT_THAT(Stars(), IsEmpty());
  // The star stays in sight and merely lets touches through, so the very same one can be tapped
  // again afterwards.
  EXPECT_TRUE(star->IsShown());
  EXPECT_FALSE(South->Owner().GetComponent<Collider>()->IsRunning());
  BuildMode->Set(BuildModeType::None);
  EXPECT_THAT(Stars(), ElementsAre(star));
  // Still the one card from before, as the tap during editing added none.
  EXPECT_EQ(Shown.size(), 1u);
  EXPECT_EQ(Servers->Count("claim"), 0);
}

TEST_F(TerminalsTest, ShowTheGreatestStarAlsoForMoreThanFourRewards) {
  auto looks = Stars().at(0)->GetTransform().Find("Star/Float/Looks");
  auto shown = [&] {
    std::string names;
    for (int i = 0; i < looks->ChildCount(); ++i) {
      if (looks->Child(i).Owner().IsActive()) names += looks->Child(i).Owner().Name();
    }
    return names;
  };
  // The progress of 0.5 is past the cutoffs 0 and 0.3 but short of 0.7, which makes the second
  // look.
  EXPECT_EQ(shown(), "2");
  // Now 0.5 is past all five cutoffs, more than there are looks. Tell has to follow, since it
  // copies the cutoffs into the answer.
  Cutoffs = {0, 0.1f, 0.2f, 0.3f, 0.4f};
  Tell({{"CENTER", "REWARD_ISSUED"}});
  Update();
  EXPECT_EQ(shown(), "4");
}

TEST_F(TerminalsTest, GiveTheStarBackUnlessTheBackendHasGivenTheReward) {
  Servers->Answer("mining/claim", "{}", 500);
  auto star = Stars().at(0);
  // The second tap comes while the first claim is pending and must not send another, hence the
  // count of 1 below.
  for (int tap = 0; tap < 2; ++tap) Tap->Execute(star);
  EXPECT_THAT(Stars(), IsEmpty()) << "It bursts at once";
  Game.Run(4);
  EXPECT_EQ(Servers->Count("mining/claim"), 1);
  EXPECT_THAT(Flown, IsEmpty());

  Servers->Answer("mining/claim", R"({"status": "REWARD_CLAIMED", "regionName": "CENTER"})");
  // The failed claim has brought a star back, or `at(0)` would throw.
  Tap->Execute(Stars().at(0));
  Game.Run(4);
  EXPECT_THAT(Stars(), IsEmpty());
  using enum api::RewardType;
  // The claim's answer names no loot, so this is what Tell announced: 38 resources, 12 experience
  // and a brush. The 0 action points send nothing flying.
  EXPECT_THAT(Flown, ElementsAre(Resources, Experience, Brush));
}

}  // namespace legacy
