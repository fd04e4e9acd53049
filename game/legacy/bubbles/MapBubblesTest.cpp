/*
 * Tests how bubble targets are handed out and how bubbles over them show, hide and take taps. The
 * first two tests drive the target provider alone. The others use a fixture that puts a
 * TovnikBubblesEntity on top of it, with commands that stand in for the rest of the map. Most
 * steps are followed by some game time, since releases and hiding take effect only as frames pass.
 */
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "engine/streams/MessageBroker.h"
#include "game/content/TransformContent.h"
#include "game/legacy/bubbles/BubblesConfig.h"
#include "game/legacy/bubbles/TovnikBubblesEntity.h"
#include "game/legacy/bubbles/test/TestBubbles.h"
#include "game/legacy/camera/test/MapCamera.h"
#include "game/legacy/mining/MiningStarView.h"
#include "game/legacy/products/Products.h"
#include "game/legacy/regions/Bounds.h"

namespace legacy {

using core::BuildModeType;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;
using ui::bubbles::BubbleView;

TEST(BubbleTargets, NobodyIsHandedOutTwice) {
  TestGame game;
  TestBubbles bubbles(game, 3);
  auto& targets = *bubbles.Targets;
  auto first = targets.TryReserveTargets(1);
  auto others = targets.TryReserveTargets(5);
  // Three people exist and one is taken, so asking for five gives the remaining two.
  EXPECT_THAT(others, SizeIs(2));
  EXPECT_FALSE(std::ranges::count(others, first.at(0)));
  EXPECT_THAT(targets.TryReserveTargets(1), IsEmpty());

  // While the products are looked up there is nobody, and whoever was taken before stays it.
  targets.ReleaseTarget(first.at(0));
  The<MessageBroker>().Publish(ProductsRefreshRequestMessage());
  EXPECT_FALSE(targets.IsBubbleTargetsReady());
  EXPECT_THAT(targets.TryReserveTargets(1), IsEmpty());
  The<MessageBroker>().Publish(ProductsRefreshedResponseMessage());
  // Only the first one was released, so a single target is free although all three are listed
  // again. The other two remain reserved through the refresh.
  EXPECT_THAT(targets.TryReserveTargets(3), SizeIs(1));
}

TEST(BubbleTargets, RequestsAreServedInTheirOrderByWhoeverComesOrIsReleased) {
  TestGame game;
  TestBubbles bubbles(game, 1);
  auto& targets = *bubbles.Targets;
  // The only person is reserved at the start, so the requests below have to wait for a newcomer or
  // a release.
  auto only = targets.TryReserveTargets(1).at(0);
  std::vector<Ref<IBubbleTarget>> taken;
  auto withdrawn = New<BubbleTargetRequest>([](auto&) { return true; });
  auto refusing = New<BubbleTargetRequest>([](auto&) { return false; });
  auto wanting = New<BubbleTargetRequest>([&](auto& target) {
    taken.push_back(target);
    return true;
  });
  for (auto& request : {withdrawn, refusing}) targets.RequestTargets(request);
  // The queue now holds withdrawn, refusing, wanting and wanting again.
  targets.RequestTargets(wanting, 2);
  withdrawn->Invalidate();

  // The newcomer passes over the withdrawn request, is turned down by the refusing one and goes to
  // the first entry of the wanting one. One entry is left.
  auto newcomer = bubbles.Spawn();
  EXPECT_THAT(taken, ElementsAre(newcomer));
  targets.ReleaseTarget(only, 2);
  game.Run(1);
  EXPECT_THAT(taken, SizeIs(1));
  // Together with the second before, this makes 2.1 seconds, just past the delay of 2.
  game.Run(1.1f);
  EXPECT_THAT(taken, ElementsAre(newcomer, only));

  // Both wanting entries are used up by now, so nobody claims this one and it stays free to be
  // reserved.
  auto last = bubbles.Spawn();
  EXPECT_THAT(targets.TryReserveTargets(3), ElementsAre(last));
}

namespace {

struct MapBubblesTest : testing::Test {
  void SetUp() override {
    AddTo(Game,
          New<TovnikBubblesEntity>({
              .TapPerform = Tapped,
              .BubbleTapPerform = Bubbles.Tapped,
              .ShowBubble = Bubbles.ShowBubble,
              .HideBubble = Bubbles.HideBubble,
              .BubblesConfig = The<Assets>().Load<BubblesConfig>("config/legacy/BubblesConfig"),
              .HideAreas =
                  AddTo(Game, content::AsTemplateContent(The<Assets>().Load<BoundsGroup>("legacy/bubbles/HideAreas")))
                      ->Get(),
              .GetTargetByTransform = [this](auto& place) { return Bubbles.Targets->GetTargetByTransform(place); },
              .BuildMode = BuildMode,
          }));
    AddTo(Game, Bubbles.Tapped->Subscribe([this] { ++Taps; }));
  }
  int Visible() const { return int(The<World>().FindAll<BubbleView>().size()); }
  // Goes straight to the command, without a pointer or a collider, so these tests cover what the
  // entity does with a tap and not how it is found.
  void Tap() { Tapped->Execute(Person.As<Object>()); }

