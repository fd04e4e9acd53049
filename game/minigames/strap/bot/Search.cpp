/*
 * Looks for strips that win a level and measures how easily it is won by chance or by plain
 * taping. Sketch loads a level once to note the frame and the things in it, and geometry alone
 * then proposes the strips. DriveTrial decides by a real drive whether a proposal wins. FindStrips
 * also asks CountUnsteadyWins whether the strips still win when their ends are a little off. The
 * two shares run many drives with a given length of tape and return the part that was won.
 */
#include "game/minigames/strap/bot/Search.h"

#include "engine/frame/FrameLoop.h"
#include "engine/random/Random.h"
#include "game/minigames/strap/levels/Delivery.h"
#include "game/minigames/strap/load/BoxesContainer.h"
#include "game/minigames/strap/rope/Builder.h"
#include "game/minigames/strap/van/Borders.h"
#include "game/minigames/strap/van/Car.h"

namespace minigames::strap {

namespace {

constexpr int SteadyDrives = 10;

// What of a level matters to who tapes it up.
struct Sketch {
  explicit Sketch(const LevelText& text) {
    auto level = Delivery::Load(text, 1);
    std::tie(Low, High) = level->Builder->Borders->MiddleOfBand();
    // Bounds come in world space and are turned into the van's, so that they can be compared with
    // the band of the frame.
    Mat4 toVan = *InverseOf(level->Car->GetTransform().LocalToWorld());
    for (auto& box : level->Boxes->Boxes()) Things.push_back(box->WorldBounds().Transformed(toVan));
    level->Owner().Destroy();
    The<FrameLoop>().Step(0.1f);
  }

  // The middle of the frame's band, and the things.
  Vec2 Low{0, 0}, High{0, 0};
  std::vector<Bounds> Things;
};

// Along a line, from one side of the frame to the other.
Strip StripAlong(const Sketch& sketch, Vec2 point, Vec2 way) {
  // Clips an endless line to the frame. From a point (0, 1) along (1, 0), in a frame from (-1, 0)
  // to (1, 2), x allows -1 to 1 and y is skipped, which gives a strip from (-1, 1) to (1, 1). The
  // way must not be zero, or the ends stay infinite.
  float from = -std::numeric_limits<float>::infinity(), to = -from;
  for (int axis : {0, 1}) {
    // A line along the other axis never meets these two sides, and dividing by almost nothing
    // would give useless numbers.
    if (std::abs(way[axis]) < 1e-4f) continue;
    // Sorted, as a way with a negative part meets the high side first.
    auto [near, far] =
        std::minmax({(sketch.Low[axis] - point[axis]) / way[axis], (sketch.High[axis] - point[axis]) / way[axis]});
    from = std::max(from, near);
    to = std::min(to, far);
  }
  return {point + way * from, point + way * to};
}

// Level and upright across the middle of each thing, and across those of two at once.
std::vector<Strip> NaturalStrips(const Sketch& sketch) {
  std::vector<Strip> strips;
  for (size_t i = 0; i < sketch.Things.size(); ++i) {
    Vec2 middle = sketch.Things[i].Center();
    for (Vec2 way : {Vec2(1, 0), Vec2(0, 1)}) strips.push_back(StripAlong(sketch, middle, way));
    // Takes each pair once. Three things give six strips of their own and up to three shared ones.
    for (size_t j = 0; j < i; ++j) {
      Vec2 way = Vec2(sketch.Things[j].Center()) - middle;
      // Two middles almost on top of each other give no useful direction.
      if (glm::length(way) > 0.1f) strips.push_back(StripAlong(sketch, middle, way));
    }
  }
  return strips;
}

// All sets of at most so many strips that hold every thing, the shortest first.
class Choices {
 public:
  Choices(const Sketch& sketch, size_t most) : _sketch(sketch), _strips(NaturalStrips(sketch)), _most(most) {
    Choose({});
    // Of those that are hardly any shorter than others, the first ones are the plainest.
    std::ranges::sort(_found, {}, [](auto& strips) { return std::lround(LengthOf(strips) * 20); });
  }
  const std::vector<std::vector<Strip>>& Found() const { return _found; }

 private:
  // Finds the first thing that nothing holds yet and tries each strip that holds it, then goes on
  // from there. That thing needs some strip anyway, so others need not be tried at this step. A
  // set is kept as soon as nothing is loose, and dropped if it is full before that.
  void Choose(const std::vector<Strip>& chosen) {
    auto isHeld = [&](const Bounds& thing) {
      return std::ranges::any_of(chosen, [&](auto& strip) { return strip.Holds(thing); });
    };
    auto loose = std::ranges::find_if_not(_sketch.Things, isHeld);
    if (loose == _sketch.Things.end()) return _found.push_back(chosen);
    if (chosen.size() == _most) return;
    for (auto& strip : _strips) {
      if (!strip.Holds(*loose)) continue;
      auto more = chosen;
      more.push_back(strip);
      Choose(more);
    }
  }

