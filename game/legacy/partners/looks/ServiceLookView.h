#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Graphic;
class Image;
class Material;
class Text;
}  // namespace engine

namespace legacy {

// Dresses parts of a menu in the look of a service: its buttons, rings and bars, its grounds and its pictures. Any of
// them may be missing.
class ServiceLookView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  // One that isn't known is grey and has no pictures.
  void Show(std::string_view service, bool isLocked = false);

 private:
  Ref<Image> _sign;
  Ref<Text> _name;
  std::vector<Ref<Image>> _pictures;
  std::vector<Ref<Graphic>> _tinted, _grounds;
  // Lie below what is tinted, and are darker.
  std::vector<Ref<Graphic>> _edges;
  // Pale while the service is locked, also those that others fill.
  std::vector<Ref<Image>> _fading;
  Ref<Material> _sepia;
};

}  // namespace legacy
