/*
 * Chooses a video key when enabled and loads its clip for the fading view that it extends. As the
 * key may change during the load, the result is used only if it still fits.
 */
#include "game/legacy/content/AssetVideoView.h"

#include "engine/random/Random.h"
#include "engine/scene/Register.h"
#include "engine/tasks/Waits.h"
#include "engine/video/VideoClip.h"
#include "engine/video/VideoPlayer.h"
#include "game/legacy/content/ResourcesEntity.h"

namespace legacy {

COMPONENT(AssetVideoView)

void AssetVideoView::Fields(engine::Fields& f) {
  FadingVideoView::Fields(f);
  f("InitialKeys", InitialKeys);
  f("AssetKey", AssetKey);
}

void AssetVideoView::OnEnable() {
  if (InitialKeys.empty()) return;
  AssetKey = InitialKeys[size_t(The<Random>().Int(0, int(InitialKeys.size())))];
  ShowVideo(DefaultFadeTime, true);
}

Task<> AssetVideoView::LoadVideo() {
  // A copy, because AssetKey may be reassigned during the wait; the comparison below relies on it.
  std::string key = AssetKey;
  auto clip = key.empty() ? nullptr : co_await The<ResourcesStatic>().GetAsync<VideoClip>("video/" + key);
  // Another one may have been asked for meanwhile, or none.
  if (!IsPlayerReady() || !IsRunning() || key != AssetKey) throw OperationCancelled();
  Player()->SetClip(clip);
  Player()->Play();
  // Holds the caller until the first picture can be shown. Without a clip there is nothing to
  // prepare, and a player that has gone would never be ready, so both end the wait.
  co_await WaitUntil([this, clip] { return !clip || !IsPlayerReady() || Player()->IsPrepared(); });
}

}  // namespace legacy
