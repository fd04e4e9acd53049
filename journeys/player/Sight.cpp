/*
 * Works out from the live scene whether an object can be seen or touched, and where. PointsOn
 * offers points of the object that are on the screen, and FindFreePoint takes the first to which a
 * check has no objection. That check is WhatHides for looking and WhatKeepsOff for reaching, which
 * begins with WhatHides, so what can't be seen can't be reached either. ReadOut and DescribeScreen
 * build on LookAt to tell only what is visible.
 */
#include "journeys/player/Sight.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Canvases.h"
#include "engine/canvas/ClipMask.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/PointerEvent.h"
#include "engine/collide/Colliders.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/scene/World.h"
#include "game/ui/quor/text/DynamicTextView.h"
#include "journeys/player/Target.h"

namespace journeys {

namespace {

// What is fainter than the one can't be made out; what is denser than the other hides what is behind it.
constexpr float Faint = 0.5f, Dense = 0.9f;

// The middle first, then around it, in parts of a thing's size.
constexpr std::array<Vec2, 5> Spots{{{0.5f, 0.5f}, {0.5f, 0.75f}, {0.5f, 0.25f}, {0.25f, 0.5f}, {0.75f, 0.5f}}};

using Obstacle = std::optional<std::string>;

// The start itself is included. The innermost comes first and the outermost last, and callers
// count on that order.
template <class T>
std::vector<Ref<T>> RunningAbove(const Transform& start) {
  std::vector<Ref<T>> found;
  for (auto* place = &start; place; place = place->Parent()) {
    auto part = place->Owner().GetComponent<T>();
    if (part && part->IsRunning()) found.push_back(part);
  }
  return found;
}

bool IsPartOf(const Component& part, const Transform& whole) {
  const Transform* place = &part.GetTransform();
  while (place && place != &whole) place = place->Parent();
  return place;
}

// Nested groups multiply: 0.8 within 0.6 gives 0.48, which is already below Faint. Without a group
// it is 1.
float OpacityOf(const Transform& place) {
  float opacity = 1;
  for (auto& group : RunningAbove<CanvasGroup>(place)) opacity *= group->Alpha;
  return opacity;
}

// Greater ones are drawn later; all that is on no canvas comes first.
std::vector<float> RankOf(const Transform& place) {
  auto canvases = RunningAbove<Canvas>(place);
  if (canvases.empty()) return {};
  // The outermost canvas, whose mode and order stand for all that is nested in it.
  Canvas& canvas = *canvases.back();
  DrawOrder order = canvas.Order();
  std::vector<float> rank;
  // The sibling indices from the top of the scene down to the place. Vectors compare from the
  // front, and a longer one wins over its own beginning, so a child ranks above its parent: {..,
  // 2, 0} is greater than {.., 2}.
  for (auto* at = &place; at->Parent(); at = at->Parent()) rank.insert(rank.begin(), float(at->SiblingIndex()));
  bool isOverlay = canvas.GetMode() == Canvas::Mode::Overlay;
  // These go in front, so they decide before any sibling index does. The distance is negated
  // because the nearer canvas is drawn later.
  rank.insert(rank.begin(), {float(isOverlay), float(order.Layer), float(order.Order), -order.Distance});
  return rank;
}

// A thing's own parts never cover it, and neither does anything of equal rank.
bool LiesOver(const Component& other, const Transform& place) {
  return !IsPartOf(other, place) && RankOf(other.GetTransform()) > RankOf(place);
}

// In its rectangle, and in the windows of all lists around it.
bool Holds(const Component& part, Vec2 point) {
  auto* canvas = Canvas::Above(part);
  if (!canvas) return false;
  // The point is taken into the area's own space, so that the test also holds for a turned or
  // scaled rectangle. A point that can't be taken there counts as outside.
  auto contains = [&](const Component& area) {
    auto local = ToLocal(RectOf(area), point, canvas->Viewer().Get());
    return local && RectOf(area).GetRect().Contains(*local);
  };
  auto windows = RunningAbove<ClipMask>(part.GetTransform());
  return contains(part) && std::ranges::all_of(windows, [&](auto& window) { return contains(*window); });
}

std::vector<Vec2> PointsOn(const Transform& place) {
  auto* canvas = Canvas::Above(place);
  auto* rect = canvas ? dynamic_cast<const RectTransform*>(&place) : nullptr;
  Ref<Camera> viewer = canvas ? canvas->Viewer() : Camera::Main();
  if (!canvas && !viewer) return {};

  std::vector<Vec3> points;
  if (rect) {
    auto corners = rect->WorldCorners();
    // The corners 0, 3 and 1 span the rectangle, so a spot of (0.5, 0.75) lies halfway along the
    // side from 0 to 3 and three quarters along that from 0 to 1.
    for (Vec2 spot : Spots)
      points.push_back(corners[0] + (corners[3] - corners[0]) * spot.x + (corners[1] - corners[0]) * spot.y);
  } else {
    for (auto& collider : The<World>().FindAll<Collider>()) {
      if (!IsPartOf(*collider, place)) continue;
      Bounds bounds = collider->WorldBounds();
      // Half the depth of the box: with Min (0, 0, 0) and a size of (2, 4, 2), the spot (0.5,
      // 0.75) becomes (1, 3, 1).
      for (Vec2 spot : Spots) points.push_back(bounds.Min + bounds.Size() * Vec3(spot, 0.5f));
    }
    // Tried last, and the only point of an object without colliders.
    points.push_back(place.Position());
  }

  std::vector<Vec2> onScreen;
  for (Vec3 point : points) {
    // Without a viewer, the canvas's world points are taken as points of the screen. With one,
    // those behind the camera are dropped by their depth.
    if (viewer) point = viewer->WorldToScreen(point);
    bool isBefore = !viewer || point.z > 0;
    if (isBefore && Rect{{0, 0}, The<Screen>().Size()}.Contains(Vec2(point))) onScreen.emplace_back(point);
  }
  return onScreen;
}

Obstacle WhatHides(const Transform& place, Vec2 point) {
  if (OpacityOf(place) < Faint) return "it has faded";
  if (dynamic_cast<const RectTransform*>(&place) && !Holds(place, point)) return "it has no size, or is scrolled away";
  for (auto& image : The<World>().FindAll<Image>()) {
    // Pictures may have holes; plain cards have none.
    if (image->GetSprite() || !image->FillsCenter() || !image->IsRunning() || image->Alpha() < Dense) continue;
    if (Holds(*image, point) && LiesOver(*image, place) && OpacityOf(image->GetTransform()) >= Dense) {
      return "it is hidden by " + PathOf(image->Owner());
    }
  }
  return {};
}

Obstacle WhatKeepsOff(const Transform& place, Vec2 point) {
  if (auto hidden = WhatHides(place, point)) return hidden;
  // The topmost graphic that takes touches here. It may be see-through: WhatHides lets such a one
  // pass, but a finger would still land on it.
  Graphic* touched = The<Canvases>().FindTouched(point);
  if (touched && LiesOver(*touched, place)) return "it is covered by " + PathOf(touched->Owner());
  if (!Canvas::Above(place)) {
    // There is a main camera here, since PointsOn gives no points for an object off the canvases
    // without one.
    auto hit = The<Colliders>().Cast(Camera::Main()->ScreenToRay(point));
    if (!hit) return "it has no collider there";
    return IsPartOf(*hit->Collider, place) ? Obstacle() : "it is behind " + PathOf(hit->Collider->Owner());
  }
  // A label is touched through the button that it is on, or through a picture of that.
  auto* parent = touched ? touched->GetTransform().Parent() : nullptr;
  bool isReached =
      touched && (IsPartOf(*touched, place) || IsPartOf(place, touched->GetTransform()) ||
                  (parent && parent->Owner().GetComponent<IPointerClickHandler>() && IsPartOf(place, *parent)));
  auto groups = RunningAbove<CanvasGroup>(place);
  // From the inside out, until one decides alone whether it is touched.
  bool isDecided = false;
  // Every group must be interactable. Each must also let touches in, unless one further inside has
  // set isDecided. That is set only after the group's own test, so a group that decides alone is
  // still held to its own BlocksRaycasts.
  bool isAlive = std::ranges::all_of(groups, [&](auto& group) {
    bool isOpen = group->IsInteractable && (isDecided || group->BlocksRaycasts);
    isDecided |= group->BlocksRegardless;
    return isOpen;
  });
  return isReached && isAlive ? Obstacle() : "it takes no touches";
}

// The reason given is that of the first point on the screen, mostly the middle, even if later
// points fail for other reasons. Without any point the object is off the screen.
Sighting FindFreePoint(const SceneObject& object, Obstacle (*obstacleAt)(const Transform&, Vec2)) {
  Obstacle first;
  for (Vec2 point : PointsOn(object.GetTransform())) {
    Obstacle obstacle = obstacleAt(object.GetTransform(), point);
    if (!obstacle) return {.Point = point};
    if (!first) first = obstacle;
  }
  return {.Obstacle = first.value_or("it is not on the screen")};
}

// A counter tells its number as a whole.
bool IsDigit(const Transform& place) {
  return place.Parent() && !RunningAbove<ui::quor::DynamicTextView>(*place.Parent()).empty();
}

}  // namespace

Sighting LookAt(const SceneObject& object) { return FindFreePoint(object, WhatHides); }

Sighting ReachFor(const SceneObject& object) { return FindFreePoint(object, WhatKeepsOff); }

std::string ReadOut(const SceneObject& object) {
  if (!object.IsActiveInScene()) return "";
  // An object with words of its own answers for all below it, so a counter's digits aren't read a
  // second time. Hidden words read as nothing.
  if (auto words = WordsOf(object)) return LookAt(object).Point ? *words : "";
  std::string all;
  for (int i = 0; i < object.GetTransform().ChildCount(); ++i) {
    std::string more = ReadOut(object.GetTransform().Child(i).Owner());
    // Empty parts add no blank: "A", "" and "B" give "A B".
    all += (all.empty() || more.empty() ? "" : " ") + more;
  }
  return all;
}

std::string DescribeScreen() {
  std::string lines;
  for (auto& place : The<World>().FindAll<RectTransform>()) {
    SceneObject& object = place->Owner();
    auto words = WordsOf(object);
    if (!(words || object.GetComponent<IPointerClickHandler>()) || IsDigit(*place) || !LookAt(object).Point) continue;
    lines += fmt::format("  {}{}\n", PathOf(object), words ? fmt::format(" \"{}\"", *words) : "");
  }
  return lines;
}

}  // namespace journeys
