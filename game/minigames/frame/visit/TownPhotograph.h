#pragma once

#include "engine/base/Ref.h"
#include "engine/base/Runtime.h"

namespace engine {
class RenderTexture;
}

namespace minigames::frame {

// The player's town as seen from the air, for a game that is played high above it. It is taken as they leave, and is as
// wide as high.
class TownPhotograph final : public Module {
 public:
  TownPhotograph();
  ~TownPhotograph() override;

  // Of whatever there is in the world.
  void Take();
  // Without one of the player's town, as in a game that was opened by itself, it shows a corner of another.
  Ref<RenderTexture> Picture();
  // There is no use for it any more.
  void Forget();

 private:
  Ref<RenderTexture> _picture;
};

}  // namespace minigames::frame
