#include "game/minigames/rhythm/song/ClipInfoConteiner.h"

#include "engine/files/Preferences.h"
#include "engine/scene/Register.h"

namespace minigames::rhythm {

RECORD(ClipInfoConteiner)

int ClipInfoConteiner::GetClipNumber(const Ref<ClipInfo>& song) const {
  auto found = std::ranges::find(ClipInfos, song);
  return found == ClipInfos.end() ? -1 : int(found - ClipInfos.begin());
}

void ClipInfoConteiner::SaveNumber(const Ref<ClipInfo>& song) const {
  The<Preferences>().Set("SongNumber", GetClipNumber(song));
}

}  // namespace minigames::rhythm
