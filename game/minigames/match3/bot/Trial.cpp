#include "game/minigames/match3/bot/Trial.h"

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/frame/FrameLoop.h"
#include "engine/scene/Instantiate.h"
#include "game/minigames/match3/debug/RandomSeedOverrideOptions.h"
#include "game/minigames/match3/root/BoardHost.h"

namespace match3 {

namespace {

// A power of two adds up without rounding, so a game is the same whatever was played before it.
void StepTrialFrame() { The<FrameLoop>().Step(1.0f / 32); }

}  // namespace

Bot::Outcome Trial::Play() const {
  constexpr int FramesAfterTheEnd = 4 * 32;
  Lifetime life;
  std::vector<std::string> errors;
  AddTo(life, Log::Listen([&](const LogEntry& entry) {
          if (entry.Level >= LogLevel::Error) errors.push_back(entry.Message);
        }));
  std::vector<bool> reports;
  The<BoardHost>().Set({.AvailableSteps = Moves, .ShowEndScreen = New<Command<bool>>()});
  AddTo(life, The<BoardHost>().ShowEndScreen->Subscribe([&](bool isWin) { reports.push_back(isWin); }));
  AddTo(life, New<RandomSeedOverrideOptions>())->Override(Seed);

  auto root = Instantiate(The<Assets>().Load<EntryPoint>("match3/Board"));
  root->FixedLevel = Level;
  StepTrialFrame();
  Bot::Outcome outcome;
  if (root->RunningLevel()) outcome = Bot({root, StepTrialFrame, Temper, uint32_t(Seed)}).PlayLevel();
  for (int frame = 0; frame < FramesAfterTheEnd; ++frame) StepTrialFrame();
  root->Owner().Destroy();
  StepTrialFrame();

  if (outcome.Faults.empty() && reports != std::vector{outcome.IsWin})
    outcome.Faults.push_back(fmt::format("the end was reported {} times, or wrongly", reports.size()));
  if (!errors.empty()) outcome.Faults.push_back("logged: " + errors.front());
  return outcome;
}

}  // namespace match3
