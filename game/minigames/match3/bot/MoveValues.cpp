/*
 * Holds the worth of a step towards each kind of goal, and the shapes that bonuses clear, as tests
 * of an offset from their centre.
 */
#include "game/minigames/match3/bot/MoveValues.h"

namespace match3::MoveValues {

float OfGoal(TaskType type) {
  using enum TaskType;
  static const std::map<TaskType, float> values{{Stucco, 2},
                                                {Carpet, 2},
                                                {Ribbon, 2.5f},
                                                {Infection, 2.5f},
                                                {Plaster, 2.5f},
                                                {Nut, 3},
                                                {Extra_egg, 3},
                                                {Enema_block, 2.5f},
                                                {Canister_block, 2.5f},
                                                {InsulatingTape_block, 2.5f},
                                                {CinemaClapperboard_block, 2.5f},
                                                {RowRocket, 5},
                                                {ColumnRocket, 5},
                                                {Airplane, 5},
                                                {Bomb, 7},
                                                {RainbowBall, 9}};
  auto value = values.find(type);
  // What the table doesn't list counts 1, so a new type needs an entry only if it is worth
  // something else.
  return value == values.end() ? 1 : value->second;
}

// A square without its four corners: with a reach of 2, (2, 1) is hit and (2, 2) is not, which
// leaves 21 of 25.
bool IsInBlast(IntVec2 offset, int reach) {
  IntVec2 far = glm::abs(offset);
  return far.x <= reach && far.y <= reach && far != IntVec2(reach);
}

// A row and a column of any length, each `2 * width + 1` squares wide. With a width of 1, (5, 1)
// is hit and (2, 2) is not.
bool IsInCross(IntVec2 offset, int width) { return std::min(std::abs(offset.x), std::abs(offset.y)) <= width; }

}  // namespace match3::MoveValues
