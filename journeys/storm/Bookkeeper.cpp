/*
 * Draws one deed after another until the time is up, and weighs what the backend holds for the
 * player before and after each. A deed runs inside Attempt, which lets failures pass that the
 * player was told of; then the hands go home and the books are read again, so that a deed counted
 * twice becomes a complaint. Wins are noted with the lookout as they happen, and the merge board
 * is compared across two visits.
 */
#include "journeys/storm/Bookkeeper.h"

#include "journeys/merge/MergeMemory.h"
#include "journeys/merge/MergeVisit.h"
#include "journeys/player/MergeGame.h"
#include "journeys/storm/Attempt.h"
#include "journeys/week/Sites.h"

namespace journeys {

namespace {

// Who loses the town to an error screen gets it back within this, even if that fails once more.
constexpr Seconds LongestReturn = 8min;

// Rewards that they had long before fill the first pages of the diary.
void TellDeeds(const std::string& line) {
  if (line.find("has the reward of") == line.npos) Log::Info("Bookkeeper: {}", line);
}

// Instead of waiting for the card that tells of a win.
void ReadTheRules(Player& player) {
  auto help = Target("HelpButton/Content").FindAll();
  auto point = help.empty() ? std::nullopt : ReachFor(*help.front()).Point;
  if (!point) return;
  player.Game().Tap(*point);
  for (int page = 0; page < 2; ++page) {
    player.Tap("Help/Continue");
    player.Wait(1s);
  }
}

}  // namespace

Bookkeeper::Bookkeeper(PatientHands& hands, Monkey& monkey, Lookout& lookout, uint32_t seed)
    : _hands(hands), _monkey(monkey), _lookout(lookout), _newcomer(hands, TellDeeds), _outlook(hands), _luck(seed) {}

void Bookkeeper::Run(Seconds time) {
  for (Seconds end = _lookout.Watched() + time; _lookout.Watched() < end;) {
    // The upper end is left out, so this is 0 to 8: 0 merges, 1 and 2 buy, 3 to 5 win a level, and
    // 8 is the monkey's. With 6 and 7 the newcomer plays on, and if it answers false, a level is
    // won instead.
    int whim = _luck.Int(0, 9);
    Do([&] {
      if (whim == 8) return _monkey.PlayATrick();
      if (whim == 0) return MergeForAWhile();
      if (whim < 3) return BuySomething();
      if (whim < 6 || !_newcomer.PlayOn()) WinALevel();
    });
  }
}

void Bookkeeper::Do(const std::function<void()>& deed) {
  Books before = ReadBooks();
  Attempt(_hands.Player(), _lookout, deed);
  // This stands outside Attempt, so the exception ends the whole run, and LiveThrough makes a
  // complaint of it.
  if (!_hands.FindHome(LongestReturn)) throw Stuck("There was no way home for minutes");

  Books after = ReadBooks();
  // No gain is fine, as a deed may come to nothing. With a last id of 40 before, 41 passes and 42
  // is a complaint; payments are held to the same bound.
  if (after.Things > before.Things + 1 || after.Payments > before.Payments + 1) {
    _lookout.Complain(fmt::format("one deed has brought {} things and cost {} payments", after.Things - before.Things,
                                  after.Payments - before.Payments));
  }
}

void Bookkeeper::WinALevel() {
  std::vector<std::string> games;
  int energy = _hands.State()["Energy"]["Amount"];
  for (auto& game : _hands.Ask(HttpMethod::Get, "v1/mini-game/status")) {
    if (game["status"] == "UNLOCKED" && game["actionPointsValue"] <= energy) games.push_back(game["metaBusinessId"]);
  }
  if (games.empty()) return _hands.Idle(10s);
  LeveledGame game{games[size_t(_luck.Int(0, int(games.size())))]};
  _hands.GoHome();
  Log::Info("Bookkeeper: goes to win a level of {}", game.Id);
  game.Enter(_hands.Player());
  // The backend may not have heard of the last win yet, and have the same level played again.
  int level = game.LevelIn(_hands.State());
  _lookout.NoteBeginning(game.Id, level);
  game.Win(_hands.Player());
  // Noted after the play: if Win throws, the level has begun but doesn't count as won.
  _lookout.NoteWin(game.Id, level);
  if (_luck.Int(0, 2) == 0) ReadTheRules(_hands.Player());
  game.Leave(_hands.Player());
  _hands.Idle(2s);
}

void Bookkeeper::MergeForAWhile() {
  auto& player = _hands.Player();
  _hands.GoHome();
  Log::Info("Bookkeeper: goes to merge");
  EnterTheMergeGame(player);
  MergeVisit visit(player);
  visit.Play();
  // Taken after the last move, while the board is still open, so that the second visit has
  // something to be measured against.
  MergeMemory left(*visit.Rules());
  player.Tap("Stage/Close");
  // A mission that was finished there comes first.
  _hands.GoHome();
  EnterTheMergeGame(player);
  auto differences = left.DifferencesTo(MergeMemory(*MergeVisit(player).Rules()));
  Log::Info("Bookkeeper: has compared the board");
  for (auto& difference : differences) {
    // The reward of that mission.
    if (difference.starts_with(MergeMemory::More)) continue;
    _lookout.Complain("the merge-two game has come back otherwise: " + difference);
  }
  player.Tap("Stage/Close");
}

void Bookkeeper::BuySomething() {
  _outlook.Refresh();
  std::map<std::pair<backend::Category, bool>, std::vector<const Offer*>> kinds;
  for (auto& offer : _outlook.Offers) {
    bool isOffered = offer.Status != backend::OfferStatus::LOCKED && offer.Status != backend::OfferStatus::PLACED;
    if (isOffered && _outlook.CanAfford(offer) && SiteFor(_outlook.Town, offer))
      kinds[{offer.Category, offer.Is(backend::ItemKind::IMMOVABLE)}].push_back(&offer);
  }
  if (kinds.empty()) return;
  // The kind is drawn first and the offer second, so a kind with a single offer comes up as often
  // as one with twenty.
  auto& offers = std::next(kinds.begin(), _luck.Int(0, int(kinds.size())))->second;
  Offer offer = *offers[size_t(_luck.Int(0, int(offers.size())))];
  Log::Info("Bookkeeper: goes to buy {}", offer.Name);
  Books before = ReadBooks();
  _hands.Buy(offer, *SiteFor(_outlook.Town, offer));
  Books after = ReadBooks();
  // An offer with an item has to raise the last id by exactly one, and one without it the
  // payments. Attempt lets the failure pass if an error screen was seen, and complains otherwise.
  bool isBought = offer.Item ? after.Things == before.Things + 1 : after.Payments == before.Payments + 1;
  if (!isBought) throw Failure(offer.Name + " was not bought, and nothing told so");
}

Bookkeeper::Books Bookkeeper::ReadBooks() {
  Json state = _hands.State();
  return {state["Town"]["LastId"], state["Purchases"]["PaymentsEver"]};
}

}  // namespace journeys
