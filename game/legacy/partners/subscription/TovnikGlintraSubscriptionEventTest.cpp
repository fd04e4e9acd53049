/*
 * Feeds the event with the data of one or more starts of the game and checks the state it ends in.
 * The stored marks are all that lasts from one start to the next.
 */
#include "game/legacy/partners/subscription/TovnikGlintraSubscriptionEvent.h"

#include "engine/files/Preferences.h"
#include "game/api/player/GlintraPointsParser.h"
#include "game/api/test/ApiFixture.h"

namespace legacy {

using TovnikGlintraSubscriptionEventTest = api::ApiFixture;

TEST_F(TovnikGlintraSubscriptionEventTest, OnlyWhoHasJustSubscribedIsWelcomed) {
  using enum EventState;
  constexpr api::GlintraPointsData None{}, Known{.HasGlintra = true},
      Fresh{.HasGlintra = true, .IsTemporaryGlintraActivated = true};
  struct Case {
    const char* Who;
    // What the backend tells at each start of the game.
    std::vector<api::GlintraPointsData> Starts;
    // In the end.
    EventState State;
  };
  // For the new one, None stores 0 under both keys, and Fresh then finds them and is due. Known
  // alone never writes the second key, so the one of old completes. None followed by Known returns
  // early, as the first key exists and nothing is marked temporary.
  const Case cases[] = {
      {"no subscriber", {None, None}, Idle},
      {"a new one", {None, Fresh}, Ready},
      {"one whose device is new", {Fresh}, Completed},
      {"one of old", {Known, Fresh}, Completed},
      {"one whom nobody calls new", {None, Known}, Idle},
  };
  auto& stored = The<Preferences>();
  auto isIdle = New<Property<bool>>(true);
  // A new event each time, so _isDue starts as false like after a real start.
  auto start = [&](const api::GlintraPointsData& points) {
    auto event = AddTo(Game, New<TovnikGlintraSubscriptionEvent>(TovnikGlintraSubscriptionEvent::Ctx{
                                 .IsMainScreenIdle = isIdle, .WebViewClosed = isIdle->Changes()}));
    The<api::ApiData>().Get<api::GlintraPointsParser>()->SetData(points, true);
    auto state = event->State()->Value();
    event->Dispose();
    return state;
  };
  for (auto& [who, starts, state] : cases) {
    for (auto key : {TovnikGlintraSubscriptionEvent::TemporaryGlintraActivatedKey,
                     TovnikGlintraSubscriptionEvent::GlintraActivatedKey}) {
      stored.Remove(key);
    }
    EventState last{};
    for (auto& points : starts) last = start(points);
    EXPECT_EQ(last, state) << who;
  }

  start(None);
  // With 0 here, Fresh would be Ready, as for the new one above.
  stored.Set(TovnikGlintraSubscriptionEvent::TemporaryGlintraActivatedKey, 1);
  EXPECT_EQ(start(Fresh), Completed) << "they have been welcomed";
}

}  // namespace legacy
