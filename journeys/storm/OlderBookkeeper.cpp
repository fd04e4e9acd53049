/*
 * Plays random deeds in the older town and checks after each of them that the menu agrees with the
 * servers. Attempt runs the deed and deals with its failures, the monkey then goes home, and only
 * there are coins and partners' houses compared. The deeds share the player, and some fall back on
 * picking stars when they have nothing to do. Before an exchange or the coins are counted,
 * WaitUntilTold gives late messages time to arrive.
 */
#include "journeys/storm/OlderBookkeeper.h"

#include "engine/scene/World.h"
#include "game/legacy/camera/FocusControl.h"
#include "game/legacy/products/BuildingView.h"
#include "journeys/player/Games.h"
#include "journeys/player/LeveledGame.h"
#include "journeys/player/RegionMap.h"
#include "journeys/storm/Attempt.h"

namespace journeys {

namespace {

// The menu asks for what the player has when it doesn't know what has come of a deed, and again if that gets lost.
constexpr Seconds LongestWayOfNews = 90s;
constexpr int MostStarsAtOnce = 4;

const LeveledGame MatchThree{LeveledGame::Match3};

}  // namespace

OlderBookkeeper::OlderBookkeeper(Player& player, Monkey& monkey, Lookout& lookout, uint32_t seed)
    : _player(player), _monkey(monkey), _lookout(lookout), _luck(seed) {}

void OlderBookkeeper::Run(Seconds time) {
  for (Seconds end = _lookout.Watched() + time; _lookout.Watched() < end;) {
    // Draws 0 to 9: 0 wins a level, 1 trades, 2 subscribes, 3 and 4 pick stars, 5 to 7 use a
    // service, 8 and 9 are the monkey's.
    int whim = _luck.Int(0, 10);
    Attempt(_player, _lookout, [&] {
      if (whim == 0) return WinALevel();
      if (whim == 1) return Trade();
      if (whim == 2) return Subscribe();
      if (whim < 5) return PickStars();
      whim < 8 ? UseAService() : _monkey.PlayATrick();
    });
    // Has to come before the comparison: with a sheet open the coin counter is away, and
    // CompareCoins would end without having compared anything.
    _monkey.GoHome();
    CompareCoins();
    LookForHouses();
  }
}

void OlderBookkeeper::Trade() {
  auto takenOffers = [this] {
    WaitUntilTold(_player);
    return _player.Servers().State()["Exchanges"]["Taken"].size();
  };
  // They come with their season.
  if (!_player.SeesNow("MainMenu/trader/Face")) return PickStars();
  Log::Info("Bookkeeper: goes to the trader");
  // Counted before the first tap, and after what was under way has settled, so that an earlier
  // exchange which arrives late isn't taken for this one.
  size_t before = takenOffers();
  _player.Tap("MainMenu/trader/Face");
  _player.Tap("Trader/Trade");
  _player.Tap("TraderExchange/Deal/Primary");
  _player.WaitUntil("the trader has answered", [&] { return !_player.SeesNow("TraderExchange/Deal"); });
  bool isRefused = _player.Sees("TraderExchange/Failed/Primary");
  size_t taken = takenOffers() - before;
  // From 3 taken before, 4 is right even if a refusal is shown, since the answer may get lost
  // after the server has acted. Still 3 needs the refusal on the screen, and 5 is a failure
  // whatever is shown.
  if (taken > 1 || (taken == 0 && !isRefused)) throw Failure(fmt::format("one exchange has become {}", taken));
}

void OlderBookkeeper::WinALevel() {
  using minigames::match3earlier::EntryPoint;
  if (_player.Servers().State()["Energy"]["Amount"] < 10) return _player.Wait(5s);
  Log::Info("Bookkeeper: goes to win a level");
  _player.Tap("MainMenu/Games/Face");
  _player.Tap("Games/Match3/Play");
  _player.Tap("PlayDialogue/Primary");
  Ref<EntryPoint> board;
  _player.WaitUntil("a level has begun", [&] {
    // Looked up anew at each check, as the board isn't there until the level has loaded. A running
    // level behind the loading screen doesn't count yet.
    board = The<World>().Find<EntryPoint>();
    return board && board->RunningLevel() && !_player.SeesNow("GlobalUI/Loading");
  });
  int level = MatchThree.LevelIn(_player.Servers().State());
  _lookout.NoteBeginning(MatchThree.Id, level);
  auto outcome = PlayTheEarlierLevel(_player, board, [this] { _player.Frame(0.05s); });
  // Faults of the board are told before the outcome is looked at, so a lost level reports them
  // too.
  for (auto& fault : outcome.Faults) _lookout.Complain("on the board: " + fault);
  if (!outcome.IsWin) return;
  Log::Info("Bookkeeper: has won level {}", level);
  // Noted before the win screen is closed, so that the win counts even if the way out is
  // interrupted.
  _lookout.NoteWin(MatchThree.Id, level);
  _player.Tap("WinScreen/Quit");
}

void OlderBookkeeper::PickStars() {
  Target stars(_luck.Int(0, 2) == 0 ? "DistrictStar/Star" : "MiningStars/MiningStar/Star");
  if (stars.FindAll().empty()) return _player.Wait(5s);
  Log::Info("Bookkeeper: goes to pick stars");
  LookAt(stars, 260);
  int picked = 0;
  for (auto& star : stars.FindAll()) {
    // The star's parent is what gets tapped. One that is out of reach is passed over and doesn't
    // use up one of the four.
    auto point = ReachFor(star->GetTransform().Parent()->Owner()).Point;
    if (!point || picked == MostStarsAtOnce) continue;
    _player.Game().Tap(*point);
    _player.Wait(0.2s);
    ++picked;
  }
}

// Two sheets make room for what the host offers then, or doesn't.
void OlderBookkeeper::Subscribe() {
  if (_player.Servers().State()["Account"]["HasGlintra"]) return PickStars();
  Log::Info("Bookkeeper: goes to subscribe");
  _player.Tap("MainMenu/Services");
  _player.Tap("Partners/Preview/Button");
  _player.Wait(2s);
  // That partner may not be open yet.
  if (!_player.SeesNow("Partner/Scroll")) return;
  TapSubscribe(_player, "Partner");
  _player.Wait(2s);
}

// In the partner's own application, while the game is away. The first use brings a house.
void OlderBookkeeper::UseAService() {
  constexpr std::array Partners{"CHOMVEL", "CABBO", "PANTRIX", "TRADORY", "MOVARO", "PAGELUME", "FUVANTA", "WALLETRA"};
  auto* partner = Partners[size_t(_luck.Int(0, int(Partners.size())))];
  Log::Info("Bookkeeper: uses the service of {}", partner);
  _player.Servers().Control(HttpMethod::Post, fmt::format("players/{}/services/{}", _player.Host().Player(), partner));
  _player.LeaveFor(20s);
  // The game asks what is new, and tells it.
  auto& weather = _player.Servers().Weather();
  // WaitUntilTold would not do here, since it lets readings go on, and it is a reading that brings
  // the news.
  for (Seconds waited{}; waited < LongestWayOfNews && !weather.UnderWay().empty(); waited += 1s) _player.Wait(1s);
  _player.Wait(5s);
}

void OlderBookkeeper::LookAt(const Target& thing, float distance) {
  // At least one such thing has to be there, or at(0) throws; PickStars checks that first.
  The<legacy::FocusControl>().FocusOnSpot(&thing.FindAll().at(0)->GetTransform(), distance, 0.3f);
  _player.Wait(1s);
}

void OlderBookkeeper::CompareCoins() {
  WaitUntilTold(_player);
  std::string shown;
  int kept = 0;
  for (Seconds waited{}; waited < LongestWayOfNews; waited += 1s) {
    kept = _player.Servers().State()["Wallet"]["Coins"];
    auto counters = Target("MainMenu/Resources/Coins/Count").FindAll();
    shown = counters.empty() ? "" : ReadOut(*counters.front());
    // It is away while a sheet is open.
    if (shown.empty()) return Log::Info("Bookkeeper: sees no coins to compare");
    // Compared as text, so the counter has to read as plain digits: 90000 matches "90000", but not
    // "90 000". State and counter are both read again each second, as either may still change.
    if (shown == std::to_string(kept)) return Log::Info("Bookkeeper: has compared the coins");
    _player.Wait(1s);
  }
  _lookout.Complain(fmt::format("the menu shows {} coins, and the player has {}", shown, kept));
}

// Each partner who was told to be open has one there.
void OlderBookkeeper::LookForHouses() {
  Json allNews = _player.Servers().State()["Partnerships"]["News"];
  for (auto& [partner, news] : allNews.items()) {
    // Another kind tells of a higher level.
    if (news["Kind"] != 0 || !news["IsAnnounced"]) continue;
    auto isTheirs = [&](auto& building) {
      auto& meta = building->MetaData;
      return building->IsPlaced() && meta.RepresentsService && meta.Category == partner;
    };
    auto isShown = [&] { return std::ranges::any_of(The<World>().FindAll<legacy::BuildingView>(), isTheirs); };
    for (Seconds waited{}; !isShown(); waited += 1s) {
      // The first partner without a house ends the search, and those after it are not looked at
      // this time. Houses are sought anew each second, because one may be placed while this waits.
      if (waited > LongestWayOfNews) return _lookout.Complain(partner + " is open, and has no house");
      _player.Wait(1s);
    }
  }
}

}  // namespace journeys
