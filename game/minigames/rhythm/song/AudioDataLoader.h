#pragma once

#include "engine/scene/Component.h"

namespace minigames::rhythm {

class ClipInfoConteiner;

// Brings songs onto the device before they are wanted, from when it is in the scene.
class AudioDataLoader final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override { DownloadTracks(); }

  Ref<ClipInfoConteiner> InfoContainer;

  // All of them, in their order. One that can't be had now is downloaded when it is to be played.
  void DownloadTracks() const;
};

}  // namespace minigames::rhythm
