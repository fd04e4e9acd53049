#pragma once

#include "engine/base/Failure.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"

// Points on rectangles, bytes, and waiting for frames.
namespace core::CommonUtils {

// Measured from the middle of a rectangle. Nothing when there is no rectangle, no main camera where one is needed, or
// when the point isn't over the rectangle's plane.
std::optional<Vec2> ScreenToRectTransformPoint(const RectTransform* rect, Vec2 screenPoint);
std::optional<Vec2> WorldToRectTransformPoint(const RectTransform* rect, Vec3 worldPoint);
std::optional<Vec2> ViewportToRectTransformPoint(const RectTransform* rect, Vec2 viewportPoint);

// Some of the elements of a text of bytes or a vector.
template <class List>
List SubArray(const List& data, size_t index, size_t length) {
  if (index > data.size() || length > data.size() - index) {
    throw ArgumentError(fmt::format("{} elements from {} on are not within {}", length, index, data.size()));
  }
  return List(data.begin() + ptrdiff_t(index), data.begin() + ptrdiff_t(index + length));
}

void CopyTo(std::istream& source, std::ostream& destination);

std::string Zip(std::string_view text);
std::string Unzip(std::string_view bytes);
std::string UnzipBytes(std::string_view bytes);

// Calls back after the end of so many frames; at once when there are none to wait for. Nothing comes of it when the
// component's object is destroyed or deactivated meanwhile.
Task<> WaitForFrames(Ref<Component> component, int framesCount, std::function<void()> callback);

}  // namespace core::CommonUtils
