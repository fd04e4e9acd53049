/*
 * Keeps the open level and its file in step by comparing times of writing. While the file has the
 * time that was last seen here, changes to the level are saved; once it has another, the file is
 * read again and wins over what was not saved.
 */
#include "game/minigames/match3earlier/editor/LoadBoard.h"

#include "engine/files/Preferences.h"
#include "engine/streams/Timers.h"
#include "game/minigames/match3earlier/levels/LevelFile.h"

namespace minigames::match3earlier {

namespace {

constexpr auto LastKeyName = "LevelEditorLevel";

}  // namespace

LoadBoard::LoadBoard() {
  constexpr double Pause = 0.5;
  AddTo(this, Interval(Pause, TimeKind::Real).Subscribe([this] { IsFileOurs() ? Save() : Read(); }));
}

std::string LoadBoard::LastKey() { return The<Preferences>().Text(LastKeyName); }

void LoadBoard::Load(const std::string& key) {
  // Must come before the key changes, as Save writes to the file of _key.
  Save();
  _key = key;
  The<Preferences>().Set(LastKeyName, key);
  Read();
}

void LoadBoard::Read() {
  _level = nullptr;
  // Taken before reading, so that a file changed during the read shows a newer time at the next
  // tick.
  _writtenAt = _folder->WrittenAt(_key);
  Locked.clear();
  Message->Set("");
  try {
    auto level = _folder->Read(_key);
    // Made in the same way as in Save, so only a change of content counts, not the layout of the
    // file.
    _saved = ToJson(LevelFile::Of(*level));
    _level = level;
  } catch (const std::exception& failure) {
    Message->Set(failure.what());
  }
  _loaded.OnNextEach();
  _updated.OnNextEach();
}

void LoadBoard::Edit(const std::function<std::string_view(BoardSettingsStaticData&)>& change) {
  if (!IsLoaded()) return;
  Message->Set(std::string(change(*_level)));
  std::erase_if(Locked, [this](IntVec2 cell) { return !_level->HasCell(cell); });
  _updated.OnNextEach();
}

// Who has been at the file meanwhile, such as a designer who takes something back there, is right.
void LoadBoard::Save() {
  if (!IsLoaded() || !IsFileOurs()) return;
  try {
    auto level = ToJson(LevelFile::Of(*_level));
    if (level == _saved) return;
    _folder->Write(_key, *_level);
    _saved = std::move(level);
    // Otherwise the next tick would take this write for somebody else's and read the level anew.
    _writtenAt = _folder->WrittenAt(_key);
  } catch (const std::exception& failure) {
    Message->Set(failure.what());
  }
}

}  // namespace minigames::match3earlier
