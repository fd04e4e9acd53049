#pragma once

#include "game/host/requests/Payloads.h"

namespace town {

// The one way in which features drive the plaque with the player's points, which the host draws.
class IGlintraPlaque {
 public:
  virtual ~IGlintraPlaque() = default;

  virtual void Show(host::PlaqueAnimationType animation) = 0;
  virtual void Hide(host::PlaqueAnimationType animation) = 0;
  virtual void Refresh(bool withAnimation) = 0;
};

}  // namespace town
