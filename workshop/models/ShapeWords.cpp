/*
 * Turns the calls of shape words into shapes. A table pairs each declaration with the function
 * that makes it, and `ShapeWords` wraps these pairs into words that make the shape and pass it on
 * to `add`. The makers read their fields through a few shared helpers that refuse bad input,
 * describe a profile or an outline, and leave the triangles to `Lathe`, `Sweep`, `Prism` and the
 * like. Shapes are made in their own units, before the call's place scales them, so the fineness
 * has to allow for that scale.
 */
#include "workshop/models/ShapeWords.h"

#include "engine/math/Path.h"
#include "workshop/shapes/Solids.h"

namespace workshop {

using namespace engine;

namespace {

Fineness FinenessOf(const Call& call) {
  // The cube root of the volume's growth is the mean scale: doubling all three axes gives 8, and
  // so 2. Lengths are divided by it, so a step of 0.5 becomes 0.25 here and is 0.5 again once
  // scaled. A mirrored place has a negative determinant, hence the `abs`.
  float scale = std::cbrt(std::abs(glm::determinant(call.Place)));
  // Put this way round it also refuses a scale that is not a number.
  if (!(scale > 1e-4f)) call.Line.Refuse("scale", "nothing is left of it");
  return {.Step = std::max(call.Number("step"), 0.05f) / scale,
          .Detail = call.Number("detail") * call.Number("fine") * std::sqrt(scale),
          .Slack = call.Number("slack") / scale};
}

// Refuses zero and less before `reader` sees the value, so a maker may divide by a size, as the
// ball does with its radii.
template <class Reader>
auto ReadSize(const Call& call, std::string_view field, Reader reader) {
  return call.Read(field, [reader](const Value& size) {
    for (auto& item : size.Items()) {
      if (item.Number() <= 0) throw BadData("it must be more than 0");
    }
    return std::invoke(reader, size);
  });
}

std::vector<Vec3> ReadPoints(const Call& call, std::string_view field, size_t least) {
  return call.Read(field, [least](const Value& list) {
    if (list.Items().size() < least || !std::ranges::all_of(list.Items(), &Value::IsList)) {
      throw BadData(fmt::format("expected {} or more points, each in brackets: (0,0),(1,2)", least));
    }
    std::vector<Vec3> points;
    for (auto& item : list.Items()) points.push_back(item.Point());
    return points;
  });
}

// A point may tell its own rounding as a third number.
Outline ReadOutline(const Call& call, std::string_view field, bool isClosed) {
  auto points = ReadPoints(call, field, isClosed ? 3 : 2);
  // The rounding must be filled in before the curve is drawn, since the curve's points carry it
  // along as their z.
  for (size_t i = 0; i < points.size(); ++i) {
    if (call[field].Items()[i].Items().size() < 3) points[i].z = call.Number("round");
  }
  Outline outline{.IsClosed = isClosed};
  for (Vec3 point : CurveThrough(points, call.Count("smooth"), isClosed)) outline.Corners.push_back({point, point.z});
  return outline;
}

// Stripes must end where sides do.
Turning TurningOf(const Call& call, float radius) {
  int facets = call.Count("sides"), stripes = std::max(call.Count("stripes"), 1);
  float span = std::clamp(call.Number("span"), 1.0f, 360.0f);
  // Rounds up to whole sides for each stripe, but forgives a small excess. With 20 sides to a full
  // circle, a span of 180 and 4 stripes, 2.5 less 0.3 rounds up to 3, which makes 12 sides. Sides
  // that the call asks for are taken as they are, whatever the stripes.
  int sides = std::ceil(FinenessOf(call).Sides(radius) * span / 360 / stripes - 0.3f);
  return {facets > 0 ? facets : std::max(sides, 1) * stripes, facets > 0, span};
}

Shape LatheOf(const Call& call, const Outline& profile) {
  // The widest corner sets the number of sides, as that is where they are longest.
  float radius = std::ranges::max(profile.Corners, {}, [](auto& corner) { return corner.Position.x; }).Position.x;
  return Lathe(profile.Trace(FinenessOf(call)), TurningOf(call, radius));
}

Shape MakeBox(const Call& call) {
  Vec3 size = ReadSize(call, "size", &Value::Triple);
  // The profile starts under the middle, goes out to the wall at 0, up, and back in. Half of the
  // shorter side is as far in as it can go: a box of 2 by 4 has its `middle` at -1. The lower edge
  // is rounded only with `under`.
  float middle = -std::min(size.x, size.z) / 2, round = call.Number("round"), below = call.Is("under") ? round : 0;
  Outline profile{{{{middle, 0}}, {{0, 0}, below}, {{0, size.y}, round}, {{middle, size.y}}}};
  return Sweep({size.x, size.z}, call.Number("corner"), profile, FinenessOf(call));
}

Shape MakeCylinder(const Call& call) {
  // Unlike the height, the radii may be 0, which gives a cone.
  Vec2 radii = call.Read("radius", &Value::Pair);
  float height = ReadSize(call, "height", &Value::Number), round = call.Number("round");
  float below = call.Is("under") ? round : 0;
  return LatheOf(call, {{{{0, 0}}, {{radii.x, 0}, below}, {{radii.y, height}, round}, {{0, height}}}});
}

Shape MakeBall(const Call& call) {
  Vec3 radii = ReadSize(call, "radius", &Value::Triple);
  float from = call.Number("from"), to = call.Number("to"), radius = std::max({radii.x, radii.y, radii.z});
  // `Sides` counts for a full circle, and the profile covers only a part: from -90 to 90 takes
  // half of them. Fewer than 2 steps would leave a straight line from pole to pole.
  int steps = std::max(int(std::round(FinenessOf(call).Sides(radius) * (to - from) / 360)), 2);
  std::vector<Outline::Point> profile;
  for (int i = 0; i <= steps; ++i) {
    float angle = glm::radians(std::lerp(from, to, float(i) / steps));
    Vec2 out(std::cos(angle), std::sin(angle));
    // On a circle of radius 1 a point is its own normal.
    profile.push_back({out, out});
  }
  Shape ball = Lathe(profile, TurningOf(call, std::max(radii.x, radii.z)));
  for (auto& [position, normal] : ball.Points) {
    // The ball is turned at radius 1 and stretched afterwards. Normals are divided by what the
    // positions are multiplied by, or they would lean on a flattened ball.
    position *= radii;
    normal = glm::normalize(normal / radii);
  }
  return ball;
}

Shape MakeHoop(const Call& call) {
  float radius = ReadSize(call, "radius", &Value::Number), thickness = ReadSize(call, "thickness", &Value::Number);
  int steps = FinenessOf(call).Sides(thickness);
  std::vector<Outline::Point> profile;
  // The last point falls on the first again, which closes the ring.
  for (int i = 0; i <= steps; ++i) {
    float angle = glm::radians(360.0f * i / steps);
    Vec2 out(std::cos(angle), std::sin(angle));
    profile.push_back({Vec2(radius, 0) + out * thickness, out});
  }
  return Lathe(profile, TurningOf(call, radius + thickness));
}

Shape MakeTube(const Call& call) {
  auto path = CurveThrough(ReadPoints(call, "path", 2), call.Count("smooth"), false);
  // Points that repeat the one before add no length. A path that names one spot twice shrinks to a
  // single point here, and is then refused.
  path.erase(std::unique(path.begin(), path.end()), path.end());
  if (path.size() < 2) call.Line.Refuse("path", "it has no length");
  auto radii = call.Read("radius", [](const Value& list) {
    std::vector<float> numbers;
    for (auto& item : list.Items()) numbers.push_back(item.Number());
    if (numbers.empty()) throw BadData("the list is empty");
    return numbers;
  });
  // Sides that the call asks for grow with `fine`: 6 at a `fine` of 2.5 make 15. Below 3 they
  // can't enclose anything, so the radius decides, as it does with the default of 0.
  int sides = call.Count("sides") * call.Number("fine");
  return Tube(path, radii, sides >= 3 ? sides : FinenessOf(call).Sides(std::ranges::max(radii) * 0.7f));
}

Shape MakeSlab(const Call& call) {
  float height = ReadSize(call, "height", &Value::Number);
  Shape slab = Prism(ReadOutline(call, "outline", true), height, call.Number("bevel"), FinenessOf(call));
  for (auto& [position, normal] : slab.Points) {
    // Lays the prism down: what was its y runs along the ground, and its depth becomes the height.
    // The half that is added lifts it to stand on 0 instead of reaching below.
    position = {position.x, position.z + height / 2, position.y};
    std::swap(normal.y, normal.z);
  }
  return slab;
}

Shape MakePanel(const Call& call) {
  Vec2 size = ReadSize(call, "size", &Value::Pair);
  float side = size.x / 2, round = call.Number("round"), arch = call.Number("arch");
  // The two lower corners take `round` and the two upper ones `arch`, so a door can be square
  // below and curved above.
  Outline outline{{{{-side, 0}, round}, {{side, 0}, round}, {{side, size.y}, arch}, {{-side, size.y}, arch}}};
  return Panel(outline, call.Number("depth"), call.Is("rim"), FinenessOf(call));
}

// The corners of its profile are sharp unless they say otherwise; `round` and `smooth` are for the path.
Shape MakeRibbon(const Call& call) {
  Outline profile;
  for (Vec3 point : ReadPoints(call, "profile", 2)) profile.Corners.push_back({point, point.z});
  return Ribbon(ReadOutline(call, "path", call.Is("closed")), profile, FinenessOf(call));
}

struct ShapeWord {
  std::string_view Declaration;
  Shape (*Make)(const Call&);
};

// The makers look fields up by name, so a name has to change in both places. `Paint` relies on
// some too: it takes a shape with a `rim` for one on a wall, and reads `span` wherever there are
// stripes.
constexpr ShapeWord AllShapeWords[] = {
    {"box size paint round=.06 corner=round under=no", MakeBox},
    {"cylinder radius height paint round=.05 under=no sides=0 stripes=0 span=360", MakeCylinder},
    {"ball radius paint from=-90 to=90 sides=0 stripes=0 span=360", MakeBall},
    {"hoop radius thickness paint sides=0 stripes=0 span=360", MakeHoop},
    {"tube radius paint path smooth=0 sides=0", MakeTube},
    {"slab height paint outline bevel=.04 round=.05 smooth=0", MakeSlab},
    {"ribbon paint profile path round=0 smooth=0 closed=no", MakeRibbon},
    {"panel size paint depth=.04 round=0 arch=round rim=no", MakePanel},
    {"lathe paint profile round=.06 smooth=0 sides=0 stripes=0 span=360",
     [](const Call& call) { return LatheOf(call, ReadOutline(call, "profile", false)); }},
    {"sweep size paint profile corner=.16 round=.06 smooth=0",
     [](const Call& call) {
       Outline profile = ReadOutline(call, "profile", false);
       return Sweep(ReadSize(call, "size", &Value::Pair), call.Number("corner"), profile, FinenessOf(call));
     }},
    {"prism depth paint outline bevel=.04 round=.05 smooth=0",
     [](const Call& call) {
       float depth = ReadSize(call, "depth", &Value::Number);
       return Prism(ReadOutline(call, "outline", true), depth, call.Number("bevel"), FinenessOf(call));
     }},
    {"patch paint outline depth=.04 round=0 smooth=0 rim=no",
     [](const Call& call) {
       return Panel(ReadOutline(call, "outline", true), call.Number("depth"), call.Is("rim"), FinenessOf(call));
     }},
};

}  // namespace

// Traces the path finely first, and then divides its whole length into equal steps, so that the
// points don't crowd where it bends. Both ends are included: 4 steps give 5 points.
std::vector<Vec3> PointsAlongPath(const Call& call) {
  constexpr Fineness Finely{.Step = 0.1f, .Detail = 4};
  std::vector<Vec3> traced;
  for (auto& point : ReadOutline(call, "path", false).Trace(Finely)) {
    traced.emplace_back(point.Position.x, 0, point.Position.y);
  }
  if (traced.empty()) call.Line.Refuse("path", "it has no length");
  Path path(std::move(traced));
  int steps = FinenessOf(call).Steps(path.Length());
  std::vector<Vec3> points;
  for (int i = 0; i <= steps; ++i) points.push_back(path.At(float(i) / steps));
  return points;
}

std::vector<Word> ShapeWords(std::function<void(const Call&, Shape)> add) {
  std::vector<Word> words;
  for (auto& word : AllShapeWords) {
    // The table lasts as long as the program, so a reference to its entry may be kept; `add` is
    // copied, as the caller's own may be gone when the word is used.
    words.push_back({word.Declaration, [add, &word](const Call& call) { add(call, word.Make(call)); }});
  }
  return words;
}

}  // namespace workshop
