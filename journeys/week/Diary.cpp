/*
 * Keeps the account of a player's deeds, chapter by chapter, and tells it line by line as it
 * grows. Write stamps a deed with time, level and purse, then notes new missions and levels and
 * copies the present state into the newest chapter. All of that is read from an Outlook which the
 * diary doesn't refresh, so the caller has to do so first. Begin must come before any deed or
 * complaint, because Today() takes the last chapter.
 */
#include "journeys/week/Diary.h"

namespace journeys {

namespace {

using namespace std::chrono_literals;

// Names the first currency in the order of Currencies that has a positive amount; a price in two
// currencies would show just that one.
std::string PriceInWords(const Offer& offer) {
  for (auto [name, currency] : Currencies) {
    if (offer.Price.*currency > 0) return fmt::format("{} {}", offer.Price.*currency, name);
  }
  return "free";
}

}  // namespace

// Rounds down: 119 s stays "119 s", 150 s becomes "2 min", and 150 min becomes "2 h".
std::string InWords(TimeSpan time) {
  if (time < 2min) return fmt::format("{} s", time / 1s);
  return time < 2h ? fmt::format("{} min", time / 1min) : fmt::format("{} h", time / 1h);
}

Diary::Diary(Hands& hands, const Outlook& outlook, std::function<void(const std::string&)> tell)
    : _hands(hands), _outlook(outlook), _tell(std::move(tell)), _start(hands.Now()) {}

void Diary::Begin(std::string title) {
  if (_tell) _tell("\n" + title);
  _chapters.push_back({.Title = std::move(title)});
}

void Diary::Write(const std::string& deed) {
  WriteLine(deed);
  for (auto [id, rule] : _outlook.Collected) {
    // Collected may hold the same mission at the next deed too, so the set lets it be told and
    // counted once.
    if (!_missionsNoted.insert(id).second) continue;
    WriteLine(fmt::format("  has the reward of \"{}\"", rule->Name));
    ++Today().Missions;
  }
  // The exchange stores the new level and gives back the old one, so a jump from 3 to 5 makes a
  // single line, for level 5.
  if (std::exchange(_levelNoted, _outlook.Level) < _outlook.Level) {
    WriteLine(fmt::format("  reaches level {}", _outlook.Level));
  }
  Today().Level = _outlook.Level;
  Today().BoardLevel = _outlook.BoardLevel;
  Today().Districts = int(_outlook.Town.Districts.size());
  Today().LeftToBuy =
      int(std::ranges::count_if(Outlook::Catalogue().Items, [this](auto& item) { return !_outlook.Has(item); }));
  Today().Purse = _outlook.Purse;
}

void Diary::Complain(const std::string& complaint) {
  WriteLine("COMPLAINS: " + complaint);
  _complaints.push_back(fmt::format("{}: {}", Today().Title, complaint));
}

void Diary::NoteWishes(const std::vector<Offer>& wishes) {
  for (auto& wish : wishes) {
    // Nobody pines for another of the same.
    if (wish.Item && _outlook.Has(*wish.Item)) continue;
    // try_emplace leaves an earlier date alone, so a wish seen again keeps its age.
    bool isNew = _wantedSince.try_emplace(wish.Id, _hands.Now()).second;
    if (isNew && !_outlook.CanAfford(wish)) WriteLine(fmt::format("wants {} ({})", wish.Name, PriceInWords(wish)));
  }
}

void Diary::NotePurchase(const Offer& offer) {
  // Taking the wish out lets a later one for the same offer start afresh; an offer that was not
  // noted counts as wanted for no time.
  auto wish = _wantedSince.extract(offer.Id);
  TimeSpan wanted = wish ? _hands.Now() - wish.mapped() : TimeSpan();
  if (offer.Price.Coins > 0) Today().LongestWish = std::max(Today().LongestWish, wanted);
  ++Today().Purchases;
  Write(fmt::format("buys {} ({}) after {}", offer.Name, PriceInWords(offer), InWords(wanted)));
}

std::string Diary::Table() const {
  // Heading and rows share this format, which keeps the columns in line.
  constexpr auto Row = "{:<11}{:>8}{:>7}{:>6}{:>7}{:>8}{:>7}{:>9}{:>8}{:>6}{:>10}{:>14}{:>7}{:>6}{:>5}{:>7}\n";
  std::string table = fmt::format(Row, "", "played", "games", "won", "board", "orders", "level", "missions", "bought",
                                  "left", "districts", "longest wish", "coins", "birds", "fish", "points");
  for (auto& day : _chapters) {
    table += fmt::format(Row, day.Title, InWords(day.Played), day.Games, day.Wins, day.BoardLevel, day.Orders,
                         day.Level, day.Missions, day.Purchases, day.LeftToBuy, day.Districts, InWords(day.LongestWish),
                         day.Purse.Coins, day.Purse.Birds, day.Purse.Fish, day.Purse.Points);
  }
  return table;
}

void Diary::WriteLine(const std::string& words) {
  if (!_tell) return;
  // Hours run on past a day: 26 h and 5 min show as 26:05.
  TimeSpan since = _hands.Now() - _start;
  auto& purse = _outlook.Purse;
  _tell(fmt::format("{:3}:{:02}  level {:2} {:5} coins {:3} birds {:3} fish {:3} points {:3} energy  {}", since / 1h,
                    since / 1min % 60, _outlook.Level, purse.Coins, purse.Birds, purse.Fish, purse.Points, purse.Energy,
                    words));
}

}  // namespace journeys
