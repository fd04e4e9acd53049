/*
 * Starts whatever downloads the songs' keys yield, without waiting for them. Failures are ignored,
 * so a song that can't be had doesn't keep the later ones from being fetched.
 */
#include "game/minigames/rhythm/song/AudioDataLoader.h"

#include "engine/assets/Catalogs.h"
#include "engine/scene/Register.h"
#include "engine/tasks/IgnoreFailure.h"
#include "game/minigames/rhythm/song/ClipInfoConteiner.h"

namespace minigames::rhythm {

COMPONENT(AudioDataLoader)

void AudioDataLoader::Fields(engine::Fields& f) { f("InfoContainer", InfoContainer); }

void AudioDataLoader::DownloadTracks() const {
  for (auto& song : InfoContainer->ClipInfos) {
    if (auto download = The<Catalogs>().Fetch(song->Key)) IgnoreFailure(download->End);
  }
}

}  // namespace minigames::rhythm
