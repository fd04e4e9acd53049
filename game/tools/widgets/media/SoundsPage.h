#pragma once

#include "engine/math/Color.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class Image;
class SoundEmitter;
class Text;
struct SoundEvent;
}  // namespace engine
namespace ui::quor {
class UiButton;
}

namespace tools::widgets {

// Plays its sound when it is tapped, and is lit for as long as that lasts. Another tap stops a loop.
class SoundKey final : public UiComponent {
 public:
  Ref<ui::quor::UiButton> Button;
  Ref<Image> Ground;
  Ref<Text> Label;
  Ref<SoundEmitter> Emitter;
  Color Silent, SilentLoop, Playing;

  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

  void Show(const SoundEvent& event);

 private:
  void Press();

  bool _isLoop = false;
};

// Every sound of every bank, to be listened to alone or on top of the music.
class SoundsPage final : public UiComponent {
 public:
  // Templates.
  Ref<Text> Heading;
  Ref<Transform> Keyboard;
  Ref<SoundKey> Key;

  void Fields(engine::Fields& f) override;
  void OnStart() override;
  void OnDestroy() override;

 private:
  void AddBank(const std::filesystem::path& file);

  std::vector<std::string> _banks;
};

}  // namespace tools::widgets
