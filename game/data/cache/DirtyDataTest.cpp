/*
 * The getter hands out tasks that each test completes or fails by hand, so the tests decide what
 * happens while a fetch is under way. The number of sources tells how often the getter was called.
 */
#include "game/data/cache/DirtyData.h"

#include "engine/tasks/CompletionSource.h"
#include "engine/test/TestGame.h"

namespace data {

namespace {

class DirtyDataTest : public testing::Test {
 protected:
  using Number = DirtyData<int>;

  static std::pair<int, bool> Got(const Task<Number::Result>& task) {
    return {task.Result().Data, task.Result().Updated};
  }

  TestGame Game;
  // A deque leaves its elements in place when another is added.
  std::deque<CompletionSource<std::optional<int>>> Fetches;
  Ref<Number> Value = New<Number>(1, true, [this] { return Fetches.emplace_back().GetTask(); });
};

TEST_F(DirtyDataTest, IsFetchedOnceUntilItIsMarkedAgain) {
  auto first = Value->GetData(), second = Value->GetData();
  // Done at once, as it neither waits for the fetch under way nor starts another.
  EXPECT_TRUE(Value->Update().IsDone());
  Fetches.at(0).Complete(2);

  EXPECT_EQ(Got(first), std::pair(2, true));
  EXPECT_EQ(Got(second), std::pair(2, true));
  EXPECT_EQ(Got(Value->GetData()), std::pair(2, false));

  Value->SetDirty();
  // A mark alone fetches nothing; the next request does.
  EXPECT_EQ(Fetches.size(), 1);
  auto third = Value->GetData();
  Fetches.at(1).Complete(3);
  EXPECT_EQ(Got(third), std::pair(3, true));
}

TEST_F(DirtyDataTest, StaysOutdatedAfterAFetchThatFailed) {
  auto first = Value->GetData(), second = Value->GetData();
  Fetches.at(0).Fail(std::make_exception_ptr(TimeoutFailure()));
  EXPECT_THROW(first.Result(), TimeoutFailure);
  EXPECT_THROW(second.Result(), TimeoutFailure);

  first = Value->GetData(), second = Value->GetData();
  Fetches.at(1).Complete(std::nullopt);
  // An empty answer is no exception: both get the old 1, and still true, since it was outdated
  // when they asked.
  EXPECT_EQ(Got(first), std::pair(1, true));
  EXPECT_EQ(Got(second), std::pair(1, true));
  EXPECT_TRUE(Value->IsDirty());
  EXPECT_EQ(Fetches.size(), 2);
}

TEST_F(DirtyDataTest, ThoseWhoAskAfterAMarkGetNothingFromBeforeIt) {
  auto before = Value->GetData();
  Value->SetDirty();
  // Both join the first fetch and find it overtaken. The one that resumes first starts another,
  // and the other joins that.
  auto after = Value->GetData(), alsoAfter = Value->GetData();

  Fetches.at(0).Complete(2);
  EXPECT_EQ(Got(before).first, 2);
  EXPECT_TRUE(Value->IsDirty());

  Fetches.at(1).Complete(3);
  EXPECT_EQ(Got(after).first, 3);
  EXPECT_EQ(Got(alsoAfter).first, 3);
  EXPECT_EQ(Fetches.size(), 2);
  EXPECT_FALSE(Value->IsDirty());
}

TEST_F(DirtyDataTest, AGetterThatThrowsIsLoggedAndTriedAgain) {
  Game.ExpectError("no line");
  // It throws when called, before there is a task to wait for. What is left is the value an int
  // starts with, 0.
  Value = New<Number>([]() -> Task<std::optional<int>> { throw Failure("no line"); });

  EXPECT_EQ(Got(Value->GetData()), std::pair(0, true));
  EXPECT_TRUE(Value->IsDirty());
}

}  // namespace

}  // namespace data
