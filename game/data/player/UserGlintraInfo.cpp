/*
 * Binds the subscription and its points to their JSON keys; null points read as 0.
 */
#include "game/data/player/UserGlintraInfo.h"

namespace data {

void UserGlintraInfo::Points::Fields(engine::Fields& f) { f("pointsAmount", PointsAmount); }

void UserGlintraInfo::Fields(engine::Fields& f) {
  f("hasGlintra", HasGlintra);
  f("userGlintraPoints", UserGlintraPoints, FieldOption::NullIsMissing);
}

}  // namespace data
