// The slips that the author of any feature will make some day, and what comes of them.
#include "engine/base/Snapshot.h"
#include "engine/base/WeakRef.h"
#include "engine/canvas/Button.h"
#include "engine/scene/SceneObject.h"
#include "engine/streams/Property.h"
#include "engine/streams/Timers.h"
#include "engine/tasks/AwaitStream.h"
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/ThreadPool.h"
#include "engine/test/TestGame.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "game/core/entity/BaseFsm.h"
#include "game/core/invoke/AsDisposable.h"
#include "game/core/invoke/TryInvoke.h"

namespace core {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// An entity whose constructor, disposal and coroutines are written by the test.
class Puppet final : public BaseDisposable, public IFsmState {
 public:
  explicit Puppet(const std::function<void(Puppet&)>& construct = {}) {
    if (construct) construct(*this);
  }

  void Start() override {}

  // Calls out, and then goes on with its members.
  size_t CallOut(const std::function<void()>& callback) {
    TryInvoke(callback);
    return Name.size();
  }

  template <class Awaitable>
  Task<> Await(Awaitable awaitable, std::string* diary) {
    co_await std::move(awaitable);
    *diary += Name;
  }

  // Too long to lie within the object, so that the sanitizers see every late use.
  std::string Name = "a puppet with a long name";
  std::function<void()> Disposing;
  WeakRef<Puppet> Parent;
  Ref<Puppet> Child;

 private:
  void OnDispose() override {
    if (Disposing) Disposing();
  }
};

class Theatre final : public BaseFsm {
 public:
  using BaseFsm::SetState;
  bool HasClosed = false;

 private:
  void OnDisposeFsm() override { HasClosed = true; }
};

struct LifetimesTest : testing::Test {
  void EndEntity() { std::exchange(Entity, nullptr)->Dispose(); }

  std::function<void()> Note(std::string word) {
    return [this, word] { Diary += word; };
  }

  TestGame Game;
  Ref<Button> View = Game.Blank<Button>();
  Ref<Puppet> Entity = New<Puppet>();
  std::string Diary;
};

[[noreturn]] void Break() { throw Failure("broken on purpose"); }

}  // namespace

TEST_F(LifetimesTest, AnEntityGoesOnAfterItsCallbackHasDisposedIt) {
  auto theatre = New<Theatre>();
  Puppet& state = *Entity;
  theatre->SetState(std::exchange(Entity, nullptr));
  EXPECT_EQ(state.CallOut([&] { theatre->SetState(New<Puppet>()); }), 25);

  Entity = New<Puppet>();
  Puppet& child = *AddTo(Entity, New<Puppet>());
  EXPECT_EQ(child.CallOut([this] { EndEntity(); }), 25);

  EXPECT_THAT(Game.Survivors(), IsEmpty());
}

TEST_F(LifetimesTest, ATweenGoesOnWithoutTheCallbacksOfAnOwnerThatHasEnded) {
  ScaleTo(View, 2, 1)
      ->OnUpdate(Entity, Note("update"))
      ->OnComplete(Entity, Note("complete"))
      ->OnKill(Entity, Note("kill"));
  auto other = Game.Blank<Button>();
  New<Sequence>()->AppendInterval(1)->Append(other, Note("view"))->Append(Game, Note("test"));
  auto handedOver = OnBehalfOf(Entity, Note("handed over"));

  EndEntity();
  other->Owner().Destroy();
  handedOver();
  Game.Run(2);

  EXPECT_EQ(Diary, "test");
  EXPECT_EQ(View->GetTransform().LocalScale(), Vec3(2));
}

TEST_F(LifetimesTest, TheTweensOfAnEntityEndWithItAlsoWhenTheyArePausedOrEndless) {
  auto fromTo = [this] { return Tween::FromTo(Entity, 0, 1, 1, [this](float) { Diary += "moved"; }); };
  std::vector<Ref<Tween>> tweens{
      fromTo()->SetLoops(Tween::Endless),
      fromTo()->Pause(),
      ScaleTo(View, 2, 1)->SetTarget(Entity)->SetLoops(Tween::Endless),
      ScaleTo(View, 2, 1)->SetTarget(Entity)->Pause(),
      New<Sequence>()->Append(fromTo())->SetAutoKill(false)->Pause(),
      New<Sequence>()->AppendInterval(0.1f)->Append(Entity, Note("tick"))->SetLoops(Tween::Endless),
  };

  EndEntity();
  Game.Run(0.2f);

  for (size_t i = 0; i < tweens.size(); ++i) EXPECT_FALSE(tweens[i]->IsActive()) << i;
  EXPECT_EQ(Diary, "");
  EXPECT_THAT(Game.Survivors(), IsEmpty());
}

