/*
 * Plays levels, trades and picks stars at random in the older town, each deed inside Attempt, and
 * compares the coins at home afterwards. The highest win is kept across deeds: WinALevel raises it
 * and uses it to notice a level that comes back, and CountWins holds it against the servers at the
 * end. CountWins doesn't wait for late messages, so it has to be called once they have arrived.
 */
#include "journeys/storm/OlderErrands.h"

#include "engine/scene/World.h"
#include "game/legacy/camera/FocusControl.h"
#include "game/minigames/match3earlier/bot/Bot.h"
#include "journeys/player/LeveledGame.h"
#include "journeys/player/RegionMap.h"
#include "journeys/storm/Attempt.h"

namespace journeys {

namespace {

// The menu asks for what the player has when it doesn't know what has come of a deed.
constexpr Seconds LongestWayOfNews = 40s;
constexpr int MovesToSpare = 500, MostStarsAtOnce = 4;

const LeveledGame MatchThree{LeveledGame::Match3};

}  // namespace

OlderErrands::OlderErrands(Player& player, Monkey& monkey, Lookout& lookout, uint32_t seed)
    : _player(player), _monkey(monkey), _lookout(lookout), _luck(seed) {}

void OlderErrands::Run(Seconds time) {
  for (Seconds end = _lookout.Watched() + time; _lookout.Watched() < end;) {
    // Draws 0 to 3: 0 wins a level, 1 trades, and 2 and 3 pick stars, so about half of the deeds
    // are stars.
    int whim = _luck.Int(0, 4);
    Attempt(_player, _lookout, [&] { whim == 0 ? WinALevel() : whim == 1 ? Trade() : PickStars(); });
    _monkey.GoHome();
    CompareCoins();
  }
}

void OlderErrands::Trade() {
  auto takenOffers = [this] {
    WaitUntilTold(_player);
    return _player.Servers().State()["Exchanges"]["Taken"].size();
  };
  // They come with their season.
  if (Target("seller_ship").FindAll().empty()) return PickStars();
  Log::Info("Errands: go to the trader");
  size_t before = takenOffers();
  LookAt("Bay/trader", 420);
  _player.Tap("seller_ship");
  _player.Tap("Trader/Trade");
  _player.Tap("TraderExchange/Deal/Primary");
  _player.WaitUntil("the trader has answered", [&] { return !_player.SeesNow("TraderExchange/Deal"); });
  bool isRefused = _player.Sees("TraderExchange/Failed/Primary");
  size_t taken = takenOffers() - before;
  // One exchange more is right with or without a refusal on the screen, as the answer alone may
  // have got lost. None is right only with a refusal.
  if (taken > 1 || (taken == 0 && !isRefused)) throw Failure(fmt::format("one exchange has become {}", taken));
}

void OlderErrands::WinALevel() {
  using minigames::match3earlier::Bot, minigames::match3earlier::EntryPoint;
  if (_player.Servers().State()["Energy"]["Amount"] < 10) return _player.Wait(5s);
  Log::Info("Errands: go to win a level");
  _player.Tap("MainMenu/Games/Face");
  _player.Tap("Games/Match3/Play");
  _player.Tap("PlayDialogue/Primary");
  Ref<EntryPoint> board;
  _player.WaitUntil("a level has begun", [&] {
    board = The<World>().Find<EntryPoint>();
    return board && board->RunningLevel() && !_player.SeesNow("GlobalUI/Loading");
  });
  int level = MatchThree.LevelIn(_player.Servers().State());
  // With 12 as the highest win, level 12 on offer again is suspicious but not enough, since the
  // backend may not have heard of the win yet. HasLostWin has to agree before it is a failure.
  if (level <= _highestWin && MatchThree.HasLostWin(_player, level))
    throw Failure(fmt::format("Level {} was won, and has to be played again", level));
  // Possible only now, as the wait above has made sure that a level is running. It comes before
  // the bot's first move.
  board->RunningLevel()->Parts().Channels->CurrentStep->Set(MovesToSpare);
  // The bot is handed this to let time pass, so lessons are tapped away in the midst of its play
  // and can't hold it up.
  auto frame = [&] {
    _player.Frame(0.05s);
    // A lesson is in the way.
    for (auto& next : Target("InfoDialogue/Next").FindAll()) {
      if (auto point = ReachFor(*next).Point) _player.Game().Tap(*point);
    }
  };
  if (!Bot({.Root = board, .Frame = frame}).PlayLevel().IsWin) return;
  Log::Info("Errands: have won level {}", level);
  // The larger of the two is kept, so that winning a lower level again doesn't hide a higher win
  // from CountWins.
  _highestWin = std::max(_highestWin, level);
  _player.Tap("WinScreen/Quit");
}

void OlderErrands::PickStars() {
  Target stars(_luck.Int(0, 2) == 0 ? "DistrictStar/Star" : "MiningStars/MiningStar/Star");
  if (stars.FindAll().empty()) return _player.Wait(5s);
  Log::Info("Errands: go to pick stars");
  LookAt(stars, 260);
  int picked = 0;
  for (auto& star : stars.FindAll()) {
    auto point = ReachFor(star->GetTransform().Parent()->Owner()).Point;
    if (!point || picked == MostStarsAtOnce) continue;
    _player.Game().Tap(*point);
    _player.Wait(0.2s);
    ++picked;
  }
}

void OlderErrands::LookAt(const Target& thing, float distance) {
  The<legacy::FocusControl>().FocusOnSpot(&thing.FindAll().at(0)->GetTransform(), distance, 0.3f);
  _player.Wait(1s);
}

void OlderErrands::CompareCoins() {
  WaitUntilTold(_player);
  std::string shown;
  int kept = 0;
  for (Seconds waited{}; waited < LongestWayOfNews; waited += 1s) {
    kept = _player.Servers().State()["Wallet"]["Coins"];
    auto counters = Target("MainMenu/Resources/Coins/Count").FindAll();
    shown = counters.empty() ? "" : ReadOut(*counters.front());
    // It is away while a sheet is open.
    if (shown.empty() || shown == std::to_string(kept)) return;
    _player.Wait(1s);
  }
  _lookout.Complain(fmt::format("the menu shows {} coins, and the player has {}", shown, kept));
}

void OlderErrands::CountWins() {
  int level = MatchThree.LevelIn(_player.Servers().State());
  // A won level has to be behind the player: after a win of 12 the servers must be at 13 or more.
  // Without a win the highest is 0, and level 1 passes.
  if (level <= _highestWin) _lookout.Complain(fmt::format("level {} was won, and it is at {}", _highestWin, level));
}

}  // namespace journeys
