/*
 * Puts a fake server behind the caches and proxies and checks which value wins, what the server
 * was asked for and how often a change is announced. The server answers without suspending, so an
 * update is complete when its call returns and most tests don't wait for it.
 */
#include "game/unused/data/ContentProxies.h"

#include "engine/test/TestGame.h"

namespace data {

namespace {

// The value of a key is the key times `Factor`.
struct Multiples final : Object, IAsyncMapContent<int, int>, CachedConstantMap<int, int>::Source {
  Task<int> GetAsync(int key) override {
    if (IsDown) throw TimeoutFailure();
    // Noted after the check above, so failed requests don't count.
    Asked.push_back(key);
    co_return key* Factor;
  }

  Task<> UpdateAsync(std::shared_ptr<tsl::ordered_map<int, int>> target, std::vector<int> keys) override {
    for (int key : keys) (*target)[key] = co_await GetAsync(key);
  }

  int Factor = 10;
  bool IsDown = false;
  std::vector<int> Asked;
};

class CachedContent : public testing::Test {
 protected:
  TestGame Game;
  Ref<Multiples> Server = New<Multiples>();
  Ref<CachedMap<int, int>> Cache = New<CachedMap<int, int>>(Server);
  Ref<Dictionary<int, int>> Own = New<Dictionary<int, int>>();
};

TEST_F(CachedContent, AMapKeepsTheLatestValue) {
  EXPECT_THROW(Cache->Get(1), std::out_of_range);
  Cache->UpdateAsync(1);
  Server->Factor = 20;
  Cache->UpdateAsync(1);
  EXPECT_EQ(Cache->Get(1), 20);
}

TEST_F(CachedContent, ConstantsAreFetchedOnlyOnce) {
  auto constants = New<CachedConstantMap<int, int>>(Server);
  // The repeated 2 is fetched once, and the next update asks only for 3.
  constants->UpdateAsync({1, 2, 2});
  EXPECT_FALSE(constants->HasValue({2, 3}));
  constants->UpdateAsync({2, 3});

  EXPECT_THAT(Server->Asked, testing::ElementsAre(1, 2, 3));
  // The order is that of the keys asked for, not that in which they were fetched.
  EXPECT_THAT(constants->Get({3, 1}), testing::ElementsAre(std::pair(3, 30), std::pair(1, 10)));
  EXPECT_THROW(constants->Get({1, 1}), ArgumentError);
  EXPECT_THROW(constants->Get({4}), std::out_of_range);
}

TEST_F(CachedContent, ThePlayersValueCountsUntilTheServersHasCome) {
  auto dirty = New<Collection<int>>();
  auto changes = New<Command<int>>();
  auto proxy = New<CachedContentProxy<int, int>>({Cache, Own, dirty, changes});
  int changeCount = 0;
  auto listening = changes->Subscribe([&](int) { ++changeCount; });

  // The first announcement: the player has no value yet, so the update announces by itself.
  proxy->UpdateAsync(1);
  dirty->Add(1);
  // The cache holds 10, but the mark hides it.
  EXPECT_THROW(proxy->Get(1), std::out_of_range);

  // Adding and replacing make the second and third announcement; the failed update below makes
  // none.
  Own->Set(1, 4);
  Own->Set(1, 5);
  Server->IsDown = true;
  EXPECT_THROW(proxy->UpdateAsync(1).Result(), TimeoutFailure);
  EXPECT_EQ(proxy->Get(1), 5);
  EXPECT_EQ(changeCount, 3);

  Server->IsDown = false;
  proxy->UpdateAsync(1);
  // The player's 5 is gone, and its removal was the fourth announcement.
  EXPECT_EQ(proxy->Get(1), 10);
  EXPECT_EQ(changeCount, 4);
}

TEST_F(CachedContent, AProxyAsksItsSourceOnlyForWhatThePlayerHasNotSet) {
  using Proxy = AsyncContentProxy<int, int>;
  Own->Set(1, 5);
  auto proxy = New<Proxy>({Server, Own});

  EXPECT_EQ(proxy->GetAsync(1).Result(), 5);
  EXPECT_EQ(proxy->GetAsync(2).Result(), 20);
  // The player's own value for 1 kept that key from the server.
  EXPECT_THAT(Server->Asked, testing::ElementsAre(2));
  // Without a source only the player's map is left, and it holds nothing for 2.
  EXPECT_THROW(New<Proxy>({.UserMap = Own})->GetAsync(2).Result(), std::out_of_range);
  EXPECT_THROW(New<Proxy>(Proxy::Ctx()), ArgumentNull);
}

}  // namespace

}  // namespace data
