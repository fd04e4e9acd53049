/*
 * Runs characters and their minds on a small baked strip of ground, and tests the emoji animation
 * by itself. CharacterLibrary holds one entity that spawns units and one that gives them
 * behaviours; both watch the same IsRunning, and the behaviours read the shared Env. A test spawns
 * a unit, calls Think to set its needs and force a decision, then runs the clock and reads
 * position, behaviour or gate state. Most expected numbers follow from the one-second intervals
 * and the walking speed.
 */
#include <gmock/gmock.h>

#include "engine/animation/Animator.h"
#include "engine/assets/Assets.h"
#include "engine/canvas/RectTransform.h"
#include "engine/files/GameFolder.h"
#include "engine/navigation/test/SketchedGround.h"
#include "engine/scene/Instantiate.h"
#include "engine/tasks/CompletionSource.h"
#include "engine/test/TestGame.h"
#include "game/legacy/characters/behavior/CharacterBehaviorEntity.h"
#include "game/legacy/characters/emoji/EmojiAnimationView.h"
#include "game/legacy/characters/units/CharactersEntity.h"
#include "game/ui/bubbles/UiBubbleView.h"

namespace legacy {
namespace {

using testing::ElementsAre;

// Views come at once, or when the test lets them.
struct TestViews final : Object, IViewBuilder<CharacterView> {
  Task<Ref<CharacterView>> SpawnAsync(std::string assetKey) override {
    // A cancelled wait throws here, before a view is made, so there is nothing to release. The
    // task is taken before suspending, which lets a test empty Loading while a spawn still waits.
    if (Loading) co_await Loading->GetTask();
    auto view = Instantiate(The<Assets>().Load<CharacterView>("widgets/Stroller"));
    // An empty key gives a bare object, which stands for a character that has no animations.
    view->AssignAssetView(assetKey.empty() ? New<SceneObject>()
                                           : Instantiate(The<Assets>().Load<SceneObject>(assetKey)));
    co_return view;
  }
  void Release(const Ref<CharacterView>& view) override {
    view->Owner().Destroy();
    ++Released;
  }

  std::optional<CompletionSource<>> Loading;
  int Released = 0;
};

// A path with a crossing from x = 8 to 11, and a gate over it.
struct CharacterLibrary : testing::Test {
  CharacterLibrary() {
    The<Assets>().AddFolder(MadeFolder() / "catalogs/tovnik2_citizens");
    // The link has to exist before Bake, and it reaches beyond both edges of the crossing, from
    // 7.2 to 11.8.
    auto link = Ground.Extras->AddComponent<NavLink>();
    link->Start = {7.2f, 0, 0.5f};
    link->End = {11.8f, 0, 0.5f};
    Ground.Bake();
    // Goal is read at each call, so a test can redirect the next walk by assigning it.
    Env->GetRandomPoint = [this] { return Goal; };
  }

  Task<Ref<CharacterUnit>> Spawn(int64_t id, float x, bool isInitial = true, std::string key = "characters/baker") {
    return Characters->SpawnCharacter(id, key, isInitial, {x, 0, 0.5f}, {0, 0, 1});
  }
  // Stamina and interests are their positions here.
  Ref<BehaviorContext> Think(const Ref<CharacterUnit>& unit, float stamina) {
    // Does nothing for a unit that has a mind already, so a second Think only sets its needs anew
    // and forces another decision.
    Minds->AddBehavior(unit);
    auto context = Minds->GetCharacterContext(unit);
    context->Stamina.SetPosition(stamina);
    context->EnvInterest.SetPosition(0);
    context->ForceResolve();
    return context;
  }
  std::string_view Doing(const Ref<CharacterUnit>& unit) const {
    return Minds->GetBehavior(unit)->Decisions()->ActiveBehavior()->Value();
  }
  Ref<SpotPointView> AddSpotPoint(float x) {
    auto point = Game.Blank<SpotPointView>();
    // Small enough that the random place within the radius hardly shifts where a visitor ends up.
    point->Radius = 0.2f;
    point->GetTransform().SetPosition({x, 0, 0.5f});
    Env->Grid.AddOrUpdate(point, {x, 0.5f});
    return point;
  }

