/*
 * Builds a road from a line of piece names and answers where along it something is. The
 * constructor lays the pieces end to end and records where each starts; the lookups rely on that
 * order.
 */
#include "game/minigames/racer/course/Course.h"

#include "engine/assets/Assets.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "game/minigames/racer/course/Zones.h"

namespace minigames::racer {

RECORD(CoursesList)

void CourseText::Fields(engine::Fields& f) {
  f("Pieces", Pieces, FieldOption::Required);
  f("Pace", Pace);
}

void CoursesList::Fields(engine::Fields& f) { f("Courses", Courses); }

Lane::Lane(const std::string& pieces, std::string_view paint, Transform& parent) {
  std::istringstream names(pieces);
  float height = 0;
  for (std::string name; names >> name;) {
    bool isStart = name == "start";
    // Throws both for a first piece other than the start and for a second start.
    if (isStart != _stretches.empty()) throw BadData(fmt::format("A course begins with its only start: {}", pieces));
    auto piece = Instantiate(The<Assets>().Load<CoursePiece>(fmt::format("racer/{}-{}", paint, name)), &parent);
    piece->GetTransform().SetLocalPosition({_length, height, 0});
    _stretches.push_back({_length, height, piece});
    _length += piece->Length;
    height += piece->Rise;
  }
  if (!pieces.ends_with(" finish")) throw BadData(fmt::format("A course ends with its finish: {}", pieces));
}

const Lane::Stretch& Lane::At(float x) const {
  // Finds the last stretch that starts at or before x: with starts at 0, 10 and 16, x = 10 gives
  // the second. Before the road it is the first, beyond it the last.
  auto next = std::ranges::upper_bound(_stretches, x, {}, &Stretch::Start);
  return next == _stretches.begin() ? _stretches.front() : *std::prev(next);
}

const Lane::Stretch& Lane::Facing(float x, float foresight) const {
  constexpr float CarLength = 1.2f;
  // What asks for a wheel of its own does so until the car is past it, though the farthest may be a plain road again.
  auto *facing = &At(x - CarLength), *farthest = &At(x + foresight);
  while (facing < farthest && facing->Piece->Wheel == Sketch::Circle) ++facing;
  // The first stretch in reach that wants something other than a circle, or else the farthest.
  return *facing;
}

Ref<racer::Finish> Lane::GetFinish() const {
  auto& last = _stretches.back().Piece->GetTransform();
  for (int i = 0; i < last.ChildCount(); ++i) {
    if (auto finish = last.Child(i).Owner().GetComponent<racer::Finish>()) return finish;
  }
  return {};
}

// Needs a finish directly under the last piece, whose x counts from that piece's start.
float Lane::FinishAt() const { return _stretches.back().Start + GetFinish()->GetTransform().LocalPosition().x; }

}  // namespace minigames::racer
