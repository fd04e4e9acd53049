/*
 * Drives `NewsTime` by hand through its properties and commands, with game time standing for the
 * player's waiting. The expected answers follow from the 45 seconds of peace after anything that
 * the player didn't choose.
 */
#include "game/legacy/events/NewsTime.h"

#include "engine/streams/Command.h"
#include "engine/test/TestGame.h"

namespace legacy {

TEST(NewsTime, IsWhenTheTownHasOpenedAndAfterMenusOfThePlayersChoiceButNotOneUponTheOther) {
  TestGame game;
  auto isIdle = New<Property<bool>>(false), isTime = New<Property<bool>>(false), isKnown = New<Property<bool>>(false);
  auto chosen = New<Command<>>(), learnt = New<Command<>>();
  AddTo(game, New<NewsTime>({.IsMainScreenIdle = isIdle,
                             .MenuChosen = chosen,
                             .AreStepsKnown = isKnown,
                             .StepTaken = learnt,
                             .IsTimeForNews = isTime}));
  isIdle->Set(true);
  EXPECT_FALSE(isTime->Value()) << "A lesson may come first";
  isKnown->Set(true);
  EXPECT_TRUE(isTime->Value());

  auto visit = [&](bool isOwnChoice) {
    // The choice comes before the screen changes, or the visit would count as being led away.
    if (isOwnChoice) chosen->Execute();
    isIdle->Set(false);
    EXPECT_FALSE(isTime->Value());
    isIdle->Set(true);
    return isTime->Value();
  };
  EXPECT_TRUE(visit(true));
  EXPECT_FALSE(visit(false));
  game.Run(30);
  // 30 of the 45 seconds have passed since the return. This visit was the player's own, so it
  // doesn't start the wait anew, and 20 seconds later 50 are enough.
  EXPECT_FALSE(visit(true)) << "Too soon after the last";
  game.Run(20);
  EXPECT_TRUE(visit(true));

  learnt->Execute();
  EXPECT_FALSE(isTime->Value());
  // A step learnt starts the wait again, so even a chosen menu comes too soon.
  EXPECT_FALSE(visit(true));
  game.Run(50);
  EXPECT_TRUE(visit(true));
}

TEST(NewsTime, WaitsWhenTheTownOpensWithANewDistrict) {
  TestGame game;
  auto isIdle = New<Property<bool>>(false), isTime = New<Property<bool>>(false);
  auto chosen = New<Command<>>();
  AddTo(game, New<NewsTime>({.IsMainScreenIdle = isIdle,
                             .MenuChosen = chosen,
                             .AreStepsKnown = New<Property<bool>>(true),
                             .StepTaken = New<Command<>>(),
                             .IsSightAhead = true,
                             .IsTimeForNews = isTime}));
  isIdle->Set(true);
  EXPECT_FALSE(isTime->Value());
  game.Run(50);
  // Time alone doesn't bring news; it takes another departure by choice, after the wait.
  EXPECT_FALSE(isTime->Value()) << "The player may be in the middle of something";
  chosen->Execute();
  isIdle->Set(false);
  isIdle->Set(true);
  EXPECT_TRUE(isTime->Value());
}

}  // namespace legacy
