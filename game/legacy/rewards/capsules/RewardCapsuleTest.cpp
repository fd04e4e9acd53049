/*
 * Puts capsules on a real canvas and taps, hides, opens and takes them back, to check what a tap
 * reports, how they scale and move, and that they are used again. The fixture makes the canvas,
 * and its helpers tap a capsule or find one of its parts. Frames are run between the steps
 * wherever layout, input or animation has to catch up.
 */
#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/core/localization/Localize.h"
#include "game/legacy/rewards/capsules/RewardBuilder.h"
#include "game/legacy/rewards/capsules/RewardCapsule.h"
#include "game/legacy/rewards/capsules/RewardGroupView.h"

namespace legacy {

namespace {

using testing::ElementsAre;
using testing::Pair;

struct RewardCapsuleTest : testing::Test {
  RewardCapsuleTest() {
    auto canvas = New<SceneObject>("Canvas", New<RectTransform>());
    canvas->AddComponent<Canvas>();
    The<World>().ActiveScene().Add(canvas);
    Shelf = &canvas->GetTransform();
    Game.Frame();
  }

  void Tap(const Ref<RewardCapsule>& capsule) {
    Game.Tap(Vec2(capsule->GetRect().ToWorld({0, 0, 0})));
    Game.Frame();
  }
  // Goes by the path inside the template, so a part that is renamed or moved there has to be
  // changed here too.
  static Transform& PartOf(const Ref<RewardCapsule>& capsule, std::string_view name) {
    return *capsule->GetTransform().Find(fmt::format("Body/Glass/{}", name));
  }

