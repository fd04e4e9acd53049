#pragma once

#include "workshop/baking/Sculpture.h"

// The town's camera never turns, so about half of a building is never seen.
namespace workshop {

// The directions from which something can be seen.
using Eyes = std::vector<engine::Vec3>;

// Those of the town's camera, out to the edges of a wide window.
Eyes EyesOfTheTown();
// The same as they are for something that turns about this axis.
Eyes EyesAround(const Eyes& eyes, engine::Vec3 axis);
Eyes EyesEverywhere();

// Both take the eyes of each piece. A piece hides nothing of another, as it may move away.
void DropFacesThatLookAway(Sculpture& sculpture, std::span<const Eyes> eyes);
void DropHiddenFaces(Sculpture& sculpture, std::span<const Eyes> eyes);

}  // namespace workshop
