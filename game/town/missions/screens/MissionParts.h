#pragma once

#include "engine/tasks/Task.h"
#include "game/core/view/UiComponent.h"
#include "game/town/missions/logic/MissionFace.h"

namespace engine {
class CanvasGroup;
class Graphic;
class Image;
class Text;
class Tween;
}  // namespace engine
namespace core {
class RoundedFiller;
}

namespace town::missions {

// Ends with nothing when the picture can't be had.
using PictureLoader = std::function<Task<Ref<Sprite>>(std::string assetKey)>;

// A picture that is there at once, or comes later.
class MissionPictureView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  // `usual` is shown when there is no key, or its picture fails.
  Task<> Show(Ref<Sprite> usual, std::string assetKey, PictureLoader load);
  void SetFaded(bool isFaded);

 private:
  void SetSprite(Ref<Sprite> sprite);

  Ref<Image> _image;
  float _fadedAlpha = 0.45f;
  // Keeps a late picture off a view that shows another mission by then.
  int _showing = 0;
};

// A mission's picture on its ground, with the marks and the padlock that rows and cards have alike.
class MissionEmblemView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void Show(const MissionFace& face, const PictureLoader& load);

 private:
  Ref<MissionPictureView> _picture;
  Ref<Graphic> _fill, _requiredLevelFrame;
  Ref<SceneObject> _newMarker, _specialMarker, _lockRoot;
  Ref<Text> _requiredLevelText;
};

// A ring that fills, and gets a checkmark when it is full.
class MissionsProgressWidgetView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void Show(const MissionFace& face);
  // Empties it; the tween fills it and pops the checkmark.
  Ref<Tween> GetCompleteTween();

 private:
  Ref<RoundedFiller> _progressRing;
  Ref<Transform> _checkmarkRoot;
  float _fillDuration = 0.5f, _checkmarkDuration = 0.35f;
};

}  // namespace town::missions
