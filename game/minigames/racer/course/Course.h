#pragma once

#include "engine/scene/SceneObject.h"
#include "game/minigames/racer/course/CoursePiece.h"

namespace minigames::racer {

class Finish;

// What a course is made of, as a designer writes it.
struct CourseText {
  void Fields(engine::Fields& f);

  // The names of its pieces, separated by blanks, from the start to the finish.
  std::string Pieces;
  // How fast the rival is, compared with the player.
  float Pace = 1;
};

// All of them, in the order in which they are played.
struct CoursesList final : Object {
  void Fields(engine::Fields& f);

  std::vector<CourseText> Courses;
};

// One of the two lanes of a course, from x = 0 on.
class Lane {
 public:
  // Refuses what can't be driven: unknown pieces, and roads without a start or a finish.
  Lane(const std::string& pieces, std::string_view paint, Transform& parent);

  struct Stretch {
    float Start, Height;
    Ref<CoursePiece> Piece;
  };
  const std::vector<Stretch>& Stretches() const { return _stretches; }
  const Stretch& At(float x) const;
  // The one that a car there needs its wheels for, if it looks so far ahead.
  const Stretch& Facing(float x, float foresight) const;
  float Length() const { return _length; }
  Ref<racer::Finish> GetFinish() const;
  float FinishAt() const;

  // Where the cars line up.
  static constexpr float Start = 5;

 private:
  std::vector<Stretch> _stretches;
  float _length = 0;
};

}  // namespace minigames::racer
