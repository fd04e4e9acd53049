#pragma once

#include "game/minigames/rhythm/song/ClipInfo.h"

namespace minigames::rhythm {

// The songs of the game in the order in which they are played. A song's number is its place among them.
class ClipInfoConteiner final : public Object {
 public:
  void Fields(engine::Fields& f) { f("ClipInfos", ClipInfos); }

  std::vector<Ref<ClipInfo>> ClipInfos;

  int GetLength() const { return int(ClipInfos.size()); }
  Ref<ClipInfo> GetClipInfoByNumber(int number) const { return ClipInfos.at(number); }
  // -1 for a song that isn't there.
  int GetClipNumber(const Ref<ClipInfo>& song) const;
  // Makes it the song that a visit begins with.
  void SaveNumber(const Ref<ClipInfo>& song) const;
};

}  // namespace minigames::rhythm
