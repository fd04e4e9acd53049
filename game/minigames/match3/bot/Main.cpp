// The bot as a program of its own, without a window or the town. The script `bot` starts it.
#include <unistd.h>

#include "engine/base/QuietLog.h"
#include "engine/files/PersistentData.h"
#include "game/minigames/frame/bot/GameBots.h"
#include "game/minigames/match3/bot/Survey.h"

namespace {

int RunSurvey(std::span<const std::string_view> arguments, const std::filesystem::path& dataFolder) {
  try {
    engine::Runtime runtime;
    engine::The<engine::PersistentData>().SetFolder(dataFolder);
    auto tell = [](const std::string& line) { std::puts(line.c_str()); };
    if (auto bot = arguments.empty() ? nullptr : minigames::frame::GameBots::Find(arguments[0])) {
      engine::QuietLog quiet;
      return bot(arguments.subspan(1), tell) ? 0 : 1;
    }
    auto survey = match3::Survey::Parse(arguments);
    engine::QuietLog quiet;
    return survey.Run(tell) ? 0 : 1;
  } catch (const std::exception& failure) {
    fmt::print(stderr, "{}\n", failure.what());
    return 2;
  }
}

}  // namespace

int main(int argumentCount, char** argumentList) {
  std::setvbuf(stdout, nullptr, _IOLBF, 0);
  // Its seeds are stored, and must not reach the player's own games.
  auto dataFolder = std::filesystem::temp_directory_path() / fmt::format("town-bot-{}", getpid());
  int status = RunSurvey(std::vector<std::string_view>(argumentList + 1, argumentList + argumentCount), dataFolder);
  std::filesystem::remove_all(dataFolder);
  return status;
}
