#include "journeys/player/Watch.h"

#include "engine/scene/World.h"
#include "engine/text/StringTables.h"
#include "engine/text/Text.h"

namespace journeys {

namespace {

const std::filesystem::path& Emptied(const std::filesystem::path& file) {
  std::filesystem::remove(file);
  return file;
}

}  // namespace

Player::Watch::Watch(const std::filesystem::path& logFile)
    : _logFile(Emptied(logFile)), _listening(Log::Listen([this](const LogEntry& entry) {
        if (entry.Message.starts_with(BlankViewWarning)) ADD_FAILURE() << entry.Message;
        std::lock_guard guard(_lock);
        _logged.push_back(entry.Message);
        _logFile.Write(fmt::format("{}: {}", NameOf(entry.Level), entry.Message));
      })) {}

// The game may ask for a key to find out whether it has a text, so only those count that get to the screen.
void Player::Watch::LookForKeys() {
  auto& missing = The<StringTables>().MissingKeys();
  if (missing.empty()) return;
  for (auto& text : The<World>().FindAll<engine::Text>()) {
    for (auto& key : missing) {
      if (text->GetText().find(key) == std::string::npos || !_reportedKeys.insert(key).second) continue;
      ADD_FAILURE() << PathOf(text->Owner()) << " shows the key '" << key << "', which has no text";
    }
  }
}

std::vector<std::string> Player::Watch::Logged() const {
  std::lock_guard guard(_lock);
  return _logged;
}

}  // namespace journeys
