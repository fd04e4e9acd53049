/*
 * Starts match-three levels and has a bot play them to the end that a journey wants.
 * WaitForTheBoard finds the running level, and the number of moves left steers the outcome: 500 to
 * win, one to lose. The bot lets time pass through a frame callback, which is also where it can be
 * stopped midway. The earlier game has a bot and a step counter of its own.
 */
#include "journeys/player/Games.h"

#include "engine/scene/World.h"
#include "game/minigames/match3earlier/bot/Bot.h"

namespace journeys {

namespace {

// As if the others had been spent, or had never been.
void LeaveMoves(Player& player, int moves) {
  auto& channels = *WaitForTheBoard(player)->Channels();
  // Keeps the sum of both: with 5 spent and 20 left, leaving 1 makes 24 spent. It must come first,
  // as it reads the old number of moves available.
  channels.MovesSpent->Set(channels.MovesSpent->Value() + channels.MovesAvailable->Value() - moves);
  channels.MovesAvailable->Set(moves);
}

}  // namespace

void StartMatch3(Player& player) {
  player.Tap("Games/Match3/Play");
  player.WaitFor("Card/Play");
  player.Tap("Card/Play");
  player.WaitFor("Host/Loader");
}

Ref<match3::EntryPoint> WaitForTheBoard(Player& player) {
  Ref<match3::EntryPoint> board;
  player.WaitUntil("a level has begun", [&] {
    board = The<World>().Find<match3::EntryPoint>();
    // A level that has ended doesn't count, so whoever asks after a win gets the next one.
    return board && board->RunningLevel() && !board->Channels()->IsGameEnd->Value();
  });
  player.WaitForTheGame();
  return board;
}

void WinTheLevel(Player& player) {
  LeaveMoves(player, 500);
  if (!PlayTheLevel(player)) player.GiveUp("The level was not won");
}

void LoseTheLevel(Player& player) {
  LeaveMoves(player, 1);
  if (PlayTheLevel(player, match3::Bot::Temper::Hopeless)) player.GiveUp("The level was not lost");
}

bool PlayTheLevel(Player& player, match3::Bot::Temper temper) {
  auto outcome = match3::Bot({.Root = WaitForTheBoard(player), .Frame = [&] { player.Frame(0.05s); }, .Temper = temper})
                     .PlayLevel();
  // Comes before the answer, so a fault ends the journey even if the level was won.
  if (!outcome.Faults.empty()) player.GiveUp(fmt::format("On the board: {}", fmt::join(outcome.Faults, "; ")));
  return outcome.IsWin;
}

void PlayUntil(Player& player, const std::function<bool(match3::LevelChannels&)>& condition) {
  // Thrown out of the bot's own frame, it ends PlayLevel at once. Being local, it can't be
  // mistaken for another exception, and those pass through. If PlayLevel returns by itself, the
  // condition was not met in time.
  struct Reached {};
  auto board = WaitForTheBoard(player);
  auto frame = [&] {
    player.Frame(0.05s);
    if (condition(*board->Channels())) throw Reached();
  };
  try {
    match3::Bot({.Root = board, .Frame = frame}).PlayLevel();
  } catch (const Reached&) {
    return;
  }
  player.GiveUp("The level has ended too early");
}

match3::BotOutcome PlayTheEarlierLevel(Player& player, const Ref<minigames::match3earlier::EntryPoint>& board,
                                       const std::function<void()>& frame, match3::BotTemper temper) {
  board->RunningLevel()->Parts().Channels->CurrentStep->Set(temper == match3::BotTemper::Hopeless ? 1 : 500);
  // The caller's frame goes first, so if it throws, no lesson is tapped any more. A button out of
  // reach is left for a later frame.
  auto frameOrLesson = [&] {
    frame();
    for (auto& next : Target("InfoDialogue/Next").FindAll()) {
      if (auto point = ReachFor(*next).Point) player.Game().Tap(*point);
    }
  };
  return minigames::match3earlier::Bot({.Root = board, .Frame = frameOrLesson, .Temper = temper}).PlayLevel();
}

}  // namespace journeys
