/*
 * Pins down the edge cases of several containers and of the two singleton bases: duplicate and
 * absent keys, updates from several threads, and which instance is found, made or kept. The
 * singleton tests need a TestGame, as they work on the scenes of the world.
 */
#include "engine/base/Log.h"
#include "engine/test/TestGame.h"
#include "game/core/containers/Singleton.h"
#include "game/core/containers/TypeCollection.h"
#include "game/unused/core/ConcurrentHelper.h"
#include "game/unused/core/EditableDictionary.h"

namespace core {

namespace {

struct Request : Object {};
struct LoginRequest : Request {};

struct Settings final : Singleton<Settings> {};

struct Music final : SingletonPersistent<Music> {
  Music() { _dontDestroyOnLoad = true; }
};

}  // namespace

TEST(TypeCollection, KeepsOneForTheTypeWrittenAtTheCall) {
  TypeCollection<Request> requests;
  auto login = New<LoginRequest>(), second = New<LoginRequest>();
  // The type is written out because it is the key: the object is a LoginRequest but is filed under
  // Request, so asking for LoginRequest finds nothing.
  requests.Add<Request>(login);
  EXPECT_EQ(requests.Get<Request>(), login);
  EXPECT_FALSE(requests.Contains<LoginRequest>());
  EXPECT_FALSE(requests.Get<LoginRequest>());

  requests.Add<Request>(second);
  // Adding to a taken type leaves the first object in place, unless the second argument asks for
  // replacement.
  EXPECT_EQ(requests.Get<Request>(), login);
  requests.Add<Request>(second, true);
  EXPECT_EQ(requests.Get<Request>(), second);
}

TEST(EditableDictionary, LoadsWhatBothListsHave) {
  EditableDictionary<std::string, int> dictionary;
  // The fourth key has no value and is dropped. The repeated "b" keeps its first place but takes
  // its last value, 3.
  dictionary.Load({{"b", "a", "b", "c"}, {1, 2, 3}});
  auto lists = dictionary.Store();
  EXPECT_EQ(lists._keyData, (std::vector<std::string>{"b", "a"}));
  EXPECT_EQ(lists._valueData, (std::vector{3, 2}));
}

TEST(ConcurrentHelper, NoUpdateOfAnyThreadIsLost) {
  ConcurrentMap<std::string, int> map;
  // Applied only where the key exists; the first Add stores the 1 itself. Four threads with 500
  // calls each thus make 2000, and a lost update would leave less.
  std::function<int(const std::string&, const int&)> increase = [](auto&, int old) { return old + 1; };
  std::vector<std::thread> threads;
  for (int i = 0; i < 4; ++i) {
    threads.emplace_back([&] {
      for (int j = 0; j < 500; ++j) ConcurrentHelper::Add(map, std::string("count"), 1, increase);
    });
  }
  for (auto& thread : threads) thread.join();
  EXPECT_EQ(ConcurrentHelper::Get(map, std::string("count")), 2000);
}

TEST(ConcurrentHelper, WhatIsAbsentStaysAbsent) {
  ConcurrentMap<int, int> map;
  // Changing an absent key doesn't create it, and Get answers 0 for it.
  ConcurrentHelper::Change(map, 1, 5);
  EXPECT_EQ(ConcurrentHelper::Get(map, 1), 0);
  ConcurrentHelper::Add(map, 1, 5);
  ConcurrentHelper::Change(map, 1, 6);
  EXPECT_EQ(ConcurrentHelper::Get(map, 1), 6);
  ConcurrentHelper::Remove(map, 1);
  EXPECT_FALSE(map.Contains(1));

  ConcurrentQueue<int> queue;
  queue.Enqueue(7);
  EXPECT_EQ(ConcurrentHelper::Dequeue(queue), 7);
  // The queue is empty by now, which gives the default value instead of waiting or failing.
  EXPECT_EQ(ConcurrentHelper::Dequeue(queue), 0);
}

TEST(Singleton, IsFoundInTheSceneOrMade) {
  TestGame game;
  auto& scene = The<World>().ActiveScene();
  // The scene has no Settings yet, so Instance makes one there, and the next call returns the
  // same.
  auto made = Settings::Instance();
  ASSERT_TRUE(made);
  EXPECT_EQ(made->Owner().GetScene(), &scene);
  EXPECT_EQ(Settings::Instance(), made);

  // Destroyed at once, so that the placed component is the only one left to find.
  made->Owner().DestroyNow();
  auto object = New<SceneObject>();
  auto placed = object->AddComponent<Settings>();
  scene.Add(object);
  EXPECT_EQ(Settings::Instance(), placed);

  object->DestroyNow();
  The<World>().RemoveScene(&scene);
  // With the active scene removed, Instance gives null instead of making another.
  EXPECT_FALSE(Settings::Instance());
}

TEST(SingletonPersistent, TheFirstStaysAndTheOthersGo) {
  TestGame game;
  auto scene = The<World>().AddScene("first");
  std::vector<Ref<SceneObject>> objects{New<SceneObject>(), New<SceneObject>()};
  for (auto& object : objects) object->AddComponent<Music>();
  scene->Add(objects);
  // Lets both components wake, the first added being the one that stays.
  game.Frame();
  The<World>().RemoveScene(scene);

  // The first object outlives its scene because Music sets _dontDestroyOnLoad, and it remains the
  // instance.
  EXPECT_TRUE(objects[0]);
  EXPECT_FALSE(objects[1]);
  EXPECT_EQ(Music::Instance(), objects[0]->GetComponent<Music>());
}

}  // namespace core
