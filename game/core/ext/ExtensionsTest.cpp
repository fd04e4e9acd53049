/*
 * Exercises the small helpers for lists, texts, enumerations, number ranges, transforms, the
 * screen, timing, tasks and weighted draws. Tests that reach for engine modules or scene objects
 * first make a TestGame, which must outlive their use. Two expectations fix exact behaviour that
 * other data leans on or that chance could blur: the order of a seeded shuffle, and the share of
 * each weight among many draws.
 */
#include "engine/base/Failure.h"
#include "engine/base/Log.h"
#include "engine/draw/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/tasks/CompletionSource.h"
#include "engine/test/TestGame.h"
#include "game/core/ext/AsyncTaskUtils.h"
#include "game/core/ext/CollectionExtensions.h"
#include "game/core/ext/DeviceScreen.h"
#include "game/core/ext/FloatRemapExtensions.h"
#include "game/core/ext/StringExtensions.h"
#include "game/core/ext/TransformExtensions.h"
#include "game/core/ext/WeightedRandom.h"
#include "game/unused/core/EnumExtensions.h"
#include "game/unused/core/Stopwatch.h"

namespace core {

namespace {

// The values are out of step with the order of declaration, so stepping by value and stepping by
// place give different results.
enum class Season { Winter = 30, Spring = 10, LateSummer = 20 };
BOOST_DESCRIBE_ENUM(Season, Winter, Spring, LateSummer)

}  // namespace

TEST(CollectionExtensions, AListIsEmptyWithoutItemsAndWhenItIsMissing) {
  EXPECT_TRUE(IsEmpty(std::vector<int>()));
  EXPECT_TRUE(IsEmpty(std::optional<std::vector<int>>()));
  EXPECT_FALSE(IsEmpty(std::optional(std::vector{1})));
}

TEST(CollectionExtensions, ShufflesTheSameWayForTheSameSeed) {
  std::vector<int> sorted(20), one(20);
  std::iota(sorted.begin(), sorted.end(), 0);
  one = sorted;
  auto other = sorted, third = sorted;
  Shuffle(one, 5);
  Shuffle(other, 5);
  Shuffle(third, 6);
  EXPECT_EQ(one, other);
  EXPECT_NE(one, third);
  // Shuffling only swaps items, so none may be lost or doubled.
  EXPECT_THAT(one, testing::UnorderedElementsAreArray(sorted));
  // Saved boards are laid out again from their seed, so this order must never change.
  std::string letters = "abcdefgh";
  std::vector<char> list(letters.begin(), letters.end());
  Shuffle(list, 1);
  EXPECT_EQ(std::string(list.begin(), list.end()), "efdbgahc");
}

TEST(StringExtensions, WhiteSpaceIsNothingAndCharactersStayWhole) {
  // The no-break space counts as white space too, although it is not ASCII.
  EXPECT_TRUE(IsEmpty(" \t\u00A0\n"));
  EXPECT_TRUE(IsNotEmpty(" a "));
  // Each Cyrillic letter takes two bytes in UTF-8; reversing bytes would break them.
  EXPECT_EQ(Reverse("Дом"), "моД");
}

TEST(StringExtensions, EnumMembersAreFoundByName) {
  EXPECT_EQ(ToEnum<Season>("Spring", false), Season::Spring);
  // The underscore is dropped from the text first, and "LATESUMMER" then equals "LateSummer"
  // without regard to case.
  EXPECT_EQ(ToEnum<Season>("LATE_SUMMER", true, true), Season::LateSummer);
  // In turn: wrong case, an underscore that is not ignored, a value in place of a name, and no
  // text.
  for (auto name : {"spring", "Late_Summer", "10", ""}) EXPECT_THROW(ToEnum<Season>(name, false), ArgumentError);
}

TEST(EnumExtensions, StepsThroughTheMembersByValue) {
  EXPECT_EQ(Next(Season::Spring, false), Season::LateSummer);
  // Winter has the highest value, 30. With false the step goes round to the lowest, with true it
  // stays.
  EXPECT_EQ(Next(Season::Winter, false), Season::Spring);
  EXPECT_EQ(Next(Season::Winter, true), Season::Winter);
  // No member has the value 15; the result is the lowest member, not LateSummer, the next one
  // above.
  EXPECT_EQ(Next(Season(15), true), Season::Spring);
}

TEST(FloatRemapExtensions, KeepsWithinTheRange) {
  EXPECT_EQ(Remap(0.5f, 0, 1, 10, 20), 15);
  EXPECT_EQ(Remap(2, 0, 1, 10, 20), 20);
  EXPECT_EQ(Remap(-1, 0, 1, 10, 20), 10);
  EXPECT_EQ(RemapTo01(5, 0, 10), 0.5f);
  // An empty range divides 1 by 0, which gives infinity, and the upper bound cuts that to 1.
  EXPECT_EQ(RemapTo01(1, 0, 0), 1);
}

struct TransformExtensionsTest : testing::Test {
  TestGame Game;
  Ref<SceneObject> Parent = New<SceneObject>();

