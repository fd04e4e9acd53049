/*
 * Wraps one OpenAL device with its context. `Open` plays on the system's default device,
 * `Loopback` on one that renders into memory; both go through `Connect`, which gives nothing when
 * a step fails.
 */
#include "engine/sound/Speakers.h"

#include "engine/sound/OpenAL.h"
#include "engine/sound/Waveform.h"

namespace engine {

// Owns both handles, so it can't be copied. Whatever was opened is closed with it, also when
// `Connect` gives up halfway.
struct Speakers::Connection {
  ALCdevice* Device = nullptr;
  ALCcontext* Context = nullptr;

  explicit Connection(ALCdevice* device) : Device(device) {}
  Connection(const Connection&) = delete;

  ~Connection() {
    // The order matters: a context should not be current when it is destroyed, and a device can't
    // be closed while it has one.
    if (alcGetCurrentContext() == Context) alcMakeContextCurrent(nullptr);
    if (Context) alcDestroyContext(Context);
    if (Device) alcCloseDevice(Device);
  }
};

Ref<Speakers> Speakers::Open() { return Connect(std::make_unique<Connection>(alcOpenDevice(nullptr)), {}); }

Ref<Speakers> Speakers::Loopback() {
  // Float samples for two speakers at the rate of a `Waveform`, so that `Render` can write
  // straight into one.
  return Connect(
      std::make_unique<Connection>(alcLoopbackOpenDeviceSOFT(nullptr)),
      {ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT, ALC_FLOAT_SOFT, ALC_FREQUENCY, Waveform::Rate});
}

Ref<Speakers> Speakers::Connect(std::unique_ptr<Connection> connection, std::vector<int> attributes) {
  if (!connection->Device) return {};
  // Where many sounds meet and peak too high, all is turned down for a moment instead of cut off.
  attributes.insert(attributes.end(), {ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE, 0});
  // OpenAL reads the attributes up to the 0, so that has to stay last.
  connection->Context = alcCreateContext(connection->Device, attributes.data());
  if (!connection->Context || !alcMakeContextCurrent(connection->Context)) return {};
  return Adopt(new Speakers(std::move(connection)));
}

Speakers::Speakers(std::unique_ptr<Connection> connection) : _connection(std::move(connection)) {}

Speakers::~Speakers() = default;

Waveform Speakers::Render(size_t frames) {
  Waveform sound(frames);
  // This call works only on a loopback device. It counts frames, each of two samples.
  if (frames > 0) alcRenderSamplesSOFT(_connection->Device, sound.Samples.data(), ALCsizei(frames));
  return sound;
}

// Acts on whichever context is current, and scales all that its listener hears.
void Speakers::SetMuted(bool isMuted) { alListenerf(AL_GAIN, isMuted ? 0 : 1); }

void Speakers::SetAsleep(bool isAsleep) { (isAsleep ? alcDevicePauseSOFT : alcDeviceResumeSOFT)(_connection->Device); }

double Speakers::Clock() const {
  ALCint64SOFT nanoseconds = 0;
  alcGetInteger64vSOFT(_connection->Device, ALC_DEVICE_CLOCK_SOFT, 1, &nanoseconds);
  return double(nanoseconds) * 1e-9;
}

bool Speakers::AreConnected() const {
  // Set beforehand, so that a device that can't answer counts as connected.
  ALCint isConnected = ALC_TRUE;
  alcGetIntegerv(_connection->Device, ALC_CONNECTED, 1, &isConnected);
  return isConnected == ALC_TRUE;
}

}  // namespace engine
