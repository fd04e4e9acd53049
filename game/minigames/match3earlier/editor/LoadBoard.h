#pragma once

#include "engine/streams/Subject.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3earlier/levels/LevelFolder.h"

namespace minigames::match3earlier {

// Has a level open to be worked on. Its file is never more than a second behind, and what others do to that shows here
// as soon: version control is the editor's way to undo.
class LoadBoard final : public BaseDisposable {
 public:
  LoadBoard();

  // Remembered from one run to the next; an empty text when there is none.
  static std::string LastKey();

  void Load(const std::string& key);
  // Not before the first level, nor while a file can't be read.
  bool IsLoaded() const { return bool(_level); }
  const std::string& Key() const { return _key; }
  const Ref<BoardSettingsStaticData>& Level() const { return _level; }

  // Does nothing without a level. The change may answer what there is to say about it.
  void Edit(const std::function<std::string_view(BoardSettingsStaticData&)>& change);
  void Save();

  const LevelFolder& Folder() const { return *_folder; }

  // Another level is there, or the same as somebody else has left it; and any change to it, also this one.
  Observable<> Loaded() const { return _loaded; }
  Observable<> Updated() const { return _updated; }
  // What came of the last thing that was tried.
  const Ref<Property<std::string>> Message = AddTo(this, New<Property<std::string>>());

  // Cells that are spared when the board is filled at random. No level knows of them.
  std::vector<IntVec2> Locked;

 private:
  void OnDispose() override { Save(); }
  void Read();
  bool IsFileOurs() const { return _folder->WrittenAt(_key) == _writtenAt; }

  Ref<LevelFolder> _folder = New<LevelFolder>();
  std::string _key;
  Ref<BoardSettingsStaticData> _level;
  // As the file has it.
  Json _saved;
  LevelFolder::Time _writtenAt;
  Subject<> _loaded{this}, _updated{this};
};

}  // namespace minigames::match3earlier