TEST_F(LifetimesTest, AnEntityCanStillCompleteItsTweensWhileItIsDisposed) {
  float value = 0;
  auto tween = Tween::FromTo(Entity, 0, 1, 1, [&](float now) { value = now; })->OnKill(Entity, Note("kill"));
  Entity->Disposing = [&] { tween->Complete(); };
  EndEntity();
  EXPECT_EQ(value, 1);
  EXPECT_EQ(Diary, "kill");
}

TEST_F(LifetimesTest, WaitsThatMayNeverEndAreCancelledWithTheirOwner) {
  CompletionSource<> choice;
  auto never = [&entity = *Entity] { return entity.Name.empty(); };
  std::vector<Task<>> tasks{
      Entity->Await(View->Clicked(), &Diary),
      Entity->Await(WaitUntil(never), &Diary),
      Entity->Await(choice.GetTask(), &Diary),
      Entity->Await(WhenAny(WaitUntil(never), View->Clicked()), &Diary),
      Entity->Await(WhenAll(Delay(0), Cancellable(choice.GetTask(), CancellationSource())), &Diary),
  };
  Game.Run(1);
  Entity->Dispose();
  tasks.push_back(std::exchange(Entity, nullptr)->Await(choice.GetTask(), &Diary));

  EXPECT_THAT(Game.Survivors(), IsEmpty());
  for (auto& task : tasks) EXPECT_THROW(task.Result(), OperationCancelled);
  EXPECT_TRUE(choice.Complete()) << "others may still wait for it";
  EXPECT_EQ(Diary, "");
}

TEST_F(LifetimesTest, OtherWaitsGoOnAfterTheirOwnerHasEnded) {
  CompletionSource<> response{Completion::Certain}, choice;
  auto stranger = New<Puppet>();
  std::string ignored;
  Entity->Name = "x";
  Entity->Await(Delay(1), &Diary);
  Entity->Await(response.GetTask(), &Diary);
  Entity->Await(ScaleTo(View, 2, 1), &Diary);
  Entity->Await(stranger->Await(choice.GetTask(), &ignored), &Diary);
  Entity->Await(Cancellable(Delay(1), CancellationSource()), &Diary);
  Entity->Await(WaitUntil([&entity = *Entity] { return entity.IsDisposed(); }), &Diary);

  AddTo(Game, EveryLateUpdate().First().Subscribe([this] { EndEntity(); }));
  Game.Run(2);
  EXPECT_THAT(Game.Survivors(), ElementsAre("Puppet"));
  response.Complete();
  choice.Complete();

  EXPECT_EQ(Diary, "xxxxxx");
  EXPECT_THAT(Game.Survivors(), IsEmpty());
}

TEST_F(LifetimesTest, TheWaitForAButtonEndsWithTheButton) {
  auto clicked = View->Clicked();
  auto early = Entity->Await(clicked, &Diary);
  View->Owner().Destroy();
  Game.Frame();
  EXPECT_THROW(early.Result(), OperationCancelled);
  EXPECT_THROW(Entity->Await(clicked, &Diary).Result(), OperationCancelled);
}

TEST_F(LifetimesTest, WhatAFailedConstructorHasBegunEndsWithIt) {
  CompletionSource<> choice;
  Ref<Puppet> handedOut;
  WeakRef<Puppet> weak;
  auto construct = [&](Puppet& self) {
    handedOut = &self;
    weak = &self;
    self.Await(Delay(0.1f), &Diary);
    self.Await(choice.GetTask(), &Diary);
    self.Await(WhenAny(WaitUntil([&self] { return self.Name[0] == 'x'; }), Delay(5)), &Diary);
    Tween::FromTo(&self, 0, 1, 1, [&](float) { Diary += self.Name; });
    ScaleTo(View, 2, 1)->SetTarget(&self);
    ScaleTo(View, 2, 0.5f)->OnComplete(&self, [&] { Diary += self.Name; });
    AddTo(&self, AsDisposable([&] { choice.Complete(); }));
    Break();
  };

  EXPECT_THROW(New<Puppet>(construct), Failure);
  Game.Run(1);

  EXPECT_EQ(Diary, "");
  EXPECT_FALSE(handedOut);
  EXPECT_FALSE(weak);
}

