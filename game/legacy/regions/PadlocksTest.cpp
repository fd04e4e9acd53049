/*
 * Tests the padlocks with the game's own prefabs and prepared backend answers. The fixture builds
 * the entity before there is any news of regions, so a test calls TellOf first and then finds the
 * padlocks with At. The entity's callbacks write into Told, so one string shows both what happened
 * and in which order.
 */
#include "engine/assets/Assets.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/World.h"
#include "engine/text/Text.h"
#include "game/api/screens/MainScreenParser.h"
#include "game/api/test/ApiFixture.h"
#include "game/legacy/menus/test/TestWaitSign.h"
#include "game/legacy/regions/PadlockEntity.h"

namespace legacy {

namespace {

using core::BuildModeType;

struct Padlocks : api::ApiFixture {
  Padlocks() {
    // The fields declared further down are already set here, since their initializers run before
    // the constructor's body.
    AddTo(Game,
          New<PadlockEntity>({
              .ViewPointsRoot = Points,
              .ViewPool = New<content::TemplatePool<PadlockView>>(
                  The<Assets>().Load<PadlockView>("legacy/regions/Padlock"), &Points->GetTransform(), false),
              .OpenedRegions = New<Property<RegionsConstants::RegionList>>(RegionsConstants::RegionList{"CENTER"}),
              .UserLevel = Level,
              .TapPerform = TapPerform,
              .FeaturedRegions = {{"SOUTH2", HasSouth2}},
              .BuildMode = BuildMode,
              .SetInputLocked = [this](bool isLocked) { Told += isLocked ? "lock " : "unlock "; },
              .OpenDialogue =
                  [this] {
                    // This reads the module at the moment of opening, so data filled in too late
                    // would show up in the string.
                    auto& dialogue = The<PadlockDialogueStatics>();
                    Told += fmt::format("{} {}", dialogue.Unlocked ? "opened" : "closed", dialogue.Level);
                  },
          }));
  }

  void TellOf(tsl::ordered_map<std::string, int> regions) {
    api::MainScreenData screen;
    screen.RegionsWithLevels = std::move(regions);
    The<api::ApiData>().Get<api::MainScreenParser>()->SetData(screen, true);
  }
  // Takes the name of the scene object, such as North, not the id NORTH. Null means that the point
  // has no padlock.
  Ref<PadlockView> At(const char* point) {
    auto* place = Points->GetTransform().Find(point);
    return place->ChildCount() == 0 ? nullptr : place->Child(0).Owner().GetComponent<PadlockView>();
  }
  std::string Tap(const Ref<PadlockView>& padlock) {
    TapPerform->Execute(padlock);
    // Two seconds outlast the fall of 1.33 seconds, after which the dialogue opens.
    Game.Run(2);
    // Told is emptied here, so each tap is judged by itself.
    return std::exchange(Told, "");
  }

  Ref<SceneObject> Points = Instantiate(The<Assets>().Load<SceneObject>("legacy/regions/Padlocks"));
  Ref<Property<int>> Level = New<Property<int>>(5);
  Ref<Command<Ref<Object>>> TapPerform = New<Command<Ref<Object>>>();
  Ref<Property<bool>> HasSouth2 = New<Property<bool>>(false);
  Ref<Property<BuildModeType>> BuildMode = New<Property<BuildModeType>>();
  std::string Told;
};

}  // namespace

TEST_F(Padlocks, OpenTheirRegionAndAllBeforeItOnceTheLevelIsReached) {
  Servers->Answer("v1/user/map/regions", "{}");
  TellOf({{"EAST", 5}, {"NORTH", 8}, {"ELSEWHERE", 2}});
  EXPECT_EQ(Tap(At("North")), "lock unlock closed 8");
  // Level 5 is below 8, so the dialogue comes without a request.
  EXPECT_EQ(Servers->Count("map/regions"), 0);
  Level->Set(8);
  EXPECT_EQ(Tap(At("North")), "lock unlock opened 8");
  // CENTER is open from the start and is left out; the rest of the order up to NORTH is sent.
  EXPECT_THAT(Servers->LastRequest().Url, testing::EndsWith("new=SOUTH,EAST,NORTH"));
  EXPECT_FALSE(At("North")->Owner().IsActive()) << "It has fallen off";

  // Level 8 is enough for East, so the request goes out, but its failure only releases the input:
  // no dialogue opens and the padlock stays.
  Servers->Answer("v1/user/map/regions", "{}", 400);
  EXPECT_EQ(Tap(At("East")), "lock unlock ");
  EXPECT_TRUE(At("East")->Owner().IsActive());
}

TEST_F(Padlocks, TellTheLevelAndShowThatOpeningTakesLong) {
  TellOf({{"EAST", 8}});
  EXPECT_EQ(At("East")->GetTransform().Find("Front/Sign/Level")->Owner().GetComponent<Text>()->GetText(), "8");
  Level->Set(8);

  TestWaitSign sign(Game);
  Servers->Stall("map/regions");
  TapPerform->Execute(At("East"));
  // The sign must still be missing after 0.3 seconds and be there after 0.8 in all, so short waits
  // don't flash it.
  Game.Run(0.3f);
  EXPECT_FALSE(sign.IsSeen());
  Game.Run(0.5f);
  EXPECT_TRUE(sign.IsSeen());
  Servers->Requests.back()->Answer({.Body = "{}"});
  Game.Run(1);
  EXPECT_FALSE(sign.IsSeen());
}

TEST_F(Padlocks, AreThereOnlyForClosedRegionsWhoseToggleIsOn) {
  TellOf({{"SOUTH2", 3}, {"WEST", 3}});
  TellOf({{"EAST", 3}});
  EXPECT_FALSE(At("East")) << "Later news changes nothing";
  EXPECT_FALSE(At("South2")->Owner().IsActive());
  HasSouth2->Set(true);
  EXPECT_TRUE(At("South2")->Owner().IsActive());

  BuildMode->Set(BuildModeType::BuildMode);
  // Level 5 would do for a padlock of 3, so only the build mode stops this tap, and it does so
  // before the input is locked.
  EXPECT_EQ(Tap(At("West")), "");
}

}  // namespace legacy
