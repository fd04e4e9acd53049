/*
 * Plays the game as a keen newcomer would, by asking at each turn for the first deed in a fixed
 * order that can be done now. A deed goes through the Hands, then Did refreshes the Outlook and
 * writes the diary, and Insist compares the new state with what was there before. The first hour,
 * the daily visits and PlayOn all drive the same DoNextThing and differ in how they pass the time.
 * Timers and counters kept between calls stop one kind of deed from crowding out the others.
 */
#include "journeys/week/Newcomer.h"

#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "journeys/week/Sites.h"
#include "journeys/week/Wishes.h"

namespace journeys {

namespace {

using namespace std::chrono_literals;
using backend::OfferStatus;

// After the time of day at which they first came.
constexpr TimeSpan VisitingTimes[] = {0h, 5h, 10h};
// Looked at between deeds, so a visit may outlast it by the last one.
constexpr TimeSpan LongestVisit = 30min;
// Between two looks around the town for what it gives.
constexpr TimeSpan BetweenRounds = 10min;
// In which most of the merge-two game's energy returns.
constexpr TimeSpan BetweenMergings = 3h;
// Nobody orders five dinners at once.
constexpr TimeSpan BetweenServices = 8h;
constexpr int LevelsInARow = 3, PurchasesInARow = 6;

// What they put up with.
constexpr TimeSpan LongestLull = 5min, ShortestVisit = 5min, LongestWish = 48h;

int LevelOfThePigeon() {
  return ParseJson(ReadFile(GameFolder() / "content/static/Pigeon.json"))["RequiredPlayerLevel"];
}

Site SiteOf(const backend::District& district, const backend::Placed& decor) {
  return {district.Id, district.At, decor.At};
}

}  // namespace

// The diary keeps a reference to the outlook, so the outlook must stay declared before it.
Newcomer::Newcomer(Hands& hands, std::function<void(const std::string&)> tell)
    : _hands(hands),
      _outlook(hands),
      _diary(hands, _outlook, std::move(tell)),
      _firstMorning(hands.Now()),
      _savingSince(_firstMorning) {}

void Newcomer::PlayFirstHour(TimeSpan length) {
  _diary.Begin("First hour");
  _hands.TakeFirstSteps();
  Did("takes the first steps");
  _nextService = _hands.Now() + 20min;
  // Idle minutes add up over the whole sitting. Testing for equality makes the complaint come
  // once, at the fifth, and not again at the sixth.
  for (TimeSpan lull{}; _hands.Now() < _firstMorning + length;) {
    if (DoNextThing()) continue;
    _hands.Idle(1min);
    Did("has nothing to do");
    if ((lull += 1min) == LongestLull) _diary.Complain("there was nothing to do for " + InWords(lull));
  }
  _diary.Today().Played = _hands.Now() - _firstMorning;
  ReviewChapter();
}

bool Newcomer::PlayOn() {
  if (_diary.Chapters().empty()) _diary.Begin("A while");
  // Whoever keeps the time may have let some of it pass since the last deed, so the old picture
  // can't be relied on.
  _outlook.Refresh();
  return DoNextThing();
}

void Newcomer::PlayDay() {
  // Counted from the first morning and not from the last visit, so days don't drift. Day 1 has an
  // offset of 0 h: after a first hour its visit at 0 h is past and gets skipped, which leaves
  // those at 5 h and 10 h. Day 2 starts at 24 h.
  DateTime morning = _firstMorning + _daysPlayed * 24h;
  _diary.Begin(fmt::format("Day {}", ++_daysPlayed));
  for (TimeSpan time : VisitingTimes) {
    if (morning + time < _hands.Now()) continue;
    _hands.StayAway(morning + time - _hands.Now());
    Visit();
  }
  ReviewChapter();
}

void Newcomer::Visit() {
  DateTime arrival = _hands.Now();
  // Besides writing the line, this refreshes the outlook after the absence, before the first deed
  // is chosen.
  Did("comes back");
  while (_hands.Now() < arrival + LongestVisit && DoNextThing()) continue;
  TimeSpan stay = _hands.Now() - arrival;
  _diary.Today().Played += stay;
  Did("leaves after " + InWords(stay));
  if (stay < ShortestVisit) _diary.Complain("there was nothing to do after " + InWords(stay));
}

void Newcomer::ReviewChapter() {
  auto wishes = WishesOf(_outlook, _packsTried);
  // The first wish with a price in coins stands for what they save for. Its wait is measured from
  // the last payment in coins, whereas LongestWish further down covers wishes that were fulfilled
  // in this chapter.
  auto wish = std::ranges::find_if(wishes, [](const Offer& offer) { return offer.Price.Coins > 0; });
  if (wish == wishes.end()) {
    _diary.Complain("there is nothing to want for coins");
  } else if (TimeSpan saving = _hands.Now() - _savingSince; saving > LongestWish) {
    _diary.Complain(fmt::format("{} is still out of reach after {}", wish->Name, InWords(saving)));
  }
  auto& today = _diary.Today();
  if (today.Purchases == 0) _diary.Complain("nothing could be bought");
  if (today.Missions == 0) _diary.Complain("no mission could be finished");
  if (today.LongestWish > LongestWish) _diary.Complain("one wish took " + InWords(today.LongestWish));
}

bool Newcomer::DoNextThing() {
  bool isTiredOfShopping = _purchasesSinceGame >= PurchasesInARow;
  // The order is the player's priority, and the first deed that succeeds ends the turn. After six
  // purchases without a game, playing comes before buying; if there is no energy for it, Play
  // answers false and shopping goes on.
  return Claim() || Collect() || (isTiredOfShopping && Play()) || Buy() || Rearrange() || UseService() || Play() ||
         Merge();
}

bool Newcomer::Claim() {
  if (auto reached = std::ranges::find(_outlook.Quests, true, &Quest::IsReached); reached != _outlook.Quests.end()) {
    // A copy, because Did refreshes the outlook and the quest is still needed afterwards.
    Quest quest = *reached;
    _hands.ClaimMissions();
    Did("looks after missions");
    Insist(_outlook.Collected.contains(quest.Id), "the reward of " + quest.BusinessId);
    return true;
  }
  if (_outlook.UnclaimedLevels.empty()) return false;
  int level = _outlook.UnclaimedLevels.front();
  _hands.ClaimLevel(level);
  Did(fmt::format("claims the reward of level {}", level));
  Insist(std::ranges::count(_outlook.UnclaimedLevels, level) == 0, "the level's reward");
  return true;
}

bool Newcomer::Collect() {
  if (_hands.Now() < _nextRound) return false;
  // Set before looking, so a round that finds nothing still counts as a deed, but can't be
  // repeated at once and keep a visit going by itself.
  _nextRound = _hands.Now() + BetweenRounds;
  auto read = [this](const std::string& path) { return _hands.Ask(HttpMethod::Get, path); };

  auto isGiftThere = [&] { return read("v1/everyday-reward")["rewardAvailability"] == "AVAILABLE"; };
  if (isGiftThere()) {
    _hands.ClaimGift();
    Did("claims the gift of the day");
    Insist(!isGiftThere(), "the gift");
  }
  for (auto& mine : read("v1/district/mining")) {
    if (mine["status"] != "AVAILABLE") continue;
    // Copied for the same reason as the quest in Claim: the outlook is refreshed while the
    // district is still in use.
    auto district = *_outlook.Town.FindDistrict(mine["districtId"]);
    _hands.CollectStar({district.Id, district.At});
    Did("collects the star of " + Outlook::Catalogue().OfModel(district.Item).Model.Name);
    Insist(read(fmt::format("v1/district/{}/mining", district.Id))["status"] != "AVAILABLE", "the star's reward");
  }
  Json pinatas = read("v1/pinatas");
  for (auto& pinata : pinatas["pinatas"]) {
    std::string id = pinata["id"];
    // The pigeon may have something to give before the player's level allows taking it.
    if (pinata["availableUsages"] == 0 || (id == "pigeon" && _outlook.Level < LevelOfThePigeon())) continue;
    _hands.EmptyPinata(id);
    Did("empties " + id);
    Insist(read("v1/pinatas/" + id)["availableUsages"] == 0, "all that is in " + id);
  }
  return true;
}

bool Newcomer::Buy() {
  auto wishes = WishesOf(_outlook, _packsTried);
  _diary.NoteWishes(wishes);
  auto wish = std::ranges::find_if(wishes, [this](const Offer& offer) { return _outlook.CanAfford(offer); });
  if (wish == wishes.end()) return false;
  Buy(*wish);
  ++_purchasesSinceGame;
  return true;
}

void Newcomer::Buy(const Offer& offer) {
  // Kept from before the purchase, to be compared after the refresh.
  int64_t lastId = _outlook.Town.LastId;
  int payments = _outlook.Payments;
  _hands.Buy(offer, SiteFor(_outlook.Town, offer).value());
  // Needed before the diary notes the purchase, as its line and chapter show the purse after
  // paying.
  _outlook.Refresh();
  _diary.NotePurchase(offer);
  if (offer.Price.Coins > 0) _savingSince = _hands.Now();
  // WishesOf is given this set, in which packs are remembered by their offer.
  if (!offer.Item) _packsTried.insert(offer.Id);
  // An item must have used up exactly one new id in the town, and a pack must have added exactly
  // one payment.
  Insist(offer.Item ? _outlook.Town.LastId == lastId + 1 : _outlook.Payments == payments + 1, offer.Name);
}

bool Newcomer::Rearrange() {
  if (!_outlook.IsAskedFor("Moved", "")) return false;
  // Goes from the last district back to the first. Each is copied, so that the decor and its old
  // cell outlast the refresh in Did.
  for (auto district : _outlook.Town.Districts | std::views::reverse) {
    for (auto& decor : district.Decors) {
      auto& item = Outlook::Catalogue().OfModel(decor.Item);
      auto site = SiteIn(district, item);
      if (!site) continue;
      _hands.Move(decor, item, SiteOf(district, decor), *site);
      Did("moves " + item.Model.Name);
      auto& decors = _outlook.Town.FindDistrict(district.Id)->Decors;
      // The move is proved by the old cell: no decor may stand there any more.
      Insist(std::ranges::count(decors, decor.At, &backend::Placed::At) == 0, item.Model.Name + " in another place");
      return true;
    }
  }
  return false;
}

bool Newcomer::UseService() {
  if (_hands.Now() < _nextService) return false;
  auto asksForOne = [](const Quest& quest) { return quest.Event == "UsedService" && !quest.IsLocked; };
  auto locked = std::ranges::find(_outlook.Offers, OfferStatus::LOCKED, &Offer::Status);
  // A mission that asks for a service goes before a locked offer; without either, the timer is
  // left as it is, and the next turn looks again.
  auto quest = std::ranges::find_if(_outlook.Quests, asksForOne);
  std::string partner;
  if (quest != _outlook.Quests.end()) {
    partner = quest->Subject;
    _hands.UseService(*quest);
  } else if (locked != _outlook.Offers.end()) {
    partner = locked->Item->Partner;
    _hands.UseService(*locked);
  } else {
    return false;
  }
  // Still the count from before the service, since the outlook changes with the refresh in Did.
  int points = _outlook.Purse.Points;
  Did("uses the service of " + partner);
  Insist(_outlook.Purse.Points > points, "points for the service");
  _nextService = _hands.Now() + BetweenServices;
  return true;
}

bool Newcomer::Play() {
  int cost = _hands.Ask(HttpMethod::Get, "v1/mini-game/status").at(0)["actionPointsValue"];
  // With 25 energy at a cost of 10 they play 2 games; with 50 it would be 5, but they stop at 3.
  int games = std::min(_outlook.Purse.Energy / cost, LevelsInARow);
  if (games < 1) return false;
  int coins = _outlook.Purse.Coins;
  int wins = _hands.PlayLevels(games);
  _purchasesSinceGame = 0;
  _diary.Today().Games += games;
  _diary.Today().Wins += wins;
  // The text is put together before Did refreshes, so it names the board level at which these
  // games began.
  Did(fmt::format("wins {} of {} from level {} on", wins, games, _outlook.BoardLevel));
  Insist(wins == 0 || _outlook.Purse.Coins > coins, "coins for a win");
  return true;
}

bool Newcomer::Merge() {
  if (_hands.Now() < _nextMerging) return false;
  int coins = _outlook.Purse.Coins;
  int orders = _hands.PlayMerge();
  // Set even when no order was filled, or Merge could be chosen again right away.
  _nextMerging = _hands.Now() + BetweenMergings;
  _diary.Today().Orders += orders;
  Did(fmt::format("fills {} orders in the merge-two game", orders));
  Insist(orders == 0 || _outlook.Purse.Coins > coins, "coins for an order");
  return true;
}

// Refreshing comes first, so that the diary and the Insist that follows a deed both see its
// result.
void Newcomer::Did(const std::string& deed) {
  _outlook.Refresh();
  _diary.Write(deed);
}

void Newcomer::Insist(bool holds, const std::string& expectation) {
  if (!holds) throw Failure("The player didn't get " + expectation);
}

}  // namespace journeys
