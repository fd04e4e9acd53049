/*
 * Tests the game's pace and its economy by playing it. The Newcomer tests let a simulated player
 * loose and judge the diary: one briefly through the screens, the others by requests. The Economy
 * tests decide each deed themselves: Hands does it, and Known has to be refreshed before its
 * results can be seen. Their player begins with so much that only the rules can stand in the way,
 * and the test of the currencies shows what that rests on.
 */
#include <gmock/gmock.h>

#include "engine/data/Records.h"
#include "journeys/week/Newcomer.h"
#include "journeys/week/RequestHands.h"
#include "journeys/week/ScreenHands.h"
#include "journeys/week/Sites.h"
#include "standins/backend/routes/Wallet.h"

namespace journeys {

namespace {

using backend::Loot, backend::OfferStatus;
using testing::AllOf, testing::Ge, testing::IsEmpty, testing::Le;

// Has all that time would bring, and does nothing but what is asked.
class Economy : public testing::Test {
 protected:
  Economy() {
    // No event tells of this, so it counts for no mission.
    Json wallet;
    for (auto [name, currency] : Currencies) wallet[name] = 10'000'000;
    // Who has finished so many missions has all others at once.
    Json missions;
    // The ids run from 1101 to 30101, the range that MissionsNeverCollected passes over.
    for (int day = 1; day <= 30; ++day) missions.push_back({{"Id", day * 1000 + 101}, {"IsCollected", true}});
    Hands.Backend().Change(
        {{"Wallet", wallet}, {"Energy", {{"Amount", 10'000}}}, {"MissionLog", {{"Entries", missions}}}});
    Hands.Ask(HttpMethod::Get, "v1/map/items");
    // Last, so that Known has the riches and the finished missions.
    Known.Refresh();
  }

  void Buy(const Offer& offer) { Hands.Buy(offer, SiteFor(Known.Town, offer).value()); }

  // What a mission wishes for by name is left for that one. Where nothing fits, it is more land.
  void BuyTheDearest(std::string_view subject) {
    // The price in coins, or -1 for what can't be bought now, is kept for another mission or has
    // no site. A free offer is 0 and still counts.
    auto priceOf = [&](const Offer& offer) {
      if (!offer.Item || offer.Status != OfferStatus::OPENED) return -1;
      auto& key = offer.Item->Model.Key;
      auto wishesForIt = [&](auto& line) {
        return std::ranges::count(line.Missions, key, &backend::MissionRule::Item);
      };
      // Something a mission names by its full key is bought only when that very key is asked for.
      bool isKept = key != subject && std::ranges::any_of(Outlook::MissionRules().Lines, wishesForIt);
      return key.starts_with(subject) && !isKept && SiteFor(Known.Town, offer) ? offer.Price.Coins : -1;
    };
    auto dearest = std::ranges::max_element(Known.Offers, {}, priceOf);
    priceOf(*dearest) >= 0 ? Buy(*dearest) : BuyTheDearest("districts/");
  }

  // A win is a start and a success for the same level, which the status tells.
  void WinOnce(const std::string& arcadeGame) {
    int level = Hands.Ask(HttpMethod::Get, fmt::format("v1/mini-game/{}/status", arcadeGame))["currentLevel"];
    for (auto what : {"start", "success"}) {
      Hands.Ask(HttpMethod::Post,
                fmt::format("v1/mini-game/{}?miniGameBusinessId={}&level={}", what, arcadeGame, level));
    }
  }

  // False when only another day can bring it on.
  bool WorkOn(const Quest& quest) {
    // The order of the cases matters: a locked mission is answered with buildings whatever it
    // counts, unless it is itself about building.
    if (quest.Event == "Built") {
      BuyTheDearest(quest.Subject);
    } else if (quest.IsLocked || quest.Event == "Spent" || quest.Event == "Rose" || quest.Subject == "Experience") {
      BuyTheDearest("buildings/");
    } else if (quest.Event == "Won" && !quest.Subject.starts_with("match3")) {
      WinOnce(quest.Subject);
    } else if (quest.Event == "Won" || quest.Subject == "Coins") {
      Hands.PlayLevels(10);
    } else if (quest.Event == "Merged" || quest.Event == "Served") {
      return Hands.PlayMerge() > 0;
    } else if (quest.Event == "UsedService") {
      Hands.UseService(quest);
    } else if (quest.Event == "Moved") {
      auto& district = Known.Town.Districts.front();
      auto& decor = Outlook::Catalogue().OfModel(district.Decors.front().Item);
      // The decor still stands in Known.Town, so the site found is another than its own. The old
      // site can stay empty, as RequestHands ignores it.
      Hands.Move(district.Decors.front(), decor, {}, SiteFor(Known.Town, {.Item = &decor}).value());
    } else {
      return false;
    }
    return true;
  }

  // Begins with the names of all missions in the rules and takes away those collected since the
  // test began.
  std::set<std::string> MissionsNeverCollected() {
    std::set<std::string> names;
    for (auto& line : Outlook::MissionRules().Lines) {
      for (auto& rule : line.Missions) names.insert(rule.BusinessId);
    }
    for (auto [id, rule] : Known.Collected) {
      // The entries that the constructor made up don't count as collected.
      bool wasLongAgo = id > 1000 && id < 100'000;
      if (!wasLongAgo) names.erase(rule->BusinessId);
    }
    return names;
  }

  RequestHands Hands;
  // After Hands, to which it keeps a reference.
  Outlook Known{Hands};
};

}  // namespace

// `./week` plays the whole of it.
TEST(Newcomer, PlaysTheFirstMinutesThroughTheScreens) {
  ScreenHands hands;
  Newcomer newcomer(hands);
  newcomer.PlayFirstHour(200s);
  EXPECT_THAT(newcomer.Diary().Complaints(), IsEmpty());
  EXPECT_GE(newcomer.Diary().Chapters().front().Missions, 2);
}

TEST(Newcomer, HasAGenerousFirstHourThatLeavesMostToWant) {
  RequestHands hands;
  Newcomer newcomer(hands);
  newcomer.PlayFirstHour();
  auto& hour = newcomer.Diary().Chapters().front();
  SCOPED_TRACE(newcomer.Diary().Table());
  EXPECT_THAT(newcomer.Diary().Complaints(), IsEmpty());
  EXPECT_THAT(hour.Level, AllOf(Ge(5), Le(8)));
  EXPECT_GE(hour.Missions, 15);
  EXPECT_GE(hour.Games, 15);
  // Thirty purchases, for example, would need at least thirty things left to buy.
  EXPECT_THAT(hour.Purchases, AllOf(Ge(25), Le(hour.LeftToBuy)));
}

TEST(Newcomer, ComplainsOfAnHourWithoutEnergyAndOfAWishThatNeverComesTrue) {
  RequestHands hands;
  // The test rests on these debts outlasting the play: the energy's an hour, the coins' three
  // days.
  hands.Backend().Change({{"Energy", {{"Amount", -10'000}}}});
  Newcomer newcomer(hands);
  newcomer.PlayFirstHour();
  EXPECT_THAT(newcomer.Diary().Complaints(), testing::Contains(testing::HasSubstr("nothing to do")));

  hands.Backend().Change({{"Wallet", {{"Coins", -1'000'000}}}});
  for (int day = 1; day <= 3; ++day) newcomer.PlayDay();
  EXPECT_THAT(newcomer.Diary().Complaints(), testing::Contains(testing::HasSubstr("still out of reach")));
}

// So whatever has a price is only a matter of time, and the other tests may be rich.
TEST_F(Economy, EachCurrencyKeepsComingToWhoHasNothingAndBuysSomething) {
  for (int fortnight = 1; fortnight <= 2; ++fortnight) {
    // Each fortnight begins with nothing again, so the second can't live on what the first has
    // brought.
    Hands.Backend().Change({{"Wallet", ToJson(backend::Wallet())}, {"Energy", {{"Amount", 0}}}});
    Known.Refresh();
    for (int day = 0; day < 14; ++day) {
      Hands.StayAway(24h);
      Hands.ClaimGift();
      Hands.PlayLevels(1);
    }
    Known.Refresh();
    for (auto [name, currency] : Currencies) {
      // The offer must cost some of this currency, and the purse must cover the rest of its price,
      // too.
      auto isBoughtWithIt = [&](auto& offer) { return offer.Price.*currency > 0 && Known.CanAfford(offer); };
      EXPECT_TRUE(std::ranges::any_of(Known.Offers, isBoughtWithIt)) << name;
    }
  }
}

TEST_F(Economy, AllThatIsOfferedCanStandInOneTown) {
  auto offers = Known.Offers;
  // Districts first, as the decors need their ground. It is a copy that is reordered.
  std::ranges::partition(offers, [](auto& offer) { return offer.Is(backend::ItemKind::DISTRICT); });
  for (auto& offer : offers) {
    if (offer.Status == OfferStatus::LOCKED) Hands.UseService(offer);
    if (offer.Status != OfferStatus::PLACED) Buy(offer);
    // The next site is sought in this town, so it must have what has just been built. The statuses
    // in the copy stay as they were at the start.
    Known.Town = FromJson<backend::Town>(Hands.State()["Town"]);
  }
  Known.Refresh();
  for (auto& item : Outlook::Catalogue().Items) EXPECT_TRUE(Known.Has(item)) << item.Model.Key;
}

TEST_F(Economy, EveryMissionCanBeFinishedWithinAMonth) {
  constexpr int MostSteps = 400;
  // Counted over the whole month, not for each day.
  int steps = 0;
  for (int day = 0; day < 31 && !MissionsNeverCollected().empty(); ++day) {
    Hands.ClaimGift();
    for (bool goesOn = true; goesOn && ++steps < MostSteps;) {
      Known.Refresh();
      auto open = MissionsNeverCollected();
      goesOn = std::ranges::any_of(Known.Quests, &Quest::IsReached);
      if (goesOn) Hands.ClaimMissions();
      // One deed for each step: claims go first, and otherwise the first open mission that can be
      // worked on ends the search. When there is neither, the day is over.
      for (auto& quest : Known.Quests) goesOn = goesOn || (open.contains(quest.BusinessId) && WorkOn(quest));
    }
    Hands.StayAway(24h);
  }
  EXPECT_THAT(MissionsNeverCollected(), IsEmpty());
}

}  // namespace journeys
