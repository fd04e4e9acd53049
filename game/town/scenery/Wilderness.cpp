/*
 * Fills a grid with scenery once, on awake, then in each late update hides the spots where a
 * clearing stands and shows the rest. The lookup by index needs the rows laid out as awake made
 * them.
 */
#include "game/town/scenery/Wilderness.h"

#include "engine/random/Random.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "game/town/scenery/Clearing.h"

namespace town::scenery {

COMPONENT(Wilderness)

void Wilderness::Fields(engine::Fields& f) {
  f("Templates", Templates);
  f("From", From);
  f("To", To);
  f("Pitch", Pitch);
}

void Wilderness::OnAwake() {
  if (Templates.empty()) return;
  Random luck(1);
  for (int z = From.y; z <= To.y; ++z) {
    for (int x = From.x; x <= To.x; ++x) {
      auto& original = Templates[luck.Int(0, int(Templates.size()))];
      _spots.push_back({Instantiate(original, Vec3(x, 0, z) * Pitch, Quat(1, 0, 0, 0), &GetTransform())});
    }
  }
}

void Wilderness::OnLateUpdate() {
  if (_spots.empty()) return;
  for (auto* clearing : Clearing::All()) {
    Vec3 place = clearing->GetTransform().Position();
    // At a pitch of 36, x -36 and z 72 give spot (-1, 2), which is index 2 * 2 + 1 = 5 when From
    // is (-2, 0) and To is (-1, 2).
    IntVec2 spot = glm::round(Vec2(place.x, place.z) / Pitch);
    if (spot == glm::clamp(spot, From, To))
      _spots[(spot.y - From.y) * (To.x - From.x + 1) + spot.x - From.x].IsCleared = true;
  }
  for (auto& spot : _spots) spot.Scenery->SetActive(!std::exchange(spot.IsCleared, false));
}

}  // namespace town::scenery
