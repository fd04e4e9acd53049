/*
 * Runs single games of the bot from opening the board to closing it, and offers the levels to
 * surveys. A survey finds a level by number or file, and LevelOf ties it to PlayTrial. PlayTrial
 * sets the shared random seed and the number of moves before it opens the board, so games must run
 * one after another, not side by side.
 */
#include "game/minigames/match3earlier/bot/Trial.h"

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/frame/FrameLoop.h"
#include "engine/scene/Instantiate.h"
#include "game/minigames/frame/bot/GameBots.h"
#include "game/minigames/match3/debug/RandomSeedOverrideOptions.h"
#include "game/minigames/match3earlier/GlobalCtx.h"
#include "game/minigames/match3earlier/bot/Bot.h"
#include "game/minigames/match3earlier/levels/LevelFile.h"

namespace minigames::match3earlier {

namespace {

match3::Survey::Level LevelOf(const Ref<BoardSettingsStaticData>& level) {
  // The callback holds the level by its own reference, so it can be called long after this
  // returns.
  return {level->Name, level->ListTask.MaximumNumberSteps,
          [level](const match3::Survey::Game& game) { return PlayTrial(level, game); }};
}

bool RunBot(std::span<const std::string_view> arguments, const std::function<void(const std::string&)>& tell) {
  return match3::Survey::Parse(arguments, EarlierLevels()).Run(tell);
}

GAME_BOT("match3-earlier", RunBot)

}  // namespace

match3::BotOutcome PlayTrial(const Ref<BoardSettingsStaticData>& level, const match3::Survey::Game& game) {
  constexpr int SecondsAfterTheEnd = 2;
  auto step = [&] { The<FrameLoop>().Step(1.0f / float(game.FramesPerSecond)); };
  Lifetime life;
  std::vector<std::string> errors;
  // Listens from before the board is opened until after it is destroyed, so errors at both ends
  // count as well.
  AddTo(life, Log::Listen([&](const LogEntry& entry) {
          if (entry.Level >= LogLevel::Error) errors.push_back(entry.Message);
        }));
  AddTo(life, New<match3::RandomSeedOverrideOptions>())->Override(game.Seed);
  The<Random>().SetSeed(uint32_t(game.Seed));
  The<GlobalCtx>().MovesCount = game.Moves.value_or(0);

  auto root = Instantiate(The<Assets>().Load<EntryPoint>("match3-earlier/Board"));
  root->FixedLevel = level;
  step();
  match3::BotOutcome outcome;
  // A level that didn't start leaves the outcome as it was made, with no bot run.
  if (root->RunningLevel()) outcome = Bot({root, step, game.Temper, uint32_t(game.Seed)}).PlayLevel();
  // At 16 frames per second this makes 32 more frames, in which late errors can still show.
  for (int frame = 0; frame < SecondsAfterTheEnd * game.FramesPerSecond; ++frame) step();
  root->Owner().Destroy();
  step();
  // The setting is shared, and must not reach the next game.
  The<GlobalCtx>().MovesCount = 0;

  if (!errors.empty()) outcome.Faults.push_back("logged: " + errors.front());
  return outcome;
}

match3::Survey::Source EarlierLevels() {
  auto find = [](int number) -> std::optional<match3::Survey::Level> {
    auto list = The<Assets>().Load<LevelsBoardStaticData>("config/match3-earlier/Levels");
    // Numbers start at 1 and the list at 0: level 1 is At(0).
    return number <= list->Length() ? std::optional(LevelOf(list->At(number - 1))) : std::nullopt;
  };
  return {find, [](const DataFile& file) { return LevelOf(LevelFile::Read(file)); }};
}

}  // namespace minigames::match3earlier
