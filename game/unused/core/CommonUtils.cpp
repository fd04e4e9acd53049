/*
 * The world and viewport variants first turn their point into a screen point with the main camera,
 * then share the screen variant's way to the rectangle. The rest are thin wrappers around
 * compression, a copy loop and a wait that is tied to a component.
 */
#include "game/unused/core/CommonUtils.h"

#include "engine/canvas/Canvas.h"
#include "engine/draw/Camera.h"
#include "engine/files/Gzip.h"
#include "engine/scene/SceneObject.h"
#include "engine/tasks/Waits.h"

namespace core::CommonUtils {

std::optional<Vec2> ScreenToRectTransformPoint(const RectTransform* rect, Vec2 screenPoint) {
  auto point = rect ? ToLocal(*rect, screenPoint) : std::nullopt;
  // Moves the origin from the pivot to the middle. With a width of 400 and a pivot at 0, the
  // middle lies 200 from the pivot, so a local x of 250 becomes 50.
  if (point) *point -= rect->Size() * (0.5f - rect->Pivot());
  return point;
}

std::optional<Vec2> WorldToRectTransformPoint(const RectTransform* rect, Vec3 worldPoint) {
  auto camera = Camera::Main();
  return camera ? ScreenToRectTransformPoint(rect, camera->WorldToScreen(worldPoint)) : std::nullopt;
}

std::optional<Vec2> ViewportToRectTransformPoint(const RectTransform* rect, Vec2 viewportPoint) {
  auto camera = Camera::Main();
  return camera ? ScreenToRectTransformPoint(rect, camera->ViewportToScreen(Vec3(viewportPoint, 0))) : std::nullopt;
}

void CopyTo(std::istream& source, std::ostream& destination) {
  // The last read is usually short and fails, so the loop goes by `gcount` and not by the stream's
  // state: 10000 bytes go over as 4096, 4096 and 1808.
  std::array<char, 4096> chunk;
  while (source.read(chunk.data(), chunk.size()), source.gcount() > 0) destination.write(chunk.data(), source.gcount());
}

std::string Zip(std::string_view text) { return Gzip(text); }
std::string Unzip(std::string_view bytes) { return Gunzip(bytes); }
std::string UnzipBytes(std::string_view bytes) { return Gunzip(bytes); }

Task<> WaitForFrames(Ref<Component> component, int framesCount, std::function<void()> callback) {
  for (int i = 0; i < framesCount; ++i) {
    co_await Yield(FramePhase::EndOfFrame);
    // Asked after each frame, the last one included, so the callback never runs for an object that
    // went inactive while waiting. With no frames to wait for, the component isn't looked at.
    if (!component || !component->Owner().IsActiveInScene()) co_return;
  }
  if (callback) callback();
}

}  // namespace core::CommonUtils
