/*
 * Plays one game from start to end and checks it from outside. The log listener, the host and the
 * seed are set up first, then the board is opened, played by the bot and closed. What the host was
 * told is compared with the bot's own outcome, and differences become faults.
 */
#include "game/minigames/match3/bot/Trial.h"

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/frame/FrameLoop.h"
#include "engine/scene/Instantiate.h"
#include "game/minigames/match3/debug/RandomSeedOverrideOptions.h"
#include "game/minigames/match3/root/BoardHost.h"

namespace match3 {

namespace {

// Few enough to run out.
const BoosterCounts TrialBoosters{
    {Match3BoosterType::Hook, 4}, {Match3BoosterType::Brush, 3}, {Match3BoosterType::Eraser, 4}};

}  // namespace

Bot::Outcome Trial::Play() const {
  constexpr int SecondsAfterTheEnd = 4;
  auto step = [this] { The<FrameLoop>().Step(1.0f / FramesPerSecond); };
  Lifetime life;
  std::vector<std::string> errors;
  AddTo(life, Log::Listen([&](const LogEntry& entry) {
          if (entry.Level >= LogLevel::Error) errors.push_back(entry.Message);
        }));
  std::vector<bool> reports;
  int charges = 0;
  The<BoardHost>().Set({.AvailableSteps = Moves,
                        .Boosters = TrialBoosters,
                        .SpendBooster = [&](Match3BoosterType) { ++charges; },
                        .ShowEndScreen = New<Command<bool>>()});
  AddTo(life, The<BoardHost>().ShowEndScreen->Subscribe([&](bool isWin) { reports.push_back(isWin); }));
  AddTo(life, New<RandomSeedOverrideOptions>())->Override(Seed);

  auto root = Instantiate(The<Assets>().Load<EntryPoint>("match3/Board"));
  root->FixedLevel = Level;
  step();
  Bot::Outcome outcome;
  if (root->RunningLevel()) outcome = Bot({root, step, Temper, uint32_t(Seed)}).PlayLevel();
  // Gives late or repeated reports and errors time to show: 128 frames at 32 per second.
  for (int frame = 0; frame < SecondsAfterTheEnd * FramesPerSecond; ++frame) step();
  auto& channels = *root->Channels();
  if (charges != channels.HooksSpent->Value() + channels.BrushesSpent->Value() + channels.ErasersSpent->Value())
    outcome.Faults.push_back("the host was charged for other boosters than were spent");
  root->Owner().Destroy();
  step();
  // The host's `SpendBooster` refers to the local `charges`, so it must be gone before this
  // returns.
  The<BoardHost>().Set({});

  // No report, two of them or a single wrong one all differ from this list of one. It is compared
  // only if no other fault was found.
  if (outcome.Faults.empty() && reports != std::vector{outcome.IsWin})
    outcome.Faults.push_back(fmt::format("the end was reported {} times, or wrongly", reports.size()));
  if (!errors.empty()) outcome.Faults.push_back("logged: " + errors.front());
  return outcome;
}

}  // namespace match3
