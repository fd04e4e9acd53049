#pragma once

#include "game/minigames/match3/bot/Bot.h"
#include "game/minigames/match3earlier/root/EntryPoint.h"
#include "journeys/player/Player.h"

// What journeys do on their way through match-three.
namespace journeys {

// From the minigames' screen, through whichever dialogue comes. It doesn't wait for the board.
void StartMatch3(Player& player);

// Waits until one can be played.
Ref<match3::EntryPoint> WaitForTheBoard(Player& player);

// With the bot's fingers, until the level ends. They win with moves to spare, and lose with one move left.
void WinTheLevel(Player& player);
void LoseTheLevel(Player& player);
// Answers whether it was won.
bool PlayTheLevel(Player& player, match3::Bot::Temper temper = match3::Bot::Temper::Decent);
// Leaves off in the first frame in which this holds.
void PlayUntil(Player& player, const std::function<bool(match3::LevelChannels&)>& condition);

// The earlier game's running level, with moves to spare and past its lessons; `Hopeless` has one move. `frame` lets one
// pass, and ends it all by what it throws.
match3::BotOutcome PlayTheEarlierLevel(Player& player, const Ref<minigames::match3earlier::EntryPoint>& board,
                                       const std::function<void()>& frame,
                                       match3::BotTemper temper = match3::BotTemper::Decent);

}  // namespace journeys