  TestGame Game;
  SketchedGround Ground{{"########===#########"}};
  Ref<GateView> Gate = Ground.Extras->AddComponent<GateView>();
  Vec3 Goal{19, 0, 0.5f};
  Ref<TestViews> Views = New<TestViews>();
  Ref<Property<bool>> IsRunning = New<Property<bool>>(true);
  Ref<Command<Vec3>> FocusCamera = New<Command<Vec3>>();
  Ref<Command<EmojiParams>> ShowEmoji = New<Command<EmojiParams>>();
  Ref<Command<EnvEvent>> Events = New<Command<EnvEvent>>();
  Ref<EnvironmentContext> Env = New<EnvironmentContext>();
  // One parameter serves all three needs, with a value equal to its position.
  Ref<town::population::ParameterAsset> Straight = New<town::population::ParameterAsset>();
  Ref<CharactersEntity> Characters =
      AddTo(Game, New<CharactersEntity>({FocusCamera, Views, {}, IsRunning, {{{2, 2}, {0.5f, 0.5f}}}}));
  Ref<CharacterBehaviorEntity> Minds =
      AddTo(Game, New<CharacterBehaviorEntity>({{Straight, Straight, Straight}, ShowEmoji, Env, Events, IsRunning}));
};

TEST_F(CharacterLibrary, AProductHasOneCharacterEvenWhenSpawnsOverlapOrFail) {
  Views->Loading.emplace();
  auto failing = Spawn(1, 1);
  // The first spawn is still waiting, yet its product is taken already, so the second gets no
  // unit.
  EXPECT_FALSE(Spawn(1, 2).Result());
  // Loading is emptied before the cancellation, so that later spawns come at once.
  std::exchange(Views->Loading, std::nullopt)->Cancel();
  EXPECT_THROW(failing.Result(), OperationCancelled);

  // The failed spawn has given product 1 free again.
  auto unit = Spawn(1, 3).Result();
  EXPECT_FALSE(Spawn(1, 4).Result());
  EXPECT_THAT(Game.TakeErrors(), testing::Each(testing::HasSubstr("Try create product 1 second time")));
  EXPECT_EQ(Characters->TryGetCharacterUnit(1), unit);
  EXPECT_EQ(Characters->TryGetProductId(unit->View()), 1);

  Characters->ReleaseCharacter(1);
  // The second release finds nothing, which is why Released stays at 1.
  Characters->ReleaseCharacter(1);
  EXPECT_FALSE(Characters->TryGetProductId(unit->View()));
  EXPECT_EQ(Views->Released, 1);

  Views->Loading.emplace();
  auto late = Spawn(2, 1);
  Characters->Dispose();
  // The view arrives after the disposal: it is released at once, which makes 2, and the waiting
  // caller gets a cancellation instead of a unit.
  Views->Loading->Complete();
  EXPECT_THROW(late.Result(), OperationCancelled);
  EXPECT_EQ(Views->Released, 2);
}

TEST_F(CharacterLibrary, ABoughtOneIsFocusedAndLooksAroundIfItCan) {
  std::vector<float> focused;
  AddTo(Game, FocusCamera->Subscribe([&](Vec3 place) { focused.push_back(place.x); }));
  auto old = Spawn(1, 1).Result(), bought = Spawn(2, 3, false).Result(), statue = Spawn(3, 5, false, "").Result();
  // The initial one at 1 is left out; only the two bought ones move the camera.
  EXPECT_THAT(focused, ElementsAre(3, 5));

  for (auto& unit : {old, bought, statue}) Think(unit, 0.2f);
  EXPECT_EQ(Doing(old), "Idle") << "the walk only ties with it";
  EXPECT_EQ(Doing(statue), "Idle");
  // Looking around lasts about 8 seconds, so 7.9 is just before its end and 8.1 just after. By
  // then stamina has grown beyond 0.2, and the walk no longer ties with idling.
  Game.Run(7.9f);
  EXPECT_TRUE(bought->View()->Animator->IsIn("LookAround"));
  Game.Run(0.2f);
  EXPECT_EQ(Doing(bought), "MoveToRandomPoint");
}

TEST_F(CharacterLibrary, AClosedGateIsWaitedAtAndACrossingIsFinished) {
  auto unit = Spawn(1, 4).Result();
  auto& agent = *unit->View()->NavAgent;
  auto mind = Think(unit, 1);
  Game.Run(3);
  // Without stamina the next timed decision would end the walk, but the lock held at the gate
  // skips it.
  mind->Stamina.SetPosition(0);
  Game.Run(3);
  EXPECT_TRUE(unit->AtGate()->Value());
  EXPECT_NEAR(unit->Body()->Position().x, 7, 0.5f);
  EXPECT_GT(unit->View()->GetTransform().Forward().x, 0.99f);
  EXPECT_EQ(Doing(unit), "MoveToRandomPoint") << "it has no second thoughts there";
  EXPECT_FALSE(agent.AreaMask().Contains(NavAreas::Crossing));

  // Restored before the gate opens, since timed decisions count again once the unit has left it.
  mind->Stamina.SetPosition(1);
  Gate->Opened = true;
  Game.Run(1);
  // Closes while the unit is between 8 and 11. It keeps the crossing in its area mask until it is
  // over, or it would be stranded there.
  Gate->Opened = false;
  EXPECT_THAT(unit->Body()->Position().x, testing::AllOf(testing::Gt(8), testing::Lt(11)));
  EXPECT_TRUE(agent.AreaMask().Contains(NavAreas::Crossing));

  Game.Run(6);
  EXPECT_FALSE(unit->AtGate()->Value());
  EXPECT_FALSE(agent.AreaMask().Contains(NavAreas::Crossing));
  // A walker stops half a unit short of its goal, here 19.
  EXPECT_NEAR(unit->Body()->Position().x, 18.5f, 0.1f);
}

TEST_F(CharacterLibrary, ADecisionThatIsForcedAtAGateWaitsUntilItIsCrossed) {
  auto unit = Spawn(1, 6).Result();
  auto mind = Think(unit, 1);
  Game.Run(2);
  // ForceResolve does not ask the lock, so both calls decide although the unit stands at the gate.
  // The first drops the walk to 19, the second starts one to 15.
  Think(unit, 0);
  Goal = {15, 0, 0.5f};
  Think(unit, 1);
  Game.Run(3);
  EXPECT_LT(unit->Body()->Position().x, 8);

  Gate->Opened = true;
  Game.Run(6);
  // 14.5 belongs to the new goal 15; the old one would have led to 18.5.
  EXPECT_NEAR(unit->Body()->Position().x, 14.5f, 0.1f);
}

TEST_F(CharacterLibrary, ATeleportIsJumpedWithoutStopping) {
  Gate->Type = GateType::Teleport;
  auto unit = Spawn(1, 6).Result();
  AddTo(Game, unit->AtGate()->Changes().Subscribe([] { ADD_FAILURE(); }));
  Think(unit, 1);
  Game.Run(1);
  // At a speed of 2, a second of walking from 6 would reach only 8.
  EXPECT_GT(unit->Body()->Position().x, 11.8f);
}

TEST_F(CharacterLibrary, NothingMovesOrGrowsDuringAPause) {
  // Starts beyond the crossing, so that no gate interferes with the walk to 19.
  auto unit = Spawn(1, 13).Result();
  auto mind = Think(unit, 0.5f);
  Game.Run(0.5f);
  IsRunning->Set(false);
  Vec3 place = unit->Body()->Position();
  Game.Run(5);
  EXPECT_EQ(unit->Body()->Position(), place);
  EXPECT_EQ(mind->EnvInterest.Position(), 0);
  EXPECT_FALSE(unit->View()->Animator->IsEnabled());

  IsRunning->Set(true);
  Game.Run(2);
  EXPECT_GT(unit->Body()->Position().x, place.x + 3);
  // The pause spans 0.5 to 5.5 seconds and swallows five updates. Those at 6 and 7 remain, and
  // each adds 0.1; skipped ones are not made up for.
  EXPECT_FLOAT_EQ(mind->EnvInterest.Position(), 0.2f);
  EXPECT_FLOAT_EQ(mind->Stamina.Position(), 0.52f);
}

TEST_F(CharacterLibrary, AnEventCallsThoseInItsCellsToANewDecor) {
  auto near = Spawn(1, 1).Result(), far = Spawn(2, 4).Result(), gone = Spawn(3, 2).Result();
  for (auto& unit : {near, far, gone}) Think(unit, 0);
  // Stands at 2, near the event, but without a mind it is not called.
  Minds->RemoveBehavior(gone);
  auto point = AddSpotPoint(6);
  // Lies close to the event too, and must not be taken for a character, though both kinds share
  // the grid.
  AddSpotPoint(0);

  int called = 0;
  // An event without a callback is allowed and has no effect.
  Events->Execute({{0, 0, 0}, 5});
  Events->Execute({{0, 0, 0}, 0, [&](BehaviorContext& mind) {
                     ++called;
                     mind.NewDecorAdmireToken = {{6, 0, 9}, point};
                     mind.ForceResolve();
                   }});
  EXPECT_EQ(called, 1);
  EXPECT_EQ(near->View()->NavAgent->Speed, 2.5f);
  Game.Run(5);
  EXPECT_EQ(Doing(near), "NewDecorAdmire");
  EXPECT_NEAR(near->Body()->Position().x, 5.5f, 0.3f);
  // The spot lies at z = 9, far ahead of the point at z = 0.5, so the visitor has turned to face
  // it.
  EXPECT_GT(near->View()->GetTransform().Forward().z, 0.99f);

  Game.Run(1.8f);
  EXPECT_EQ(Doing(near), "Idle");
  EXPECT_EQ(near->View()->NavAgent->Speed, 2);
  // The end of the visit sets the interest back to 0. Without that, six updates in 6.8 seconds
  // would have brought it to 0.6.
  EXPECT_LT(Minds->GetCharacterContext(near)->EnvInterest.Position(), 0.15f);
}

TEST_F(CharacterLibrary, TheCuriousNowAndThenAdmireWhatStandsOnASpot) {
  bool isBuilt = false;
  Env->GetSpotsForPoint = [](auto&) { return std::vector<std::string>{"meadow", "square"}; };
  Env->IsSpotOccupied = [&](auto& spot) { return isBuilt && spot == "square"; };
  Env->GetSpotPosition = [](auto&) { return Vec3(3, 0, 5); };
  AddSpotPoint(3);
  // Walks lead back to where the unit began, which keeps it close to the spot point and away from
  // the gate.
  Goal = {1, 0, 0.5f};
  auto unit = Spawn(1, 1).Result();
  Think(unit, 0);

  std::vector<double> visits;
  std::vector<EmojiParams> emojis;
  AddTo(Game, ShowEmoji->Subscribe([&](auto& emoji) { emojis.push_back(emoji); }));
  AddTo(Game, Minds->GetBehavior(unit)->Decisions()->ActiveBehavior()->Subscribe([&](auto name) {
    if (name == "DecorAdmire") visits.push_back(The<Clock>().Time());
  }));
  for (int frame = 0; frame < 2000; ++frame) {
    // Frame 400 is at 100 seconds. Until then the unit is curious but finds no occupied spot, so
    // the first visit cannot come earlier.
    isBuilt = frame >= 400;
    Game.Frame(0.25f);
  }

  ASSERT_GT(visits.size(), 8u);
  EXPECT_GE(visits[0], 100);
  // The 7 comes from the interest, which restarts at 0 and passes 0.75 only with its eighth update
  // of 0.1, more than 7 seconds later.
  for (size_t i = 1; i < visits.size(); ++i) EXPECT_GT(visits[i] - visits[i - 1], 4 + 7);
  // A visit shows an emoji only by chance, so there are some, but fewer than visits.
  ASSERT_THAT(emojis.size(), testing::AllOf(testing::Gt(0u), testing::Lt(visits.size())));
  EXPECT_EQ(emojis[0].Id, fmt::format("{:x}", unit->View()->Owner().InstanceId()));
  EXPECT_THAT(EmotionsKeys::HappyEmotions, testing::Contains(emojis[0].ViewKey));
}

TEST(EmojiAnimation, ItSpringsUpPulsesAndCompletesOnlyWhatIsNotCutShort) {
  TestGame game;
  auto bubble = Instantiate(The<Assets>().Load<::ui::bubbles::UiBubbleView>("widgets/Emoji"));
  auto view = bubble->Animation.As<EmojiAnimationView>();
  std::vector<std::string> completed;
  auto telling = [&](std::string what) { return [&, what] { completed.push_back(what); }; };

  view->PlayShow(telling("first show"));
  game.Run(0.2f);
  view->PlayHide(telling("hide"));
  // Ends 2.9 seconds after the show began, just when its first pulse would peak (0.5 + 2 + 0.4). A
  // face still at scale 1 proves that the pulse was stopped with it.
  game.Run(2.7f);
  EXPECT_EQ(view->BubbleRect->LocalScale(), view->ZeroScale);
  EXPECT_EQ(view->EmojiRect->LocalScale(), Vec3(1));

  view->PlayShow(telling("show"));
  game.Run(0.5f + 2 + 0.4f);
  EXPECT_NEAR(view->EmojiRect->LocalScale().y, 1.2f, 0.01f);
  // Three swings of 0.4 are left, then comes a pause of 2, then the first nod reaches its peak.
  // That is 6.5 seconds in, before the show completes at 8.
  game.Run(1.2f + 2 + 0.4f);
  EXPECT_NEAR(view->EmojiRect->LocalAngles().z, 4, 0.1f);
  EXPECT_THAT(completed, ElementsAre("hide"));
  // Finishes the nods and goes through the closing pause and the opening pause of the next round,
  // up to its first stretch.
  game.Run(1.2f + 2 + 2 + 0.4f);
  EXPECT_NEAR(view->EmojiRect->LocalScale().y, 1.2f, 0.02f);

  view->PlayHide(telling("second hide"));
  // Disabling cuts the second hide short, so its callback is missing from the list.
  bubble->Owner().SetActive(false);
  game.Run(1);
  EXPECT_THAT(completed, ElementsAre("hide", "show"));
}

}  // namespace
}  // namespace legacy
