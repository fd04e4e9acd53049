#pragma once

#include "engine/assets/Assets.h"
#include "engine/input/ActionMap.h"

namespace town {

// What the first finger and the keys can mean in the town. It tells nothing before it is enabled.
class Tovnik2InputActions final : public Object, public IDisposable {
 public:
  const InputAction& Position() const { return _map->At("Position"); }
  const InputAction& Press() const { return _map->At("Press"); }
  const InputAction& Hold() const { return _map->At("Hold"); }
  const InputAction& Tap() const { return _map->At("Tap"); }
  const InputAction& KeyPan() const { return _map->At("KeyPan"); }
  const InputAction& KeyZoom() const { return _map->At("KeyZoom"); }

  void Enable() { _map->Enable(); }
  void Dispose() override { _map->Dispose(); }

 private:
  Ref<ActionMap> _map = New<ActionMap>(The<Assets>().Load<ActionMapSettings>("input/Tovnik2InputActions"));
};

}  // namespace town
