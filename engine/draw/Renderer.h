#pragma once

#include "engine/draw/Material.h"
#include "engine/draw/Stage.h"
#include "engine/math/Bounds.h"
#include "engine/scene/Component.h"

namespace engine {

// A component that cameras see: what sprites, cards, meshes and lines have in common.
class Renderer : public Component, public IVisible {
 public:
  // Where it stands among all that is drawn; see `DrawOrder`.
  int SortingLayer = 0;
  int SortingOrder = 0;
  bool CastsShadow = true;

  void Fields(engine::Fields& f) override;
  void OnFieldsSet() override;
  void OnEnable() override;
  void OnDisable() override;
  void Draw(RenderQueue& queue) final;

  // Around the thing, before it is moved, turned and scaled by its object; and where it is now.
  virtual Bounds LocalBounds() const = 0;
  Bounds WorldBounds() const;
  // False when the last frame is known to have shown nothing of how it moves.
  virtual bool IsWatched() const { return true; }

  // The materials, which others may use as well. There is at least one.
  void SetMaterials(std::vector<Ref<Material>> materials);
  const Ref<Material>& SharedMaterial() const { return _materials.front(); }
  void SetMaterial(Ref<Material> material) { SetMaterials({std::move(material)}); }

  // Materials that no other renderer uses. The first time, they are copied from the shared ones and take their place,
  // until others are set.
  const std::vector<Ref<Material>>& OwnMaterials();
  const Ref<Material>& OwnMaterial() { return OwnMaterials().front(); }

  // Values that come before those of the materials, for this renderer alone.
  PropertyValues& Overrides();

 protected:
  explicit Renderer(Ref<Material> material) : _materials{std::move(material)} {}

  virtual void AddTo(RenderQueue& queue) = 0;
  // Its materials were exchanged, or it may get values of its own.
  virtual void OnLookChanged() {}

  // Nothing when there are none.
  const PropertyValues* OwnValues() const { return _overrides.IsEmpty() ? nullptr : &_overrides; }
  DrawOrder Order(const RenderQueue& queue) const;
  // Fills in what all renderers share.
  DrawItem MakeItem(const Geometry& shape, const Mat4& place, size_t material = 0) const;

 private:
  std::vector<Ref<Material>> _materials;
  bool _ownsMaterials = false;
  PropertyValues _overrides;
};

}  // namespace engine
