#pragma once

#include "engine/draw/RenderQueue.h"
#include "engine/math/Ray.h"

namespace engine {

class CanvasGroup;
class ClipMask;
class Graphic;
class Mask;
class RectTransform;
class Transform;

// What can be seen and touched on a canvas, in the order in which it is drawn.
class CanvasContents {
 public:
  // Brings it in line with everything that is below the canvas now.
  void Update(RectTransform& canvas);

  void Draw(RenderQueue& queue, const DrawOrder& order) const;

  // The uppermost graphic that can be touched where a ray meets it; nothing when there is none.
  Graphic* FindTouched(const Ray& ray) const;

 private:
  // What a group or a mask means for everything below it.
  struct Scope {
    int Outer = 0;
    const CanvasGroup* Group = nullptr;
    const ClipMask* Window = nullptr;
    const Graphic* Stencil = nullptr;

    float Alpha = 1;
    bool BlocksRaycasts = true;
    uint8_t MaskLevel = 0;
    const ClipArea* Clip = nullptr;
    // What the own mask leaves, and what those around it do.
    ClipArea OwnClip, OuterClip;
  };

  struct Element {
    Graphic* Picture;
    int Scope;
    const Mask* Shaping = nullptr;
    MaskStep Step = MaskStep::None;
  };

  void Collect(Transform& from, int scope);
  int AddScope(const Scope& scope);
  void Update(Scope& scope) const;
  void Draw(const Element& element, RenderQueue& queue, const DrawOrder& order) const;
  bool IsTouched(const Element& element, const Ray& ray) const;

  std::optional<uint32_t> _version;
  std::vector<Scope> _scopes;
  std::vector<Element> _elements;
};

}  // namespace engine
