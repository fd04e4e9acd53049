#include "game/legacy/events/NewsTime.h"

#include "engine/streams/Command.h"
#include "engine/test/TestGame.h"

namespace legacy {

TEST(NewsTime, IsOnceAfterTheTownHasOpenedAndAfterEachMenuThatThePlayerHasChosen) {
  TestGame game;
  auto isIdle = New<Property<bool>>(false), isTime = New<Property<bool>>(false);
  auto chosen = New<Command<>>();
  AddTo(game, New<NewsTime>({.IsMainScreenIdle = isIdle, .MenuChosen = chosen, .IsTimeForNews = isTime}));
  EXPECT_FALSE(isTime->Value());
  isIdle->Set(true);
  EXPECT_TRUE(isTime->Value());

  for (bool isOwnChoice : {false, true, false}) {
    if (isOwnChoice) chosen->Execute();
    isIdle->Set(false);
    EXPECT_FALSE(isTime->Value());
    isIdle->Set(true);
    EXPECT_EQ(isTime->Value(), isOwnChoice);
  }
}

}  // namespace legacy
