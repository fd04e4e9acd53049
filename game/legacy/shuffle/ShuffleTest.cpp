/*
 * Plays the shuffle mode on a small map, from the hold on a building to the moment the screen is
 * left. Holds, taps and ticks are sent as stream events to a ShuffleEntity, and Places() turns the
 * resulting map into text that can be compared. Game.Run gives animations and delayed steps their
 * time, so a check made without it sees only what happened at once. BuildMode, TapPerform and
 * Buildings come from the base fixture.
 */
#include "engine/collide/BoxCollider.h"
#include "engine/tasks/Waits.h"
#include "game/legacy/events/StateMachineEvent.h"
#include "game/legacy/products/BuildingApplyButton.h"
#include "game/legacy/products/test/MapOfProducts.h"
#include "game/legacy/regions/IRegionFocus.h"
#include "game/legacy/shuffle/ShuffleEntity.h"
#include "game/minigames/frame/mediator/TutorialFlow.h"
#include "game/town/map/decors/feedback/DecorMoveUiView.h"
#include "game/ui/quor/common/UiSceneConstraint.h"
#include "game/ui/zorvik/screens/test/TestMenus.h"

namespace legacy {

namespace {

using core::BuildModeType;
using enum core::HoldState;

// Remembers the last focused region; an empty name means that none is focused.
struct FocusNoted final : Object, IRegionFocus {
  const std::string& FocusedRegion() const override { return Region; }
  void FocusRegion(const std::string& region) override { Region = region; }
  void UnfocusRegion() override { Region.clear(); }

  std::string Region;
};

// House 1 stands on A, house 2 on B, and C is free.
struct ShuffleTest : MapOfProducts {
  ShuffleTest() {
    Buildings->Refresh({House(1, "A"), House(2, "B")});
    Spots->Init(TapPerform);
    auto canvas = Instantiate(The<Assets>().Load<Canvas>("legacy/shuffle/HoldButton"));
    HoldButton = canvas->GetTransform().Find("Marker")->Owner().GetComponent<town::map::DecorMoveUiView>();
    // The marker is positioned through its constraint, which is given the canvas before any hold
    // can move it.
    HoldButton->SceneConstraint()->SetCanvas(canvas);
    // Menus is a member and therefore ready before this body runs.
    auto machine = The<World>().Find<core::graph::StateMachine>();
    AddTo(Game, New<ShuffleEntity>({
                    .ShuffleModeFeatureEnabled = IsOn,
                    .HoldPerform = Held,
                    .TapPerform = TapPerform,
                    .Buildings = Buildings,
                    .Spots = Spots,
                    .RegionFocus = Focus,
                    .BuildMode = BuildMode,
                    .IsMainScreenIdle = IsIdle,
                    .IsScreenShown = AddTo(Game, New<StateMachineEvent>(machine, "shuffle_idle"))->IsEventActive(),
                    .TickClicked = Ticked,
                    .HoldButton = HoldButton,
                    .ActiveBuildingMeta = InHand,
                    .SpotClicked = New<Command<Ref<SpotView>>>(),
                }));
    Game.Run(0.2f);
  }

  void Hold(int64_t id) {
    // Both states are sent with no time between them, so the button's own animation plays no part
    // in entering the mode.
    for (auto state : {Started, Performed}) Held->Execute({.State = state, .Data = View(id)});
  }
  void Tap(const Ref<Object>& thing) {
    TapPerform->Execute(thing);
    // Leaves time for a lift and a landing; a shorter run could end with the building still
    // moving, and the next tap would be refused.
    Game.Run(1.5f);
  }
  void TapSpot(const char* name) { Tap(Spots->GetSpot(name)); }
  void Approve() {
    // There is a button only after the building in hand has landed on a spot.
    The<World>().Find<BuildingApplyButton>()->Click();
    Game.Frame();
  }
  void Leave() {
    Menus.GoTo("main_screen_show");
    Game.Run(1.5f);
  }

