#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/host/requests/Requests.h"

namespace app {

class IHaptics {
 public:
  virtual ~IHaptics() = default;

  // The player's choice. What is set here is remembered.
  virtual Ref<Property<bool>> IsEnabled() const = 0;
  virtual void Play(host::NativeHapticType type) = 0;
};

// Has the host shake the phone, if the player likes that.
class HapticEntity final : public BaseDisposable, public IHaptics {
 public:
  struct Ctx {
    Ref<host::INativeClient> NativeClient;
  };

  explicit HapticEntity(Ctx ctx);

  Ref<Property<bool>> IsEnabled() const override { return _isEnabled; }
  void Play(host::NativeHapticType type) override;

 private:
  void AddDebugOptions();

  host::HapticRequest _request;
  Ref<Property<bool>> _isEnabled;
};

}  // namespace app
