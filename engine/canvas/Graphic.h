#pragma once

#include "engine/canvas/RectTransform.h"
#include "engine/draw/Geometry.h"

namespace engine {

class Material;
class Texture;

// A component that draws something into its object's rectangle: an image, a text, a shape of one's own.
//
// Its mesh is kept, and made anew before the frame is drawn when it was marked as dirty.
class Graphic : public Component {
 public:
  static constexpr bool NeedsRectangle = true;

  // Whether it can be touched. What is behind it can't be, then, even where nothing is drawn.
  bool IsRaycastTarget = true;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override;
  void OnFieldsSet() override { MarkVerticesDirty(); }

  // Adds the triangles in the space of the rectangle, where the pivot is at (0, 0), in the order in which they cover
  // each other. Also called when the rectangle has got another size or pivot.
  virtual void OnPopulateMesh(Geometry& mesh) = 0;

  // What the material shows; plain white when there is none.
  virtual Ref<Texture> MainTexture() const { return {}; }

  Color GetColor() const { return _color; }
  void SetColor(Color color) { Change(_color, color); }
  float Alpha() const { return _color.A; }
  void SetAlpha(float alpha) { SetColor(_color.WithAlpha(alpha)); }

  // The own material, or else the usual one for such a graphic.
  Ref<Material> GetMaterial() const { return _material ? _material : UsualMaterial(); }
  // Nothing brings back the usual one.
  void SetMaterial(Ref<Material> material) { Change(_material, std::move(material)); }

  void MarkVerticesDirty() { _areVerticesDirty = true; }
  void MarkLayoutDirty() { RectOf(*this).MarkLayoutDirty(); }

  // As it is drawn now.
  const Geometry& Mesh();

 protected:
  virtual Ref<Material> UsualMaterial() const;
  bool HasOwnMaterial() const { return bool(_material); }

  // Sets what the mesh depends on.
  template <class T>
  void Change(T& setting, T value) {
    if (setting == value) return;
    setting = std::move(value);
    MarkVerticesDirty();
  }

 private:
  Color _color;
  Ref<Material> _material;
  bool _areVerticesDirty = true;
  uint32_t _shapeVersion = 0;
  Geometry _mesh;
};

}  // namespace engine