  TestGame Game;
  Ref<Transform> Shelf;
};

}  // namespace

TEST_F(RewardCapsuleTest, TellsWhatIsTappedWithTheCountThatItShows) {
  std::vector<std::pair<RewardType, int>> clicks;
  auto capsule = RewardBuilder::Spawn(RewardType::Hook, {40, 54}, *Shelf);
  // Kept as a function because SetReward drops the callback, and the test has to set it a second
  // time.
  auto listen = [&] { capsule->Clicked = [&](RewardType type, int count) { clicks.emplace_back(type, count); }; };
  listen();
  Tap(capsule);
  capsule->SetCount(3);
  Tap(capsule);
  capsule->SetReward(RewardType::Brush);
  // Nobody listens at this tap, which is why four taps make only three clicks.
  Tap(capsule);
  listen();
  Tap(capsule);
  EXPECT_THAT(clicks, ElementsAre(Pair(RewardType::Hook, -1), Pair(RewardType::Hook, 3), Pair(RewardType::Brush, -1)));
}

TEST_F(RewardCapsuleTest, IsAsLargeAsItIsToBeAlsoWhenItWasHiddenAtOnce) {
  auto scale = [](const Ref<RewardCapsule>& capsule) { return capsule->GetTransform().Find("Body")->LocalScale().x; };
  auto seen = RewardBuilder::Spawn(RewardType::Hook, {40, 54}, *Shelf);
  Game.Frame();
  auto hidden = RewardBuilder::Spawn(RewardType::Hook, {40, 54}, *Shelf);
  // The second capsule is hidden before a frame has run since it was spawned. When it is shown
  // again, OnEnable has to fit it to its size.
  for (bool isShown : {false, true}) {
    Shelf->Owner().SetActive(isShown);
    Game.Frame();
  }
  EXPECT_EQ(scale(hidden), scale(seen));
}

TEST_F(RewardCapsuleTest, AnEmptyOneOpensAsItComesNearAndAClosedOneNever) {
  for (bool isEmpty : {true, false}) {
    auto capsule = RewardBuilder::Spawn(RewardType::Resources, {70, 100}, *Shelf, isEmpty);
    auto& lid = PartOf(capsule, "Lid");
    auto heightAt = [&](float nearness) {
      capsule->SetPosition(nearness);
      return lid.LocalPosition().y;
    };
    // For the one that isn't empty all three heights are the same, so the check of the midpoint
    // holds for it as well.
    float closed = heightAt(0), half = heightAt(0.7f), open = heightAt(1);
    // Asked after it was fully open, so this also shows that moving away closes it again.
    EXPECT_EQ(heightAt(0.4f), closed);
    EXPECT_EQ(open > closed, isEmpty);
    EXPECT_NEAR(half, (closed + open) / 2, 0.01f);
    EXPECT_EQ(PartOf(capsule, "Icon").Owner().GetComponent<Image>()->IsEnabled(), !isEmpty);
  }
}

TEST_F(RewardCapsuleTest, ALivelyOneSwaysAndJumpsAndComesToRest) {
  auto capsule = RewardBuilder::Spawn(RewardType::Resources, {70, 100}, *Shelf);
  auto& body = *capsule->GetTransform().Find("Body");
  auto& lid = PartOf(capsule, "Lid");
  float rest = lid.LocalPosition().y;
  Game.Run(1);
  // A second has passed and it is still straight: a capsule doesn't sway until it is told to.
  EXPECT_EQ(body.LocalAngles().z, 0);
  capsule->SetLively(true);
  Game.Run(1);
  EXPECT_NE(body.LocalAngles().z, 0);
  Tap(capsule);
  // Short enough to fall within the punch, which lasts 0.2 seconds by default.
  Game.Run(0.05f);
  EXPECT_NE(lid.LocalPosition().y, rest);
  // Switched off in the middle of the jump. No frame runs before the checks, so everything has to
  // be back at once.
  capsule->SetLively(false);
  EXPECT_EQ(body.LocalAngles().z, 0);
  EXPECT_NEAR(lid.LocalPosition().y, rest, 0.01f);
}

TEST_F(RewardCapsuleTest, ARewardGivesOneForEachKindInTheirOrderAndTakesAllBack) {
  api::RewardData reward{.Experience = 20, .Resources = 5};
  // With a limit of 2 the hooks are left out. Resources come first although experience is named
  // first above.
  reward.Match3Items = {{RewardType::Hook}, {RewardType::Hook}};
  for (int round = 0; round < 2; ++round) {
    auto capsules = RewardBuilder::Spawn(reward, {40, 54}, *Shelf, false, 2);
    ASSERT_EQ(capsules.size(), 2u);
    EXPECT_EQ(capsules[0]->Type(), RewardType::Resources);
    EXPECT_EQ(capsules[1]->Type(), RewardType::Experience);
    EXPECT_EQ(capsules[1]->Count(), 20);
    // This one isn't in the returned list, so Despawn has to go by what is in the container.
    RewardBuilder::Spawn(RewardType::Hook, {40, 54}, *Shelf, true);
    RewardBuilder::Despawn(*Shelf);
    EXPECT_EQ(Shelf->ChildCount(), 0);
  }
  // Each round needs three at once. Had the second round made new ones, there would be six.
  EXPECT_EQ(The<World>().FindAll<RewardCapsule>(World::Including::Inactive).size(), 3u) << "they are used again";
}

TEST_F(RewardCapsuleTest, OnlyWhatCannotBeClaimedExplainsItself) {
  using enum api::RewardStatus;
  auto group = Instantiate(The<Assets>().Load<RewardGroupView>("legacy/rewards/Group"), Shelf.Get());
  int clicks = 0, hints = 0;
  AddTo(Game, group->OnClick().Subscribe([&] { ++clicks; }));
  for (auto [status, isExplained] : {std::pair{Available, false}, {Blocked, true}, {Claimed, true}}) {
    SCOPED_TRACE(NameOf(status));
    clicks = hints = 0;
    // Counts only hints about experience, so it also proves that the capsule at index 1 reports
    // its own kind.
    group->SetData({.RewardData = {.Status = status, .Experience = 20, .Resources = 5},
                    .OnRewardHint = [&](RewardType type, int) { hints += type == RewardType::Experience; }});
    Game.Frame();
    // Two capsules of 63 and a gap of 15 between them, 141 in all.
    EXPECT_EQ(group->GetRect().Size().x, 63 * 2 + 15);
    Tap(group->Rewards().at(1));
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(hints, isExplained);
  }
}

TEST_F(RewardCapsuleTest, AllButTheTemporaryBoostHaveAPictureAndTexts) {
  for (auto& member : EnumMembers<RewardType>()) {
    SCOPED_TRACE(member.Name);
    auto* look = RewardBuilder::GetLook(RewardType(member.Value));
    ASSERT_EQ(bool(look), RewardType(member.Value) != RewardType::ActionPointsBoost);
    if (!look) continue;
    EXPECT_TRUE(look->RewardSprite);
    // A header that still contains this piece of a key is taken for one without a text.
    EXPECT_THAT(Localize(look->HeaderKey()).ToString(), testing::Not(testing::HasSubstr("ui_rewhint")));
  }
}

}  // namespace legacy