  // The order matters: Bubbles is built with Game, and Person is taken out of Bubbles.
  TestGame Game;
  TestBubbles Bubbles{Game, 1};
  Ref<IBubbleTarget> Person = Bubbles.People.front();
  Ref<Command<Ref<Object>>> Tapped = New<Command<Ref<Object>>>();
  Ref<Property<BuildModeType>> BuildMode = New<Property<BuildModeType>>();
  int Taps = 0;
};

}  // namespace

TEST_F(MapBubblesTest, ABubbleMakesWayWhereSomethingElseMattersMore) {
  Bubbles.ShowBubble->Execute({"a", "BubbleViewMystery", Person->BubbleTransform(), true});
  Game.Run(1);
  EXPECT_EQ(Visible(), 1);
  Tap();
  EXPECT_EQ(Taps, 1);

  // The middle of the first hide area. Moving the person there makes their bounds reach into it.
  auto area = The<World>().Find<BoundsGroup>()->Bounds().front()->GetTransform().Position();
  Person->BubbleTransform()->SetPosition(area);
  Game.Run(1);
  EXPECT_EQ(Visible(), 0);
  // The person is still there to be tapped, but a tap on a hidden bubble must not be passed on, so
  // the count stays at 1.
  Tap();
  EXPECT_EQ(Taps, 1);

  Person->BubbleTransform()->SetPosition({0, 0, 0});
  Game.Run(1);
  EXPECT_EQ(Visible(), 1);
  // The bubble stays visible here; it is the build mode alone that holds back the tap.
  BuildMode->Set(BuildModeType::ShuffleMode);
  Tap();
  EXPECT_EQ(Taps, 1);

  // Also one that hides at the moment is gone for good.
  Person->BubbleTransform()->SetPosition(area);
  Game.Run(1);
  // This hides by id while the bubble is already hidden by the area. It has to be forgotten too,
  // or it would come back once the person leaves.
  Bubbles.HideBubble->Execute({"a", true});
  Person->BubbleTransform()->SetPosition({0, 0, 0});
  Game.Run(1);
  EXPECT_EQ(Visible(), 0);
}

// Unlike the tests above, this one presses on the screen, so it covers the way from a point to the
// tapped object.
TEST_F(MapBubblesTest, AFingerAnywhereOnABubbleMeansItAndNotTheStarBehind) {
  MapCamera map(Game);
  Ref<Object> touched;
  AddTo(Game, map.Tapped->Subscribe([&](auto& thing) { touched = thing; }));
  Person->BubbleTransform()->SetPosition(map.Focus());
  Person->Activate();
  Bubbles.ShowBubble->Execute({"a", "BubbleViewMystery", Person->BubbleTransform(), true});
  Game.Run(1);

  auto& eye = map.Eye->GetTransform();
  auto balloons = The<World>().FindAll<SpriteRenderer>();
  auto balloon = std::ranges::find(balloons, "Balloon", [](auto& part) { return part->Owner().Name(); });
  auto star = Instantiate(The<Assets>().Load<MiningStarView>("legacy/mining/Star"));
  star->PlayShow();
  // Tried from near and from far, as the place of a bubble on the screen depends on the camera.
  for (float distance : {200.0f, 620.0f}) {
    map.Control->SetPosition(map.Focus() - eye.Forward() * distance);
    Game.Frame();
    // Points near the top, right, left and bottom of the balloon, in its own space.
    for (Vec2 side : {Vec2(0, 0.45f), Vec2(0.38f, 0.08f), Vec2(-0.38f, 0.08f), Vec2(0, -0.4f)}) {
      Vec3 place = (*balloon)->GetTransform().ToWorld(Vec3(side, 0));
      // Pushed 40 units further along the view, the star lies behind the very point that is
      // pressed.
      star->GetTransform().SetPosition(place + eye.Forward() * 40.0f);
      // Two taps in a row would be one that brings the map closer.
      Game.Run(1);
      // Cleared each time, or the hit of an earlier round could pass for this one.
      touched = nullptr;
      Vec2 point(map.Eye->WorldToScreen(place));
      Game.Press(point);
      Game.Move(point);
      Game.Release();
      EXPECT_TRUE(touched && touched == Person.As<Object>()) << distance << ", " << side.x << " " << side.y;
    }
  }
}

TEST_F(MapBubblesTest, WhoeverIsUnknownGetsNoBubble) {
  // This transform belongs to no target, so the lookup gives null and the request ends in an
  // error.
  auto stranger = AddTo(Game, New<content::TransformContent>("Stranger"))->Get();
  Bubbles.ShowBubble->Execute({"a", "BubbleViewMystery", stranger, true});
  Game.ExpectError("TovnikBubblesEntity target for Stranger not found");
  EXPECT_EQ(Visible(), 0);
}

}  // namespace legacy