  // Such as "1A 2B".
  std::string Places() {
    // In "1B 2- ?A?C" house 2 has no spot, and A and C offer themselves. Each building is followed
    // by a space, so a map without offers reads "1A 2B " with the space at its end.
    std::string places;
    for (auto& view : Buildings->GetProductViews()) {
      places += fmt::format("{}{} ", view->ProductId, view->IsPlaced() ? view->Spot()->Name() : "-");
      // A building on its spot counts as raised above a height of 0.01, which tells one that
      // floats from one that is set down.
      bool isUp = view->IsPlaced() && view->AnimationContainer()->LocalPosition().y > 0.01f;
      if (isUp) places += "(up) ";
    }
    for (auto& [name, spot] : Spots->Spots()) {
      if (spot->Marker()->IsActive()) places += "?" + name;
    }
    return places;
  }

  ui::zorvik::TestMenus Menus{Game, "main_screen_idle - shuffle_idle - main_screen_show - main_screen_idle"};
  Ref<SpotsController> Spots = SpotsController::Instance();
  Ref<Command<>> Ticked = New<Command<>>();
  Ref<Command<core::HoldEvent>> Held = New<Command<core::HoldEvent>>();
  Ref<FocusNoted> Focus = New<FocusNoted>();
  Ref<Property<bool>> IsOn = New<Property<bool>>(true), IsIdle = New<Property<bool>>(true);
  Ref<Property<std::optional<api::MetaData>>> InHand = New<Property<std::optional<api::MetaData>>>();
  Ref<town::map::DecorMoveUiView> HoldButton;
};

}  // namespace

TEST_F(ShuffleTest, WhoeverLeavesFindsAllAsItWas) {
  Hold(1);
  EXPECT_EQ(Menus.State(), "shuffle_idle");
  // The id in the metadata differs from the product id: 10 belongs to house 1 and 20 to house 2.
  EXPECT_EQ(InHand->Value()->Id, 10);
  Game.Run(1);
  EXPECT_EQ(Places(), "1A (up) 2B ?C");
  TapSpot("C");
  EXPECT_EQ(Places(), "1C 2B ?A");
  // The refresh still names A for house 1, yet must not pull it off C while the player is trying
  // places.
  Buildings->Refresh({House(1, "A"), House(2, "B")});
  EXPECT_EQ(Places(), "1C 2B ?A") << "The backend has told where they belong";
  // Two full moves are followed by one that is cut off after 0.1, so the screen is left while
  // house 1 is between spots.
  TapSpot("A");
  TapSpot("C");
  // It may also be on its way.
  TapPerform->Execute(Spots->GetSpot("A"));
  Game.Run(0.1f);
  // The return is delayed too: moved buildings lift first, and after a pause they are set down at
  // their old places.
  Leave();
  EXPECT_EQ(Places(), "1A 2B ");
  EXPECT_GT(View(1)->Owner().GetComponent<BoxCollider>()->Size().x, 5) << "It can be tapped again";
  EXPECT_EQ(BuildMode->Value(), BuildModeType::None);
  EXPECT_FALSE(InHand->Value());
  EXPECT_EQ(Focus->Region, "");

  // House 2 floats but hasn't left B, so it only has to fall back and no change of place is
  // needed.
  Hold(2);
  Game.Run(1);
  Leave();
  EXPECT_EQ(Places(), "1A 2B ") << "It was only lifted";

  // Outside the mode the tick is ignored, and the menus stay where Leave has put them.
  Ticked->Execute();
  EXPECT_EQ(Menus.State(), "main_screen_show") << "There is nothing to be done with";
  Hold(1);
  TapSpot("C");
  Ticked->Execute();
  EXPECT_EQ(Menus.State(), "main_screen_show");
  Game.Run(1.5f);
  EXPECT_EQ(Places(), "1A 2B ");
}

TEST_F(ShuffleTest, TwoBuildingsChangePlacesUntilThePlayerIsDone) {
  Hold(1);
  // House 1 goes from A to B while house 2 comes into the hand, which leaves A and C free.
  Tap(View(2));
  EXPECT_EQ(Places(), "1B 2- ?A?C");
  EXPECT_EQ(InHand->Value()->Id, 20);
  // House 1 has landed, but it is no longer the one in hand, so its landing offers no approval.
  EXPECT_FALSE(The<World>().Find<BuildingApplyButton>()) << "One is still in hand";
  // House 2 comes from the hand and lands without lifting first. It is the active one, so now the
  // button exists.
  TapSpot("A");
  EXPECT_EQ(Places(), "1B 2A ?C");
  Approve();
  EXPECT_EQ(Menus.State(), "main_screen_show");
  Game.Run(2);
  EXPECT_EQ(Places(), "1A 2B ");
}

TEST_F(ShuffleTest, TheOneInHandComesBackWhereTheOtherStands) {
  Hold(1);
  Tap(View(2));
  // House 2 is in hand without a spot, so house 1 has to leave B before house 2 can land there.
  // House 1 is then in hand, though it began the mode there as well.
  Tap(View(1));
  EXPECT_EQ(Places(), "1- 2B ?A?C") << "It makes room first";
  // House 2 is home already. House 1 has no spot to lift from and is simply set down on A.
  Leave();
  EXPECT_EQ(Places(), "1A 2B ");

  Hold(1);
  // A tap on the building in hand puts it down on its own spot, and that landing brings the button
  // for Approve.
  Tap(View(1));
  EXPECT_EQ(Places(), "1A 2B ?C");
  Approve();
  EXPECT_EQ(Menus.State(), "main_screen_show");
}

TEST_F(ShuffleTest, OneThatGoesWhileItIsInHandCantBePutAnywhere) {
  Hold(1);
  // House 1 disappears while it is still the active one. The tap on C finds no view for its
  // product and does nothing, and the rollback skips it.
  Buildings->Refresh({House(2, "B")});
  TapSpot("C");
  EXPECT_TRUE(IsFree("C"));
  Leave();
  EXPECT_EQ(The<World>().FindAll<BuildingView>().size(), 1u);
}

TEST_F(ShuffleTest, OnlySomeBuildingsComeLooseAndOnlyOverTheBareTown) {
  // Sends a complete hold and expects neither the button nor a change of state. Each condition is
  // undone before the next is tried, so that a refusal has a single cause.
  auto staysPut = [&](const char* why) {
    Hold(1);
    EXPECT_FALSE(HoldButton->Owner().IsActive()) << why;
    EXPECT_EQ(Menus.State(), "main_screen_idle") << why;
  };
  IsOn->Set(false);
  staysPut("the toggle is off");
  IsOn->Set(true);
  IsIdle->Set(false);
  staysPut("a menu is open");
  IsIdle->Set(true);
  auto& tutorial = The<minigames::frame::TutorialFlow>();
  tutorial.PlayingTutorial = true;
  staysPut("the player is being taught");
  tutorial.PlayingTutorial = false;
  BuildMode->Set(BuildModeType::BuildMode);
  staysPut("something else is being placed");
  BuildMode->Set(BuildModeType::None);
  // 10 isn't among the allowed sizes 2, 4 and 8.
  View(1)->MetaData.Size = 10;
  staysPut("it is the player's house");
  // An allowed size again, so that only the asset key can be the reason for the next refusal.
  View(1)->MetaData.Size = 4;
  View(1)->AssetKey = "buildings/glintra_04_03";
  staysPut("everybody looks for it there");

  // House 2 was left unchanged and can start. The cancel hides the button only at the end of its
  // animation, hence the short run before the last check.
  Held->Execute({.State = Started, .Data = View(2)});
  EXPECT_TRUE(HoldButton->Owner().IsActive());
  Held->Execute({.State = Canceled, .Data = View(2)});
  Game.Run(0.3f);
  EXPECT_FALSE(HoldButton->Owner().IsActive());
}

}  // namespace legacy
