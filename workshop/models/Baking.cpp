/*
 * Turns a toy into the model that the game draws. The order of steps matters: the light and the
 * shadow are taken from the whole sculpture before any face goes, shading comes before thinning
 * because thinning compares colours, and hidden faces are dropped last. The eyes are listed by
 * piece number and serve both passes that drop faces.
 */
#include "workshop/models/Baking.h"

#include "workshop/baking/Light.h"
#include "workshop/baking/Thinning.h"
#include "workshop/baking/Unseen.h"
#include "workshop/models/Lightmap.h"

namespace workshop {

using namespace engine;

namespace {

std::vector<Eyes> EyesOfPieces(const Toy& toy) {
  // Entry 0 is for what belongs to no piece, and entry n for `toy.Pieces[n - 1]`; Parent counts in
  // the same way.
  std::vector<Eyes> eyes{toy.Wanted.Turns ? EyesAround(EyesOfTheTown(), {0, 1, 0}) : EyesOfTheTown()};
  for (auto& [part, axis] : toy.Pieces) {
    // The eyes can be narrowed only for a single axis on a toy that stands still. A parent that
    // turns about another axis could bring any side into view.
    bool isKnown = axis && !toy.Wanted.Turns && (part.Parent == 0 || toy.Pieces[part.Parent - 1].Axis == axis);
    eyes.push_back(isKnown ? EyesAround(EyesOfTheTown(), *axis) : EyesEverywhere());
  }
  return eyes;
}

ModelMesh MeshOf(const Sculpture& sculpture) {
  ModelMesh mesh;
  for (auto& corner : sculpture.Corners) {
    mesh.Vertices.push_back({.Position = corner.Position,
                             .Part = corner.Piece,
                             .Tint = ToBytes(corner.Paint),
                             .Ground = uint8_t(corner.IsGround ? 255 : 0),
                             .Glow = ToBytes(corner.Glow)});
    mesh.Vertices.back().SetNormal(corner.Normal);
  }
  // Vertices were added in the order of the corners, so the faces' numbers hold for both.
  for (auto& face : sculpture.Faces) mesh.AddTriangle(face.Corners.x, face.Corners.y, face.Corners.z);
  return mesh;
}

ModelShadow BlotBelow(const Sculpture& sculpture, float floor) {
  Bounds bounds;
  // Hats and balloons don't count.
  constexpr float BodyHeight = 0.9f;
  for (auto& corner : sculpture.Corners) {
    if (corner.Position.y < floor + BodyHeight) bounds.Add(corner.Position);
  }
  if (bounds.IsEmpty()) return {};
  // The blot fades towards its edge, so it is a little larger than the body.
  Vec2 middle{bounds.Center().x, bounds.Center().z}, size = Vec2(bounds.Size().x, bounds.Size().z) * 1.15f;
  return {.Area = {middle - size / 2.0f, size}, .Height = floor};
}

}  // namespace

ModelData Bake(const Toy& toy) {
  ModelData model{.Turns = toy.Wanted.Turns, .Cards = toy.Cards, .Lamps = toy.Lamps};
  for (auto& piece : toy.Pieces) model.Parts.push_back(piece.Part);
  Sculpture sculpture = toy.Sculpture;
  sculpture.Tidy();
  if (sculpture.Faces.empty()) return model;

  auto eyes = EyesOfPieces(toy);
  Light light(sculpture, {toy.Wanted.Floor, toy.Wanted.Turns, int(eyes.size())});
  if (auto width = toy.Wanted.Lightmap) {
    // The shadow covers a square around the origin: for a width of 8, from -4 to 4 both ways.
    model.Shadow = light.Shadow(toy.Wanted.Shadow * ShadowsPerLightmapPixel, {Vec2(-*width / 2), Vec2(*width)});
  } else if (toy.Wanted.Shadow > 0) {
    // A cast shadow points one way and would turn along with the toy, so a toy that turns gets a
    // blot below its body.
    model.Shadow = toy.Wanted.Turns ? BlotBelow(sculpture, toy.Wanted.Floor) : light.Shadow(toy.Wanted.Shadow);
  }
  DropFacesThatLookAway(sculpture, eyes);
  light.Shade(sculpture);
  // First, as a whole wall takes fewer triangles than one with a hole behind each window.
  Thin(sculpture);
  DropHiddenFaces(sculpture, eyes);
  model.Mesh = MeshOf(sculpture);
  return model;
}

}  // namespace workshop
