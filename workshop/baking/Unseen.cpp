/*
 * Removes the faces of a sculpture that no eye can see. An eye is a direction towards the viewer,
 * so a face shows only if its outward normal points to the same side. One pass tests just that;
 * the other also looks from many points of a face for a way past the obstacles of its own piece.
 * Both look up the eyes by piece number, so the span needs an entry for each piece that has faces.
 */
#include "workshop/baking/Unseen.h"

#include "engine/models/ToyLook.h"
#include "workshop/baking/Obstacles.h"

namespace workshop {

using namespace engine;

namespace {

constexpr float PitchAtTheEdge = 6.5f, YawAtTheEdge = 16;

bool IsSeen(const Sculpture& sculpture, const Sculpture::Face& face, const Eyes& eyes, const Obstacles& obstacles) {
  constexpr float Spacing = 0.07f, OffTheEdge = 0.03f;
  Vec3 a = sculpture.PlaceOf(face, 0), b = sculpture.PlaceOf(face, 1), c = sculpture.PlaceOf(face, 2);
  Vec3 outwards = glm::normalize(sculpture.AreaOf(face));
  float longest = std::max({glm::distance(a, b), glm::distance(b, c), glm::distance(c, a)});
  // A longest side of 1 gives 14 steps, which makes 15 * 16 / 2 = 120 points. Small faces still
  // get 2 steps, and huge ones stop at 64.
  int steps = std::clamp(int(longest / Spacing), 2, 64);

  for (int i = 0; i <= steps; ++i) {
    for (int j = 0; i + j <= steps; ++j) {
      // The offset keeps the points off the edges, where neighbouring faces meet. With 2 steps,
      // the first weights are 0.03, 0.03 and 2.03, each divided by 2.09, so they still add up to
      // 1.
      Vec3 weights = (Vec3(i, j, steps - i - j) + OffTheEdge) / (steps + 3 * OffTheEdge);
      // Starts a little above the face, as the face itself is among the obstacles.
      Vec3 from = a * weights.x + b * weights.y + c * weights.z + outwards * 0.002f;
      auto sees = [&](Vec3 eye) { return glm::dot(eye, outwards) > 0 && !obstacles.Block(from, eye); };
      if (std::ranges::any_of(eyes, sees)) return true;
    }
  }
  return false;
}

}  // namespace

Eyes EyesOfTheTown() {
  Eyes eyes;
  for (Vec2 edge : {Vec2(0, 0), Vec2(1, 1), Vec2(-1, -1), Vec2(1, -1), Vec2(-1, 1)}) {
    eyes.push_back(FromEuler(toy_look::ViewAngles + Vec3(edge * Vec2(PitchAtTheEdge, YawAtTheEdge), 0)) *
                   Vec3(0, 0, -1));
  }
  return eyes;
}

Eyes EyesAround(const Eyes& eyes, Vec3 axis) {
  Eyes all;
  for (float angle = 0; angle < 360; angle += 45) {
    for (Vec3 eye : eyes) all.push_back(glm::angleAxis(glm::radians(angle), axis) * eye);
  }
  return all;
}

Eyes EyesEverywhere() {
  Eyes eyes = DirectionsAround({0, 1, 0}, 14, 1);
  // Goes through a copy, since adding to a vector while iterating over it would invalidate the
  // iteration.
  for (Vec3 eye : Eyes(eyes)) eyes.push_back(-eye);
  return eyes;
}

void DropFacesThatLookAway(Sculpture& sculpture, std::span<const Eyes> eyes) {
  std::erase_if(sculpture.Faces, [&](const Sculpture::Face& face) {
    Vec3 outwards = sculpture.AreaOf(face);
    return std::ranges::none_of(eyes[sculpture.PieceOf(face)], [&](Vec3 eye) { return glm::dot(eye, outwards) > 0; });
  });
  sculpture.Tidy();
}

void DropHiddenFaces(Sculpture& sculpture, std::span<const Eyes> eyes) {
  std::vector<Obstacles> pieces;
  for (size_t piece = 0; piece < eyes.size(); ++piece) {
    pieces.emplace_back(sculpture, [&](auto& face) { return sculpture.PieceOf(face) == piece; });
  }
  std::erase_if(sculpture.Faces, [&](const Sculpture::Face& face) {
    return !IsSeen(sculpture, face, eyes[sculpture.PieceOf(face)], pieces[sculpture.PieceOf(face)]);
  });
  sculpture.Tidy();
}

}  // namespace workshop
