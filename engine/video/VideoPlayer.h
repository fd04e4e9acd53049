#pragma once

#include "engine/scene/Component.h"
#include "engine/streams/Subject.h"
#include "engine/tasks/Task.h"
#include "engine/video/VideoAspectRatio.h"

namespace engine {

class Texture;
class VideoClip;

// Plays a video into a texture, round and round, without sound. Other threads decode it, one picture ahead; those that
// come too late are left out. It goes by real time, and stands still while it is disabled.
class VideoPlayer final : public Component {
 public:
  // Both count from the next start.
  IntVec2 TextureSize{512, 512};
  VideoAspectRatio AspectRatio = VideoAspectRatio::FitVertically;

  VideoPlayer();
  ~VideoPlayer() override;

  void Fields(engine::Fields& f) override;
  void OnLateUpdate() override;
  void OnDestroy() override { Stop(); }

  // What is played: a clip, or what lies at an http or https address or at a path. Either stops what played before.
  void SetClip(Ref<VideoClip> clip) { SetSource(std::move(clip), ""); }
  void SetUrl(std::string url) { SetSource(nullptr, std::move(url)); }

  // Goes on after a pause, or begins as soon as the video is prepared.
  void Play();
  void Pause() { _isPaused = true; }
  // Back to the beginning. The texture is empty afterwards, and takes no memory.
  void Stop();

  // Whether the texture shows the video.
  bool IsPrepared() const;
  bool IsPlaying() const { return IsPrepared() && !_isPaused; }

  // The same one for as long as the player lasts.
  const Ref<Texture>& TargetTexture() const { return _texture; }

  // Tells that the video can't be had or is broken. The player has logged why, and has stopped.
  Observable<> Failed() const { return _failed; }

 private:
  class Playback;

  void SetSource(Ref<VideoClip> clip, std::string url);
  Task<> Prepare(Ref<Playback> playback);
  Task<> DecodeNext(Ref<Playback> playback);
  void ShowWhatIsDue();
  void Fail(const Ref<Playback>& playback, const std::exception& failure);

  Ref<VideoClip> _clip;
  std::string _url;
  Ref<Texture> _texture;
  Ref<Playback> _playback;
  bool _isPaused = false;
  Subject<> _failed{this};
};

}  // namespace engine