  const Sketch& _sketch;
  std::vector<Strip> _strips;
  size_t _most;
  std::vector<std::vector<Strip>> _found;
};

// Sides 0 and 1 are the low and high x, 2 and 3 the low and high y. For side 3, the x stays random
// and y becomes High.y.
Vec2 RandomPeak(const Sketch& sketch, Random& random, int side) {
  Vec2 place(random.Float(sketch.Low.x, sketch.High.x), random.Float(sketch.Low.y, sketch.High.y));
  place[side / 2] = side % 2 ? sketch.High[side / 2] : sketch.Low[side / 2];
  return place;
}

Strip RandomStrip(const Sketch& sketch, Random& random) {
  // A shift of 1 to 3 leads to another side: from side 3, a shift of 2 gives 5 % 4 = 1. So the
  // strip crosses the frame and does not run along one side.
  int side = random.Int(0, 4), other = (side + random.Int(1, 4)) % 4;
  return {RandomPeak(sketch, random, side), RandomPeak(sketch, random, other)};
}

// Without those that lie on others.
std::vector<Strip> PlainStrips(const Sketch& sketch) {
  constexpr float Apart = 0.15f;
  std::vector<Strip> plain;
  for (auto& thing : sketch.Things) {
    for (Vec2 way : {Vec2(1, 0), Vec2(0, 1)}) {
      auto strip = StripAlong(sketch, Vec2(thing.Center()), way);
      // Both ends have to be near for a strip to be left out. Of two things at heights 1 and 1.1,
      // the first gives the level strip for both.
      if (std::ranges::none_of(plain, [&](auto& other) {
            return glm::distance(other.From, strip.From) < Apart && glm::distance(other.To, strip.To) < Apart;
          })) {
        plain.push_back(strip);
      }
    }
  }
  return plain;
}

}  // namespace

std::vector<Strip> FindStrips(const LevelText& level) {
  constexpr size_t MostStrips = 4, MostTries = 600;
  Sketch sketch(level);
  Choices choices(sketch, MostStrips);
  for (auto& strips : choices.Found() | std::views::take(MostTries)) {
    auto outcome = DriveTrial{level}.Drive(strips);
    // A win doesn't count if some strip did not stick, since the set that won would then not be
    // the one returned.
    bool isWon = outcome.IsWon && outcome.Placed == strips.size();
    // Asked last, as it costs ten more drives. One loss among them rejects the set.
    if (isWon && CountUnsteadyWins(level, strips, SteadyDrives) == SteadyDrives) return strips;
  }
  // Nothing among the tried sets has held steadily.
  return {};
}

int CountUnsteadyWins(const LevelText& level, const std::vector<Strip>& strips, int drives) {
  constexpr float Off = 0.1f;
  // Starts from the same number on each call, so the same strips are shaken in the same way and
  // the count can be repeated.
  Random random(2);
  int wins = 0;
  for (int drive = 0; drive < drives; ++drive) {
    auto shaky = strips;
    for (auto& strip : shaky) {
      for (Vec2* end : {&strip.From, &strip.To}) *end += Vec2(random.Float(-Off, Off), random.Float(-Off, Off));
    }
    wins += DriveTrial{level}.Drive(shaky).IsWon;
  }
  return wins;
}

float ShareOfRandomWins(const LevelText& level, float tape, int drives) {
  Sketch sketch(level);
  Random random(3);
  int wins = 0;
  for (int drive = 0; drive < drives; ++drive) {
    std::vector<Strip> strips;
    while (LengthOf(strips) < tape) strips.push_back(RandomStrip(sketch, random));
    // The loop stops with the strip that reaches the limit, and this takes it off again. With 5 of
    // tape and strips of 2 each, it stops at 6 and leaves 4. The tape must be more than zero, or
    // there is no strip to take off.
    strips.pop_back();
    // The trial gets its default roll, as the length has already been limited here.
    wins += DriveTrial{level}.Drive(strips).IsWon;
  }
  return float(wins) / float(drives);
}

float ShareOfPlainWins(const LevelText& level, float tape) {
  auto plain = PlainStrips(Sketch(level));
  // The frame is a square, so each of them is as long as any.
  size_t most = std::min(plain.size(), size_t(tape / plain.at(0).Length()));
  std::vector<char> isChosen(plain.size());
  // The chosen ones stand at the end, which is the first order of all, so next_permutation goes
  // through each choice once. Two of four strips start as 0011 and make six drives.
  std::fill_n(isChosen.rbegin(), most, true);
  int wins = 0, drives = 0;
  do {
    std::vector<Strip> strips;
    for (size_t i = 0; i < plain.size(); ++i) {
      if (isChosen[i]) strips.push_back(plain[i]);
    }
    wins += DriveTrial{level}.Drive(strips).IsWon;
    // The body runs before the first check, so there is at least one drive to divide by, even if
    // the tape is too short for a strip.
    ++drives;
  } while (std::ranges::next_permutation(isChosen).found);
  return float(wins) / float(drives);
}

}  // namespace minigames::strap
