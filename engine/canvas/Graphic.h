#pragma once

#include "engine/canvas/RectTransform.h"
#include "engine/math/Color.h"

namespace engine {

class Material;
class Texture;
struct Geometry;

// A component that draws something into its object's rectangle: an image, a text, a shape of one's own.
//
// Its mesh and its material are kept, and made anew before the frame is drawn when they were marked as dirty.
class Graphic : public Component {
 public:
  // Adds the triangles in the space of the rectangle, where the pivot is at (0, 0), in the order in which they cover
  // each other. Also called when the rectangle has got another size or pivot.
  virtual void OnPopulateMesh(Geometry& mesh) = 0;

  // What the material samples; plain white when there is none.
  virtual Ref<Texture> MainTexture() const { return {}; }

  Color GetColor() const { return _color; }
  void SetColor(Color color);
  float Alpha() const { return _color.A; }
  void SetAlpha(float alpha) { SetColor(_color.WithAlpha(alpha)); }

  // The own material, or nothing for the usual one.
  const Ref<Material>& GetMaterial() const { return _material; }
  void SetMaterial(Ref<Material> material);

  // Whether it can be touched. What is behind it can't be, then, even where nothing is drawn.
  bool IsRaycastTarget() const { return _isRaycastTarget; }
  void SetRaycastTarget(bool isTarget) { _isRaycastTarget = isTarget; }

  void MarkVerticesDirty();
  void MarkMaterialDirty();
  void MarkLayoutDirty();

 private:
  Color _color;
  Ref<Material> _material;
  bool _isRaycastTarget = true;
  bool _areVerticesDirty = true;
};

}  // namespace engine
