/*
 * Finds a song's number by searching the list from the front, and stores it as a preference. A
 * song that isn't in the list is stored as -1.
 */
#include "game/minigames/rhythm/song/ClipInfoConteiner.h"

#include "engine/scene/Register.h"
#include "game/minigames/rhythm/rules/PreferenceNames.h"

namespace minigames::rhythm {

RECORD(ClipInfoConteiner)

int ClipInfoConteiner::GetClipNumber(const Ref<ClipInfo>& song) const {
  auto found = std::ranges::find(ClipInfos, song);
  return found == ClipInfos.end() ? -1 : int(found - ClipInfos.begin());
}

void ClipInfoConteiner::SaveNumber(const Ref<ClipInfo>& song) const {
  PreferenceNames::SongNumber.Set(GetClipNumber(song));
}

}  // namespace minigames::rhythm
