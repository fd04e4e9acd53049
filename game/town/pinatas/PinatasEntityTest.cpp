/*
 * Checks against a scripted backend that the table takes over what is answered and keeps its last
 * state when a request is refused. Each test runs the game briefly first, so that the load begun
 * in the constructor is in the table before anything is asked.
 */
#include "engine/frame/Calendar.h"
#include "engine/streams/Command.h"
#include "engine/test/Await.h"
#include "engine/test/TestGame.h"
#include "game/network/test/ScriptedBackend.h"
#include "game/town/pinatas/PinatasEntity.h"

namespace town {

TEST(Pinatas, FollowTheBackendAndStayAsTheyWereWhenItFails) {
  TestGame game;
  auto backend = New<network::ScriptedBackend>();
  // The same id comes twice and the later entry wins: 1 is stored first, then overwritten by the 2
  // expected below.
  backend->Answer("pinatas",
                  R"({"pinatas": [{"id": "tree", "availableUsages": 1}, {"id": "tree", "availableUsages": 2}]})");
  auto table = New<PinataTable>();
  auto update = New<Command<>>();
  auto pinatas = AddTo(game, New<PinatasEntity>({backend->Client(), table, update}));
  game.Run(0.2f);

  backend->Refuse("pinatas");
  update->Execute();
  game.Run(0.2f);
  // No answer is scripted for this single pinata, so the 2 comes from the table, which the refused
  // reload has left alone.
  EXPECT_EQ(Await(game, pinatas->GetPinata("tree"))->AvailableUsages, 2);
  EXPECT_FALSE(Await(game, pinatas->GetPinata("pigeon")));
  EXPECT_FALSE(Await(game, pinatas->GetReward("tree")));

  // The answer names another id, yet the 3 must be found under the id that was asked for.
  backend->Answer("pinatas/pigeon", R"({"id": "other", "availableUsages": 3})");
  EXPECT_EQ(Await(game, pinatas->GetPinata("pigeon"))->AvailableUsages, 3);
  // An empty list is an answer, unlike a refusal, and so it empties the table.
  backend->Answer("pinatas", R"({"pinatas": []})");
  update->Execute();
  game.Run(0.2f);
  EXPECT_FALSE(table->Contains("tree"));
}

TEST(Pinatas, OneThatWasEmptiedIsNotDueAgainWhenTheNextQuestionFails) {
  TestGame game;
  auto backend = New<network::ScriptedBackend>();
  backend->Answer("pinatas", R"({"pinatas": [{"id": "pigeon", "availableUsages": 1,
                                              "clientPreferences": {"involvedActors": 3}}]})");
  auto pinatas = AddTo(game, New<PinatasEntity>({backend->Client(), New<PinataTable>(), New<Command<>>()}));
  game.Run(0.2f);

  backend->Answer("pigeon/reward", R"({"availableUsages": 0, "nextRewardAvailableAt": "2025-06-11T17:00:00Z"})");
  ASSERT_TRUE(Await(game, pinatas->GetReward("pigeon")));
  // With this refused, the entry can come only from the table: 0 usages as the claim wrote them,
  // not the 1 first loaded, and the 3 actors carried over from that load.
  backend->Refuse("pinatas/pigeon");
  auto known = Await(game, pinatas->GetPinata("pigeon")).value();
  EXPECT_EQ(known.AvailableUsages, 0);
  EXPECT_GT(known.NextRewardAvailableAt, The<Calendar>().UtcNow());
  EXPECT_EQ(known.ClientPreferences.InvolvedActors, 3);
}

}  // namespace town
