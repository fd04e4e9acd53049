/*
 * Chooses a random clip on enabling and shows it from the start with a fade, where BaseVideoView
 * would resume the player.
 */
#include "game/content/video/FileVideoView.h"

#include "engine/random/Random.h"
#include "engine/scene/Register.h"
#include "engine/video/VideoPlayer.h"

namespace content {

COMPONENT(FileVideoView)

void FileVideoView::Fields(engine::Fields& f) {
  BaseVideoView::Fields(f);
  f("InitialClips", InitialClips);
}

void FileVideoView::OnEnable() {
  if (InitialClips.empty()) return;
  // Must be set before ShowVideo, because SetupVideoPlayer takes the clip from here.
  Clip = InitialClips[The<Random>().Int(0, int(InitialClips.size()))];
  ShowVideo(DefaultFadeTime, true);
}

void FileVideoView::SetupVideoPlayer(VideoPlayer& player) { player.SetClip(Clip); }

}  // namespace content
