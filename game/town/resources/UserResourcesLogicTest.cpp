/*
 * Tests the mirror of the player's amounts against a scripted backend: what a booking tells its
 * subscribers, when a read has to be asked for again, and how a failed read is made up for. The
 * fixture sets coins to 100 before it subscribes, so that booking is missing from the recorded
 * changes. Time passes in steps through the game object, which lets a test place bookings and
 * claims while an answer is still held back. The last test stands apart and covers the shortening
 * of numbers.
 */
#include "game/town/resources/UserResourcesLogic.h"

#include "engine/test/Await.h"
#include "engine/test/TestGame.h"
#include "game/core/ext/RoundOff.h"
#include "game/network/test/ScriptedBackend.h"

namespace town {
namespace {

using enum data::RewardType;
using testing::ElementsAre;

class UserResources : public testing::Test {
 protected:
  UserResources() {
    Resources->Set(Coins, 100);
    AddTo(Game, Resources->OnChange().Subscribe([this](data::RewardType type, int old, int now) {
      Changes.push_back(fmt::format("{} {}>{}", NameOf(type), old, now));
    }));
  }

  // The order of these members matters: the logic is built from the backend's client and handed to
  // the game, so both must exist first.
  TestGame Game;
  Ref<network::ScriptedBackend> Backend = New<network::ScriptedBackend>();
  Ref<UserResourcesLogic> Resources =
      AddTo(Game, New<UserResourcesLogic>(New<UserResourcesRequestFactory>(Backend->Client())));
  std::vector<std::string> Changes;
};

// Adding zero is still told, as 100>100, and taking 500 from 100 logs an error and ends at 0. Fish
// has never been set, so subtracting from it logs an error and records no change. The first Set of
// a type is expected twice in the list.
TEST_F(UserResources, EveryBookingIsToldAndNoneGoesBelowZero) {
  Game.ExpectError("Fish not found");
  Game.ExpectError("trying to subtract 500 out of 100, type=Coins");
  EXPECT_ANY_THROW(Resources->Get(Fish));
  Resources->Subtract(Fish, 1);
  Resources->Add(Coins, 0);
  Resources->Subtract(Coins, 500);
  Resources->Set(Birds, 3);
  EXPECT_THAT(Changes, ElementsAre("Coins 100>100", "Coins 100>0", "Birds 0>3", "Birds 0>3"));
}

// Three calls are expected: the first is crossed by the booking of 20, the second by the late
// claim and the booking of 50, and the third is taken. It carries 170, which the mirror already
// holds, so coins add no further entry. None has no request of its own, and Fish, absent from the
// answer, comes out as 0.
TEST_F(UserResources, AnAnswerThatCrossesABookingOrAClaimIsAskedForAgain) {
  auto claim = Resources->BeginClaim();
  Backend->Stall("user/resources");
  auto update = Resources->Update(std::vector{Coins, None, Fish});
  Game.Run(0.1f);
  EXPECT_EQ(Backend->CallsTo("user/resources"), 0);
  claim = nullptr;
  Game.Run(0.1f);

  auto answer = [this](int coins) {
    Backend->Answer("user/resources", fmt::format(R"({{"coinsAmount": {}, "birdsAmount": 2}})", coins));
  };
  // Whether it knows of these is anybody's guess.
  Resources->Add(Coins, 20);
  // This equals the mirrored 100 + 20, yet it is dropped, because the amounts changed while the
  // call was under way.
  answer(120);
  Backend->Stall("user/resources");
  Game.Run(0.1f);
  auto late = Resources->BeginClaim();
  answer(170);
  Game.Run(0.1f);
  Resources->Add(Coins, 50);
  late = nullptr;
  Await(Game, update);
  EXPECT_EQ(Backend->CallsTo("user/resources"), 3);
  EXPECT_THAT(Changes, ElementsAre("Coins 100>120", "Coins 120>170", "Birds 0>2", "Birds 0>2", "Fish 0>0", "Fish 0>0"));
}

// Three callers ask while only the items have an answer. Brush arrives though nobody asked for it,
// as it shares an answer with Hook. Once coins can be read, a single further call serves all three
// callers.
TEST_F(UserResources, AFailedReadChangesNothingSparesTheOthersAndIsMadeUpForOnce) {
  Backend->Answer("match3/items", R"({"itemsAmountByType": {"BRUSH": 4}})");
  for (int i = 0; i < 3; ++i) Resources->Update({Coins, Hook});
  Game.Run(8);
  EXPECT_EQ(Resources->Get(Coins)->Value(), 100);
  EXPECT_EQ(Resources->Get(Brush)->Value(), 4);
  EXPECT_EQ(Resources->Get(Hook)->Value(), 0);

  Backend->Answer("user/resources", R"({"coinsAmount": 130})");
  int calls = Backend->CallsTo("user/resources");
  Game.Run(30);
  EXPECT_EQ(Resources->Get(Coins)->Value(), 130);
  EXPECT_EQ(Backend->CallsTo("user/resources"), calls + 1);
}

// Both bounds belong to the shortened range: 1000 gives "1k" and 10000 gives "10k", while 10001
// takes the fixed text. Digits are cut off, so 1590 is "1,5k", and a tenth of zero is left out, as
// with 1099.
TEST(RoundOff, ShortensBetweenItsBoundsAndNeverRoundsUp) {
  std::pair<int, const char*> cases[] = {{-5, "-5"},     {999, "999"},   {1000, "1k"},   {1099, "1k"},
                                         {1590, "1,5k"}, {9999, "9,9k"}, {10000, "10k"}, {10001, "9k+"}};
  for (auto [value, text] : cases) EXPECT_EQ(RoundOff(value, {.Min = 1000, .Max = 10000, .MaxRound = "9k+"}), text);
}

}  // namespace
}  // namespace town
