/*
 * Measures what models cover in the town camera's view and takes pictures of such areas. SeenArea
 * gathers points along the axes of the view, FramedArea fits the result to a picture's shape, and
 * Photograph sets up a camera for one render, then shrinks its large picture into the small one
 * that it reads back. Areas keep to the same axes throughout, so each result can be handed on as
 * it is.
 */
#include "engine/models/Photograph.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Device.h"
#include "engine/models/ModelMaterials.h"
#include "engine/models/ModelRenderer.h"
#include "engine/models/ToyLook.h"
#include "engine/scene/ForEachBelow.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"

namespace engine {

namespace {

constexpr float CameraDistance = 300;

// Whoever takes a picture often takes more of its size, and to make room for one can take longer than to draw it.
struct Darkroom final : Module {
  const Ref<RenderTexture> Large = New<RenderTexture>(IntVec2(1)), Small = New<RenderTexture>(IntVec2(1));
};

void AddSeenPoints(const SceneObject& object, Bounds& seen) {
  auto renderer = object.GetComponent<ModelRenderer>();
  if (!renderer || !renderer->GetModel()) return;
  const Model& model = *renderer->GetModel();
  ModelRenderer::Joints room;
  auto joints = renderer->FindJoints(room);
  // Multiplying from the left takes the dot product with each axis of the view, which gives right,
  // up and depth.
  auto see = [&](int part, Vec3 point) { return Vec3(joints[part] * Vec4(point, 1)) * toy_look::ViewAxes(); };
  for (auto& vertex : model.Data().Mesh.Vertices) seen.Add(see(vertex.Part, vertex.Position));
  for (size_t i = 0; auto& card : model.Data().Cards) {
    Rect area = model.AreaOfCard(i++);
    // Cards face the viewer, so a joint's scale counts for their corners but its turn doesn't. The
    // length of its second column is that scale.
    float scale = glm::length(Vec3(joints[card.Part][1]));
    for (Vec2 corner : {area.Min, area.Max()}) seen.Add(see(card.Part, card.Foot) + Vec3(corner * scale, 0));
  }
}

// A sheet that fills the picture behind all else.
void AddShadowCatcher(SceneObject& camera, Vec2 size) {
  ModelData sheet;
  // The sheet is twice as wide and high as the picture. Its depth of 570 is just short of the far
  // clip at 600.
  for (Vec2 corner : {Vec2(-1, -1), Vec2(-1, 1), Vec2(1, 1), Vec2(1, -1)}) {
    sheet.Mesh.Vertices.push_back({.Position = Vec3(corner * size, CameraDistance * 1.9f), .Normal = {0, 0, -127}});
  }
  sheet.Mesh.AddTriangle(0, 1, 2);
  sheet.Mesh.AddTriangle(2, 3, 0);
  auto renderer = camera.AddComponent<ModelRenderer>();
  renderer->SetModel(New<Model>(std::move(sheet)));
  renderer->SetMaterial(The<ModelMaterials>().ShadowCatcher);
}

}  // namespace

Rect SeenArea(const SceneObject& object) {
  Bounds seen;
  ForEachBelow(object.GetTransform(), [&](SceneObject& part) {
    // The object itself is measured even while it is inactive.
    if (&part != &object && !part.IsActive()) return false;
    AddSeenPoints(part, seen);
    return true;
  });
  return seen.IsEmpty() ? Rect() : Rect{Vec2(seen.Min), Vec2(seen.Size())};
}

Rect FramedArea(const Rect& area, IntVec2 size, float margin) {
  Vec2 unitsPerPixel = area.Size * (1 + 2 * margin) / Vec2(size);
  // The larger scale wins, so nothing is cut off: an area of 4 by 2 for a square picture becomes 4
  // by 4.
  Vec2 framed = Vec2(size) * std::max(unitsPerPixel.x, unitsPerPixel.y);
  return {area.Center() - framed / 2.0f, framed};
}

Picture Photograph(const Rect& area, IntVec2 size, const PhotographOptions& options) {
  if (!Device::Current()) throw InvalidOperation("A photograph needs a graphics context");
  if (area.Size.x <= 0 || area.Size.y <= 0) throw ArgumentError("There is nothing to take a photograph of");
  // It is taken with square pixels and at least twice as many as asked for, then made smaller.
  Vec2 pixelsPerUnit = Vec2(size) / area.Size;
  // For example, an area of 4 by 2 in 100 by 100 pixels has 25 and 50 pixels per unit, and is
  // drawn at 400 by 200.
  IntVec2 largeSize = glm::round(area.Size * std::max(pixelsPerUnit.x, pixelsPerUnit.y) * 2.0f);

  auto object = New<SceneObject>("Photographer");
  auto camera = object->AddComponent<Camera>();
  camera->IsOrthographic = true;
  camera->HalfHeight = area.Size.y / 2;
  camera->FarClip = 2 * CameraDistance;
  camera->Background = options.Background;
  auto& [large, small] = The<Darkroom>();
  large->Resize(largeSize);
  small->Resize(size);
  camera->Target = large;
  object->GetTransform().SetLocalAngles(toy_look::ViewAngles);
  // Leads from the axes of the view back into the world. The clip range then reaches 300 units
  // behind the origin.
  object->GetTransform().SetLocalPosition(toy_look::ViewAxes() * Vec3(area.Center(), -CameraDistance));
  if (options.CatchesShadows) AddShadowCatcher(*object, area.Size);
  The<World>().ActiveScene().Add(object);
  camera->Render();
  object->SetActive(false);
  object->Destroy();

  Blit(*large, *small);
  return small->Read();
}

}  // namespace engine
