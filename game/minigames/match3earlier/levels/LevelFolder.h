#pragma once

#include "game/minigames/match3earlier/levels/BoardSettingsStaticData.h"

namespace minigames::match3earlier {

// The levels as files that people write, too: each has its own, and two lists name them by their keys. Whatever is
// written here keeps the comment on top, and a form in which changes can be read.
class LevelFolder final : public Object {
 public:
  using Time = std::optional<std::filesystem::file_time_type>;

  // The keys of the lists: of levels to play one after the other, and of those for tests.
  static constexpr auto Levels = "config/match3-earlier/Levels", TestLevels = "config/match3-earlier/TestLevels";

  // Where the game reads them.
  LevelFolder();

  Ref<BoardSettingsStaticData> Read(const std::string& key) const;
  void Write(const std::string& key, const BoardSettingsStaticData& level) const;
  Ref<LevelsBoardStaticData> ReadList(const std::string& list) const;
  void WriteList(const std::string& list, const Ref<LevelsBoardStaticData>& levels) const;

  // An empty board at the end of a list. Answers its key.
  std::string CreateLevel(const std::string& list) const;
  void DeleteLevel(const std::string& list, const std::string& key) const;

  // When a file was last written, by whomever; nothing when there is none.
  Time WrittenAt(const std::string& key) const;

 private:
  std::filesystem::path PathOf(const std::string& key) const { return _assets / (key + ".json"); }
  void WriteData(const std::string& key, const Json& data) const;

  std::filesystem::path _assets;
};

}  // namespace minigames::match3earlier
