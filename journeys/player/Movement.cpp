#include "journeys/player/Movement.h"

#include "engine/canvas/Graphic.h"
#include "engine/draw/Camera.h"
#include "engine/scene/World.h"
#include "engine/text/Text.h"
#include "journeys/player/Ground.h"

namespace journeys {

namespace {

// In pixels.
constexpr float Noticeable = 1;

// A number that changes with its place, turn, size, shape and colour. Letters don't count: a clock that goes on tells
// nobody that the game does.
Vec3 LookOf(Graphic& graphic) {
  auto corners = RectOf(graphic).WorldCorners();
  Vec3 look = corners[0] + 2.0f * corners[2];
  if (!dynamic_cast<engine::Text*>(&graphic)) {
    for (auto& vertex : graphic.Mesh().Vertices) look += vertex.Position;
  }
  look.z += 100 * graphic.Alpha();
  return look;
}

}  // namespace

bool Movement::LookAgain() {
  auto ground = std::exchange(_ground, {});
  auto graphics = std::exchange(_graphics, {});
  if (Camera::Main()) {
    for (Vec3 point : {Vec3(0), Vec3(10, 0, 0)}) _ground.push_back(OnScreen(point));
  }
  for (auto& graphic : The<World>().FindAll<Graphic>()) {
    _graphics[graphic.Get()] = LookOf(*graphic);
  }
  auto isSame = [](auto one, auto other) { return glm::distance(one, other) < Noticeable; };
  return !std::ranges::equal(_ground, ground, isSame) ||
         !std::ranges::equal(_graphics, graphics, [&](auto& one, auto& other) {
           return one.first == other.first && isSame(one.second, other.second);
         });
}

}  // namespace journeys
