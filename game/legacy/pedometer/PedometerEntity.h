#pragma once

#include "engine/data/Json.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/host/older/INativeBridge.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"

namespace legacy {

class PedometerCanvasView;

// Lets developers try how the host counts steps.
class PedometerEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<legacy::PedometerCanvasView> PedometerCanvasView;
    Ref<Transform> MountPoint;
    Ref<ReadOnlyCommand<host::INativeResponse>> NativeCallback;
    Ref<host::INativeBridge> NativeBridge;
  };

  explicit PedometerEntity(Ctx ctx);

  void Show();
  // The host then tells of steps no more.
  void Hide();

 private:
  void Send(host::GameTypes type, const Json& members = Json::object());
  void SetRuntimeMode(bool isOn);

  Ctx _ctx;
  Ref<legacy::PedometerCanvasView> _view;
  bool _isRuntimeMode = false;
};

}  // namespace legacy
