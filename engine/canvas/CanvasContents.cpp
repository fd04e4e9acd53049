/*
 * Flattens the tree below a canvas into a list of elements in drawing order and a list of scopes,
 * which carry what groups and masks do to them. Collect walks the tree only when the content
 * version has changed, while fades, clips and blocking are worked out anew on each Update. Draw
 * goes through the elements forwards and FindTouched backwards, and both rely on an Update before
 * them.
 */
#include "engine/canvas/CanvasContents.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/ClipMask.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Mask.h"
#include "engine/scene/SceneObject.h"

namespace engine {

namespace {

// What two masks leave, as long as neither is turned against the other.
ClipArea Intersect(ClipArea inner, const ClipArea& outer) {
  // A place without an inverse, such as one scaled to zero, cannot take the outer area over, so
  // the inner one stays as it is.
  auto toLocal = InverseOf(inner.Place);
  if (!toLocal) return inner;
  Mat4 toInner = *toLocal * outer.Place;
  // Two opposite corners are enough where nothing is turned. A mirrored place merely swaps them,
  // which min and max put right.
  Vec2 a = Vec2(toInner * Vec4(outer.Area.Min, 0, 1)), b = Vec2(toInner * Vec4(outer.Area.Max(), 0, 1));
  Vec2 min = glm::max(inner.Area.Min, glm::min(a, b)), max = glm::min(inner.Area.Max(), glm::max(a, b));
  // Areas that do not meet would give a negative size; zero makes an empty one of it.
  inner.Area = {min, glm::max(max - min, Vec2(0))};
  inner.Opacity *= outer.Opacity;
  inner.Outer = nullptr;
  return inner;
}

bool Contains(const Rect& area, const Mat4& place, const Ray& ray) {
  auto point = MeetPlane(ray, place);
  return point && area.Contains(*point);
}

bool Contains(const RectTransform& rect, const Ray& ray) { return Contains(rect.GetRect(), rect.LocalToWorld(), ray); }

template <class T>
T* FindRunning(const SceneObject& object) {
  for (auto& component : object.Components()) {
    auto* match = dynamic_cast<T*>(component.Get());
    if (match && match->IsRunning()) return match;
  }
  return nullptr;
}

}  // namespace

void CanvasContents::Update(RectTransform& canvas) {
  if (_version != canvas.ContentVersion()) {
    _version = canvas.ContentVersion();
    _elements.clear();
    // Scope 0 stands for no group or mask and is its own outer one, so the loop below leaves it
    // out.
    _scopes.assign(1, {});
    Collect(canvas, 0);
  }
  // The first is the canvas itself, and the others come after those that they are within.
  for (size_t i = 1; i < _scopes.size(); ++i) Update(_scopes[i]);
}

void CanvasContents::Collect(Transform& from, int scope) {
  auto& object = from.Owner();
  if (!object.IsActiveInScene()) return;
  // A group holds for the graphic beside it as well, most masks only for what is below.
  if (auto* group = FindRunning<CanvasGroup>(object)) scope = AddScope({.Outer = scope, .Group = group});
  auto* window = FindRunning<ClipMask>(object);
  bool isWithinWindow = window && window->HoldsForItself();
  if (isWithinWindow) scope = AddScope({.Outer = scope, .Window = window});
  auto* picture = FindRunning<Graphic>(object);
  auto* mask = picture ? FindRunning<Mask>(object) : nullptr;
  for (auto& component : object.Components()) {
    auto* graphic = dynamic_cast<Graphic*>(component.Get());
    if (graphic && graphic->IsRunning()) _elements.push_back({graphic, scope, mask});
  }

  int inner = scope;
  if (window && !isWithinWindow) inner = AddScope({.Outer = inner, .Window = window});
  if (mask) {
    inner = AddScope({.Outer = inner, .Stencil = picture});
    // Open and Close carry the outer scope, since they belong to the level around the mask; the
    // children between them are one level deeper.
    _elements.push_back({picture, scope, mask, MaskStep::Open});
  }
  for (int i = 0; i < from.ChildCount(); ++i) Collect(from.Child(i), inner);
  if (mask) _elements.push_back({picture, scope, mask, MaskStep::Close});
}

int CanvasContents::AddScope(const Scope& scope) {
  _scopes.push_back(scope);
  return int(_scopes.size()) - 1;
}

void CanvasContents::Update(Scope& scope) const {
  const Scope& outer = _scopes[scope.Outer];
  scope.Alpha = outer.Alpha * (scope.Group ? scope.Group->Alpha : 1);
  // Below a group that blocks nothing, one with both BlocksRegardless and BlocksRaycasts can be
  // touched again. With BlocksRegardless alone it cannot.
  bool isBlockingAround = outer.BlocksRaycasts || (scope.Group && scope.Group->BlocksRegardless);
  scope.BlocksRaycasts = isBlockingAround && (!scope.Group || scope.Group->BlocksRaycasts);
  scope.MaskLevel = outer.MaskLevel + (scope.Stencil ? 1 : 0);
  scope.Clip = outer.Clip;
  if (!scope.Window) return;
  scope.OwnClip = scope.Window->Area();
  // Points into _scopes, so it holds only until that vector grows. Update sets it again for each
  // scope after Collect has added the last.
  scope.Clip = &scope.OwnClip;
  if (!outer.Clip) return;
  // Only two count when things are drawn, so those farther out become one.
  scope.OuterClip = outer.Clip->Outer ? Intersect(*outer.Clip, *outer.Clip->Outer) : *outer.Clip;
  scope.OwnClip.Outer = &scope.OuterClip;
}

void CanvasContents::Draw(RenderQueue& queue, const DrawOrder& order) const {
  for (auto& element : _elements) Draw(element, queue, order);
}

void CanvasContents::Draw(const Element& element, RenderQueue& queue, const DrawOrder& order) const {
  const Scope& scope = _scopes[element.Scope];
  // Leaves out the visible picture only; its Open and Close steps still shape what is below.
  bool isHidden = element.Step == MaskStep::None && element.Shaping && !element.Shaping->ShowsGraphic;
  if (isHidden || scope.Alpha <= 0) return;
  Graphic& picture = *element.Picture;
  queue.Add(order, {.Shape = &picture.Mesh(),
                    .Place = &picture.GetTransform().LocalToWorld(),
                    .Surface = picture.GetMaterial().Get(),
                    .MainTexture = picture.MainTexture().Get(),
                    .Tint = {1, 1, 1, scope.Alpha},
                    .Clip = scope.Clip,
                    .MaskLevel = scope.MaskLevel,
                    .Mask = element.Step});
}

Graphic* CanvasContents::FindTouched(const Ray& ray) const {
  for (auto element = _elements.rbegin(); element != _elements.rend(); ++element) {
    if (IsTouched(*element, ray)) return element->Picture;
  }
  return nullptr;
}

bool CanvasContents::IsTouched(const Element& element, const Ray& ray) const {
  const Scope* scope = &_scopes[element.Scope];
  if (element.Step != MaskStep::None || !element.Picture->IsRaycastTarget || !scope->BlocksRaycasts) return false;
  if (!Contains(RectOf(*element.Picture), ray)) return false;
  for (auto* clip = scope->Clip; clip; clip = clip->Outer) {
    if (!Contains(clip->Area, clip->Place, ray)) return false;
  }
  // The level falls to 0 outside the outermost mask, which ends the walk. Only the rectangle of a
  // stencil counts here, not the shape of its picture.
  for (; scope->MaskLevel > 0; scope = &_scopes[scope->Outer]) {
    if (scope->Stencil && !Contains(RectOf(*scope->Stencil), ray)) return false;
  }
  return true;
}

}  // namespace engine
