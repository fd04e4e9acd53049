#pragma once

#include "engine/tasks/Task.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class Image;
class Sprite;
}  // namespace engine

namespace legacy {

// The player's picture. All of them follow the same address, in `api::AvatarStaticData`.
class Avatar final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override;

  // With none, it is see-through.
  void SetAvatarImage(const Ref<Sprite>& sprite);

 private:
  Task<> Load(std::string url);

  Ref<Image> _image;
  // Whether it fades in.
  bool _showWithDelay = false;
};

}  // namespace legacy