TEST_F(LifetimesTest, WhatComesTooLateForItsOwnerIsDisposed) {
  auto tapped = New<Command<>>();
  Button& view = *View;
  Entity->Dispose();
  View->Owner().Destroy();
  Game.Frame();

  EXPECT_THROW(AddTo(Entity, tapped->Subscribe(Note("entity"))), ObjectDisposed);
  EXPECT_THROW(AddTo(Ref<Puppet>(), tapped->Subscribe(Note("nobody"))), NullReference);
  EXPECT_THROW(AddTo(View, tapped->Subscribe(Note("view"))), NullReference);
  EXPECT_THROW(view.AddUntilDisabled(tapped->Subscribe(Note("running view"))), ObjectDisposed);
  tapped->Execute();

  EXPECT_EQ(Diary, "");
}

TEST_F(LifetimesTest, ASubscriptionThatIsOnlyAMemberEndsWithItsOwnerAtTheLatest) {
  struct Bell : Object {
    std::string Sound = "a sound that is rather long";
    Ref<IDisposable> Listening;
  };
  auto tapped = New<Command<>>();
  auto bell = New<Bell>();
  bell->Listening = tapped->Subscribe([this, &bell = *bell] { Diary += bell.Sound; });
  bell = nullptr;
  tapped->Execute();
  EXPECT_EQ(Diary, "");
}

TEST_F(LifetimesTest, AWeakWayBackMakesNoCircle) {
  auto child = Entity->Child = AddTo(Entity, New<Puppet>());
  child->Parent = Entity;
  EXPECT_EQ(child->Parent->Child, child);

  EndEntity();
  EXPECT_TRUE(child->Parent->IsDisposed());
  EXPECT_THAT(Game.Survivors(), ElementsAre("Puppet"));
  EXPECT_THROW(child->Parent->Start(), NullReference);
}

TEST_F(LifetimesTest, AnOwnerForgetsWhatWasDisposedBeforeIt) {
  auto tapped = New<Command<>>();
  auto subscription = AddTo(Entity, tapped->Subscribe([] {}));
  WeakRef<IDisposable> first = subscription;
  std::exchange(subscription, nullptr)->Dispose();
  AddTo(Entity, AsDisposable(Note("first ")));
  for (int i = 0; i < 100; ++i) {
    AddTo(Entity, New<Puppet>())->Dispose();
    AddTo(View, New<Puppet>())->Dispose();
    AddTo(Entity, tapped->Subscribe([] {}))->Dispose();
  }
  AddTo(Entity, AsDisposable(Note("last ")));

  EXPECT_THAT(Game.Survivors(), IsEmpty());
  EXPECT_FALSE(first);
  EndEntity();
  EXPECT_EQ(Diary, "last first ");
}

TEST_F(LifetimesTest, AViewThatSubscribesAtEachUseIsFoundOutSomeDay) {
  auto tapped = New<Command<>>();
  Game.ExpectError("Button has 1025 things to dispose: does it subscribe at each use?");
  for (int use = 0; use < 1100; ++use) {
    AddTo(View, tapped->Subscribe([] {}));
    View->AddUntilDisabled(tapped->Subscribe([] {}));
    View->Owner().SetActive(false);
    View->Owner().SetActive(true);
  }
}

TEST_F(LifetimesTest, ADisposalThatFailsLeavesNothingSubscribed) {
  auto tapped = New<Command<>>();
  auto theatre = New<Theatre>();
  AddTo(theatre, tapped->Subscribe(Note("theatre")));
  AddTo(theatre, New<Puppet>())->Disposing = [] { throw Failure("broken as well"); };
  AddTo(Entity, tapped->Subscribe(Note("state")));
  Entity->Disposing = Break;
  theatre->SetState(Entity);

  EXPECT_THAT([&] { theatre->Dispose(); }, testing::ThrowsMessage<Failure>("broken on purpose"));
  tapped->Execute();

  EXPECT_EQ(Diary, "");
  EXPECT_TRUE(theatre->HasClosed);
  Game.ExpectError("broken as well");
}

TEST_F(LifetimesTest, OtherThreadsGetNoModules) {
  auto work = RunOnPool([] { return The<Clock>().Time(); }).Begin();
  Game.Frame();
  EXPECT_THAT([&] { work.Result(); }, testing::ThrowsMessage<InvalidOperation>(testing::HasSubstr("main thread")));
}

TEST_F(LifetimesTest, ALoopOverASnapshotOutlastsChangesOfItsList) {
  tsl::ordered_map<int, std::string> words{{1, "a word that is rather long, "}, {2, "and another one like it"}};
  [](decltype(words)* words, std::string* diary) -> Task<> {
    for (auto& [id, word] : Snapshot(*words)) {
      co_await Delay(0.1f);
      *diary += word;
    }
  }(&words, &Diary);

  words = {};
  Game.Run(1);

  EXPECT_EQ(Diary, "a word that is rather long, and another one like it");
}

}  // namespace core
