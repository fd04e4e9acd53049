#pragma once

#include "engine/base/Ref.h"

namespace engine {

struct Waveform;

// The connection to the sound card. The program hands it to `Sounds` before the first frame; without one, the game runs
// as usual and nothing is heard.
class Speakers final : public Object {
 public:
  // Those of the system; nothing when it has none.
  static Ref<Speakers> Open();
  // Play into memory, and only as far as `Render` says.
  static Ref<Speakers> Loopback();

  ~Speakers() override;

  Waveform Render(size_t frames);

  void SetMuted(bool isMuted);
  // For while the game is put away: everything stands still, also the clock.
  void SetAsleep(bool isAsleep);

  // For how many seconds they have played. It moves in leaps, of a few hundredths of a second.
  double Clock() const;
  // Once the system's sound server has ended or the sound card is gone, they never are again.
  bool AreConnected() const;

 private:
  struct Connection;

  explicit Speakers(std::unique_ptr<Connection> connection);
  static Ref<Speakers> Connect(std::unique_ptr<Connection> connection, std::vector<int> attributes);

  std::unique_ptr<Connection> _connection;
};

}  // namespace engine
