/*
 * Tests the tools of the present town and the switches of the older requests. The first fixture
 * instantiates the tools from their asset and opens them with streams and values of its own, so a
 * test can click in the scene, type keys into the panel and see which rewards are asked for. The
 * second counts the requests that reach the servers of its base fixture.
 */
#include "engine/assets/Assets.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/World.h"
#include "engine/text/TextField.h"
#include "game/api/test/ApiFixture.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/tools/towns/OlderRequests.h"
#include "game/tools/towns/RewardTestObject.h"
#include "game/tools/towns/TovnikTools.h"
#include "game/town/camera/ICameraControl.h"
#include "game/town/rewards/RewardFxUtils.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools {

namespace {

// Stays where it is.
struct StillCamera final : Object, town::ICameraControl {
  void SetNoControl() override {}
  void SetNavigationControl() override {}
  void SetTweenControl(town::TweenControlConfig) override {}
  void SetFollowControl(town::FollowControlConfig) override {}
  void SetDistance(float) override {}
};

struct TovnikToolsTest : testing::Test {
  TovnikToolsTest() {
    Instantiate(The<Assets>().Load<SceneObject>("tools/towns/Tovnik"))
        ->GetComponent<town::map::IDeveloperTools>()
        ->Open({Click, AddTo(Game, New<content::KeyedAssetLoader>()), Camera, Ground, Rewards});
  }

  void Write(const std::string& keys) {
    Canvas()->Owner().GetTransform().Find("Input/Keys")->Owner().GetComponent<TextField>()->SetText(keys);
    PointerEvent press;
    Canvas()
        ->Owner()
        .GetTransform()
        .Find("Input/Create")
        ->Owner()
        .GetComponent<ui::quor::UiButton>()
        ->OnPointerClick(press);
    // Gives the loads that the press begins some time to end before a test looks at the scene.
    Game.Run(0.2f);
  }

  static Ref<AssetDebugCanvasView> Canvas() { return The<World>().Find<AssetDebugCanvasView>(); }

  // Comes first, so that it is built before the members below and destroyed after them.
  TestGame Game;
  Ref<Command<town::ClickInteraction>> Click = New<Command<town::ClickInteraction>>();
  Ref<Command<town::RewardObtainConfig>> Rewards = New<Command<town::RewardObtainConfig>>();
  // A corner and a size: x goes from -10 to 30 and z from -10 to 5.
  Ref<Property<Rect>> Ground = New<Property<Rect>>(Rect{{-10, -10}, {40, 15}});
  Ref<StillCamera> Camera = New<StillCamera>();
};

}  // namespace

TEST_F(TovnikToolsTest, ModelsFillTheGroundInColumnsAndWhatIsNoneLeavesNoGap) {
  Write("hatch/things/gift hatch/things/gift");
  // Neither the unknown key nor the double blank takes a place, so three models are left of four
  // keys.
  Write("nowhere/at-all  hatch/things/gift");
  std::vector<Vec3> places;
  for (auto& model : The<World>().FindAll<AssetDebugContainerView>())
    places.push_back(model->GetTransform().Position());
  // The third step would reach the far edge.
  EXPECT_THAT(places, testing::UnorderedElementsAre(Vec3(-10, 0, -10), Vec3(-10, 0, -2.5f), Vec3(-1, 0, -10)));
}

TEST_F(TovnikToolsTest, ThePresentGivesFiveRewards) {
  std::vector<size_t> flights;
  AddTo(Game, Rewards->Subscribe([&](const town::RewardObtainConfig& config) {
    flights.push_back(town::RewardFxUtils::RewardToRewardFx(config.Rewards).size());
  }));
  // Stands for an object that gives no rewards; if it gave some, there would be two entries in the
  // list.
  Click->Execute({.Data = Camera});
  Click->Execute({.Data = The<World>().Find<RewardTestObject>()});
  // One entry, as one click counted, and 5 in it: of six rewards, the one of type None has no
  // flight.
  EXPECT_THAT(flights, testing::ElementsAre(5));
}

struct OlderRequestsTest : api::ApiFixture {};

TEST_F(OlderRequestsTest, BothAreSentInTheSameFrame) {
  auto tester = Game.Blank<TestWebReq>();
  tester->CanApiStart = tester->CanApiTovnik = true;
  Game.Frame();
  Game.Frame();
  // Still one of each after two frames: a switch that is set once must not send twice.
  EXPECT_EQ(Servers->Count("v1/start"), 1);
  EXPECT_EQ(Servers->Count("v1/tovnik"), 1);
}

}  // namespace tools
