#pragma once

#include "engine/draw/Renderer.h"

namespace engine {

// Triangles in space that never change, in parts that each have a material of their own.
class Mesh final : public Object {
 public:
  explicit Mesh(Geometry shape, std::string name = "") : Mesh(std::vector{std::move(shape)}, std::move(name)) {}
  explicit Mesh(std::vector<Geometry> parts, std::string name = "");

  const std::string& Name() const { return _name; }
  const std::vector<Geometry>& Parts() const { return _parts; }
  const engine::Bounds& Bounds() const { return _bounds; }

 private:
  std::string _name;
  std::vector<Geometry> _parts;
  engine::Bounds _bounds;
};

// Holds the mesh of an object, for its renderer and for whatever else asks for its shape.
class MeshFilter final : public Component {
 public:
  Ref<engine::Mesh> Mesh;

  void Fields(engine::Fields& f) override;
};

// Shows the mesh that the object's `MeshFilter` holds, each part with the material of the same number.
class MeshRenderer final : public Renderer {
 public:
  MeshRenderer();

  Bounds LocalBounds() const override;

 private:
  void AddTo(RenderQueue& queue) override;
};

}  // namespace engine
