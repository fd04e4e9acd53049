#pragma once

#include "game/town/missions/logic/MissionFace.h"
#include "game/town/missions/parts/ImageView.h"

namespace engine {
class Graphic;
class Text;
}  // namespace engine

namespace town::missions {

// The ground of a mission's picture. That of a special mission has a frame.
class FillView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void SetLook(bool isSpecial, Color ground);

 private:
  Ref<Graphic> _fill;
  Ref<SceneObject> _specialFillLook;
};

// Tells from which level a mission can be played.
class PadlockView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  // Without a level it is hidden.
  void SetData(std::optional<int> requiredLevel, Color frame);

 private:
  Ref<SceneObject> _lockRoot;
  Ref<Text> _requiredLevelText;
  Ref<Graphic> _requiredLevelFrame;
};

// What rows and cards have alike: the picture on its ground, and the padlock.
class MissionEmblemView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void Show(const MissionFace& face, const PictureLoader& load);

 private:
  Ref<ImageView> _imageView;
  Ref<FillView> _fillView;
  Ref<PadlockView> _padlock;
};

}  // namespace town::missions