  Transform& Add(const char* name) {
    auto child = New<SceneObject>(name);
    child->GetTransform().SetParent(&Parent->GetTransform());
    return child->GetTransform();
  }
  // Joins the names in the order of the visit, leaving out the parent itself.
  std::string Order() const {
    std::string names;
    TraverseHierarchy(Parent->GetTransform(), [&](Transform& child) { names += child.Owner().Name(); });
    return names;
  }
};

TEST_F(TransformExtensionsTest, SiblingsPassEachOther) {
  auto& t = Add("t");
  auto& a = Add("a");
  auto& o = Add("o");
  SendToFront(t, &o);
  EXPECT_EQ(Order(), "aot");
  SendToFront(t, &a);
  // "t" is already in front of "a", so nothing moves.
  EXPECT_EQ(Order(), "aot");
  SendToBack(t, &o);
  // "t" takes index 1 from "o", which moves up to 2.
  EXPECT_EQ(Order(), "ato");
  SendToFront(a);
  EXPECT_EQ(Order(), "toa");
  SendToBack(a);
  EXPECT_EQ(Order(), "ato");
  SetRelativeSibling(a, t, 1);
  // "t" is at 1, so an offset of 1 puts "a" at index 2, and "t" and "o" close up.
  EXPECT_EQ(Order(), "toa");

  auto stranger = New<SceneObject>();
  EXPECT_THROW(SetRelativeSibling(a, stranger->GetTransform(), 0), ArgumentError);
  EXPECT_THROW(SendToFront(a, &stranger->GetTransform()), Failure);
  EXPECT_THROW(SendToBack(a, &stranger->GetTransform()), Failure);
  // The parents are compared before anything moves, so the failed calls leave the order as it was.
  EXPECT_EQ(Order(), "toa");
}

TEST_F(TransformExtensionsTest, VisitsAnObjectBeforeWhatIsBelowItAndDestroysAll) {
  auto& a = Add("a");
  Add("b");
  auto below = New<SceneObject>("x");
  below->GetTransform().SetParent(&a);
  EXPECT_EQ(Order(), "axb");

  DestroyChildren(Parent->GetTransform());
  Game.Frame();
  EXPECT_EQ(Order(), "");
}

TEST(DeviceScreen, TellsWhatAPixelMeasures) {
  TestGame game;
  The<Screen>().SetSize({750, 1624});
  // 375 / 750 and 812 / 1624 are both 0.5.
  EXPECT_EQ(The<DeviceScreen>().Scale(), Vec2(0.5f, 0.5f));
  The<DeviceScreen>().SetBaseResolution({750, 812});
  EXPECT_EQ(The<DeviceScreen>().Scale(), Vec2(1, 0.5f));
}

TEST(Stopwatch, LogsItsNameAndTime) {
  std::string message;
  auto logging = Log::Listen([&](const LogEntry& entry) { message = entry.Message; });
  {
    // The inner block ends the stopwatch's life, which is when it logs.
    Stopwatch stopwatch("Sorting");
  }
  // Listening ends before the check, as the callback writes to a local variable.
  logging->Dispose();
  EXPECT_THAT(message, testing::MatchesRegex("Sorting execution time: [0-9.e-]+ ms"));
}

TEST(AsyncTaskUtils, ReportsEachTaskThatIsDone) {
  TestGame game;
  std::vector<float> reports;
  auto report = [&](float part) { reports.push_back(part); };
  std::vector<CompletionSource<int>> sources(4);
  std::vector<Task<int>> tasks;
  for (auto& source : sources) tasks.push_back(source.GetTask());

  auto all = WhenAllWithProgress(tasks, report);
  // The tasks end out of order on purpose: progress follows how many are done, not which ones.
  for (int i : {2, 0, 3, 1}) {
    EXPECT_FALSE(all.IsDone());
    sources[size_t(i)].Complete(i);
  }
  EXPECT_TRUE(all.IsDone());
  EXPECT_EQ(reports, (std::vector{0.25f, 0.5f, 0.75f, 1.0f}));

  // Without tasks nothing is reported, so there is no division by a count of zero.
  EXPECT_TRUE(WhenAllWithProgress(std::vector<Task<int>>(), report).IsDone());
  // The failure leaves the coroutine at its co_await, before the report; the count of four below
  // confirms it.
  EXPECT_THROW(WhenAllWithProgress(std::vector{Task<int>::Failed(Failure("on purpose"))}, report).Result(), Failure);
  EXPECT_EQ(reports.size(), 4);
}

TEST(WeightedRandom, DrawsAsOftenAsTheWeightsSay) {
  TestGame game;
  WeightedRandom<char> letters(std::map<char, float>{{'a', 3}, {'b', 1}, {'c', 0}});
  std::map<char, int> drawn;
  for (int i = 0; i < 4000; ++i) ++drawn[letters.Next()];
  // With weights 3 and 1, three quarters of 4000 draws are expected to be "a". The standard
  // deviation is about 27, so a margin of 150 is rarely missed by chance.
  EXPECT_NEAR(drawn['a'], 3000, 150);
  EXPECT_NEAR(drawn['b'], 1000, 150);

  // A sole item is drawn even with a weight of zero; only a lack of items throws.
  EXPECT_EQ(WeightedRandom<char>({{'x', 0}}).Next(), 'x');
  EXPECT_THROW(WeightedRandom<char>({}).Next(), InvalidOperation);
}

}  // namespace core
