/*
 * Checks what collections and dictionaries tell about their changes, in which order, and what they
 * refuse. The two longest tests write each event into a diary as it comes and compare the whole
 * text, so an event that is missing, extra or out of place fails them. The others look at the
 * contents after refused or nested changes, and at how the streams end.
 */
#include "engine/streams/Collection.h"

#include "engine/base/Failure.h"
#include "engine/base/Lifetime.h"
#include "engine/streams/Dictionary.h"

namespace engine {

// In the diary + is added, - removed, > replaced and = the new count. The list goes from a to b a,
// then b c, then c, then nothing.
TEST(Collection, TellsEveryChange) {
  Lifetime life;
  auto items = New<Collection<std::string>>();
  std::string diary;
  AddTo(life, items->Added().Subscribe([&](int i, auto& item) { diary += fmt::format("+{}{} ", i, item); }));
  AddTo(life, items->Removed().Subscribe([&](int i, auto& item) { diary += fmt::format("-{}{} ", i, item); }));
  AddTo(life, items->Replaced().Subscribe(
                  [&](int i, auto& old, auto& item) { diary += fmt::format("{}{}>{} ", i, old, item); }));
  AddTo(life, items->Reset().Subscribe([&] { diary += "reset "; }));
  AddTo(life, items->CountChanged().Subscribe([&](int count) { diary += fmt::format("={} ", count); }));

  items->Add("a");
  items->Insert(0, "b");
  items->Set(1, "c");
  EXPECT_TRUE(items->Remove("b"));
  // Nothing equal is left, so this must add nothing to the diary.
  EXPECT_FALSE(items->Remove("b"));
  items->Clear();
  // Clearing an empty collection still tells the reset, but no count, since that stays 0. Hence
  // the lone reset at the end.
  items->Clear();

  EXPECT_EQ(diary, "+0a =1 +0b =2 1a>c -0b =1 reset =0 reset ");
}

TEST(Collection, RefusesPlacesThatItDoesNotHave) {
  auto items = New<Collection<int>>();
  items->Add(1);
  // With one item, 0 and 1 are valid places to insert, and 2 would leave a gap.
  EXPECT_THROW(items->Insert(2, 5), std::out_of_range);
  EXPECT_THROW(items->Insert(-1, 5), std::out_of_range);
  EXPECT_THROW(items->RemoveAt(1), std::out_of_range);
  // The -1 turns into a huge unsigned index, which `at` refuses before the old value is touched.
  EXPECT_THROW(items->Set(-1, 5), std::out_of_range);
  EXPECT_EQ(items->Items(), (std::vector{1}));
}

// The first listener adds 2 and then 3 from inside the event for the item before. The second must
// still hear index 0, then 1, then 2; if it heard a later one first, its insert would lie past the
// end of `mirror`.
TEST(Collection, MayChangeWhileItTells) {
  Lifetime life;
  auto items = New<Collection<int>>();
  std::vector<int> mirror;
  AddTo(life, items->Added().Subscribe([&](int, int item) {
    if (item < 3) items->Add(item + 1);
  }));
  AddTo(life, items->Added().Subscribe([&](int i, int item) { mirror.insert(mirror.begin() + i, item); }));

  items->Add(1);

  EXPECT_EQ(mirror, items->Items());
  EXPECT_EQ(items->Count(), 3);
}

TEST(Dictionary, TellsEveryChangeAndKeepsTheOrder) {
  Lifetime life;
  auto ages = New<Dictionary<std::string, int>>();
  std::string diary;
  AddTo(life, ages->Added().Subscribe([&](auto& key, int value) { diary += fmt::format("+{}{} ", key, value); }));
  AddTo(life, ages->Removed().Subscribe([&](auto& key, int value) { diary += fmt::format("-{}{} ", key, value); }));
  AddTo(life, ages->Replaced().Subscribe(
                  [&](auto& key, int old, int value) { diary += fmt::format("{}{}>{} ", key, old, value); }));
  AddTo(life, ages->Reset().Subscribe([&] { diary += "reset "; }));
  AddTo(life, ages->CountChanged().Subscribe([&](int count) { diary += fmt::format("={} ", count); }));

  for (auto name : {"Zoe", "Ann", "Ben"}) ages->Add(name, 5);
  // Setting an equal value still counts as a replacement, which gives Ann5>5 without a count.
  ages->Set("Ann", 5);
  EXPECT_TRUE(ages->Remove("Zoe"));
  EXPECT_FALSE(ages->Remove("Zoe"));
  // The key is checked before anything is set, so the diary shows no trace of the 6.
  EXPECT_THROW(ages->Add("Ben", 6), ArgumentError);
  EXPECT_EQ(diary, "+Zoe5 =1 +Ann5 =2 +Ben5 =3 Ann5>5 -Zoe5 =2 ");

  std::string order;
  // Removing Zoe from the front must not move the last entry into the gap, which would give
  // BenAnn.
  for (auto& [name, age] : *ages) order += name;
  EXPECT_EQ(order, "AnnBen");

  diary.clear();
  ages->Clear();
  ages->Clear();
  EXPECT_EQ(diary, "reset =0 reset ");
}

TEST(Dictionary, EndsItsStreamsWhenItIsDisposed) {
  Lifetime life;
  Ref<Dictionary<int, int>> numbers = New<Dictionary<int, int>>();
  int ends = 0;
  AddTo(life, numbers->Added().Subscribe([] {}, [&] { ++ends; }));

  numbers->Dispose();
  // Whoever subscribes after the end is told of it at once. That is the second end; the first came
  // from `Dispose`.
  AddTo(life, numbers->Removed().Subscribe([] {}, [&] { ++ends; }));

  EXPECT_EQ(ends, 2);
}

}  // namespace engine
