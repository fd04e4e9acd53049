/*
 * Brings decoded frames one by one from the pool into a texture. Play creates a Playback, Prepare
 * fetches and opens its bytes, and from then on showing a frame starts the decoding of the next.
 * After each wait the Playback is compared with the current one, so Stop only has to let go of it
 * for its late results to be ignored. A Failure on the way leads to Fail.
 */
#include "engine/video/VideoPlayer.h"

#include "engine/base/Log.h"
#include "engine/draw/Texture.h"
#include "engine/files/File.h"
#include "engine/frame/Clock.h"
#include "engine/net/Download.h"
#include "engine/scene/Register.h"
#include "engine/tasks/ThreadPool.h"
#include "engine/video/VideoClip.h"
#include "engine/video/VideoError.h"
#include "engine/video/VideoReader.h"

namespace engine {

COMPONENT(VideoPlayer)

namespace {

// How far the time may run ahead of the pictures. A machine that can't keep up plays slower, not ever more jerkily.
constexpr double MostLateness = 0.5;

Picture NoVideoPicture() { return Picture({1, 1}); }

// The arguments are copies, because the player may get another source while this waits.
Task<std::string> FetchVideo(Ref<VideoClip> clip, std::string url) {
  if (clip) co_return clip->Bytes();
  if (url.starts_with("http://") || url.starts_with("https://")) co_return co_await Download(url);
  co_return co_await RunOnPool([url] { return ReadFile(url); });
}

}  // namespace

// One run of a video from its start to its stop. What is still being decoded for an earlier one is dropped.
class VideoPlayer::Playback final : public Object {
 public:
  struct Frame {
    double Time;
    Picture Pixels;
  };

  Playback(IntVec2 size, VideoAspectRatio aspectRatio) : _size(size), _aspectRatio(aspectRatio) {}

  // These two are for the pool, one call at a time.
  void Open(std::string bytes) { _reader.emplace(std::move(bytes)); }
  // A task hands out copies of its result, which a whole picture is too large for.
  std::shared_ptr<Frame> DecodeUpTo(double time) {
    // Frames that end by `time` are decoded but never drawn. With frames of 0.5 s and a time of
    // 1.2, those ending at 0.5 and 1.0 are passed over and the one from 1.0 to 1.5 is returned.
    // `continue` goes to the condition below, not past it.
    do {
      if (_reader->Advance()) continue;
      _reader->Rewind();
      // Nothing even after a rewind means that there are no frames, and the loop would not end.
      if (!_reader->Advance()) throw VideoError("The video has no pictures");
    } while (_reader->EndTime() <= time);
    return std::make_shared<Frame>(_reader->Time(), _reader->Draw(_size, _aspectRatio));
  }

  // How far this run has come, in seconds; it keeps growing from round to round.
  double Time = 0;
  std::optional<double> ShownTime;
  // Decoded but not shown yet; null while the pool works on it.
  std::shared_ptr<Frame> Next;

 private:
  const IntVec2 _size;
  const VideoAspectRatio _aspectRatio;
  std::optional<VideoReader> _reader;
};

VideoPlayer::VideoPlayer() : _texture(New<Texture>(NoVideoPicture(), TextureOptions{.Mipmaps = false}, "video")) {}

VideoPlayer::~VideoPlayer() = default;

void VideoPlayer::Fields(engine::Fields& f) {
  f("TextureSize", TextureSize);
  f("AspectRatio", AspectRatio);
}

void VideoPlayer::SetSource(Ref<VideoClip> clip, std::string url) {
  Stop();
  _clip = std::move(clip);
  _url = std::move(url);
}

void VideoPlayer::Play() {
  _isPaused = false;
  if (_playback || (!_clip && _url.empty())) return;
  _playback = New<Playback>(glm::clamp(TextureSize, IntVec2(1), IntVec2(Picture::LongestSide)), AspectRatio);
  Prepare(_playback);
}

void VideoPlayer::Stop() {
  _playback = nullptr;
  _texture->SetPicture(NoVideoPicture());
}

bool VideoPlayer::IsPrepared() const { return _playback && _playback->ShownTime; }

Task<> VideoPlayer::Prepare(Ref<Playback> playback) {
  try {
    std::string bytes = co_await FetchVideo(_clip, _url);
    if (playback != _playback) co_return;
    co_await RunOnPool([playback, bytes = std::move(bytes)]() mutable { playback->Open(std::move(bytes)); });
    if (playback == _playback) DecodeNext(playback);
  } catch (const Failure& failure) {
    Fail(playback, failure);
  }
}

Task<> VideoPlayer::DecodeNext(Ref<Playback> playback) {
  try {
    // The time is copied here, since OnLateUpdate changes it while the pool decodes.
    playback->Next = co_await RunOnPool([playback, time = playback->Time] { return playback->DecodeUpTo(time); });
    // OnLateUpdate does nothing until a first picture is shown, so that one is shown from here,
    // even during a pause.
    if (playback == _playback && !IsPrepared()) ShowWhatIsDue();
  } catch (const Failure& failure) {
    Fail(playback, failure);
  }
}

void VideoPlayer::OnLateUpdate() {
  if (!IsPlaying()) return;
  double dueTime = _playback->Next ? _playback->Next->Time : *_playback->ShownTime;
  // If the frame of 2.0 is shown and the next is still being decoded, the time waits at 2.5.
  _playback->Time = std::min(_playback->Time + The<Clock>().RealDeltaTime(), dueTime + MostLateness);
  ShowWhatIsDue();
}

void VideoPlayer::ShowWhatIsDue() {
  auto& next = _playback->Next;
  if (!next || next->Time > _playback->Time + Clock::Rounding) return;
  _playback->ShownTime = next->Time;
  _texture->SetPicture(std::move(next->Pixels));
  // Its pixels are gone, so the next update must not find it due again while the decoding goes on.
  next.reset();
  DecodeNext(_playback);
}

void VideoPlayer::Fail(const Ref<Playback>& playback, const std::exception& failure) {
  if (playback != _playback) return;
  Log::Error("The video '{}' can't be played: {}", _clip ? _clip->Name() : _url, failure.what());
  Stop();
  // Comes after Stop, so that a subscriber finds the player stopped and can start it anew.
  _failed.OnNextEach();
}

}  // namespace engine
