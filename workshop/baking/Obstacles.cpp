/*
 * Puts chosen faces of a sculpture into an Embree scene and answers whether a ray meets them, and
 * how far away. The constructor copies the triangles and commits the scene. After that the
 * questions only read it, and the sculpture isn't needed any more. All scenes share one device,
 * which starts with the first use.
 */
#include "workshop/baking/Obstacles.h"

#if __has_include(<embree4/rtcore.h>)
#include <embree4/rtcore.h>
#else
#include <embree3/rtcore.h>
#endif

#include "engine/base/Failure.h"

namespace workshop {

using namespace engine;

namespace {

// To start it takes longer than many a model needs it for. It works alone, as models are made side by side already.
RTCDevice RayTracer() {
  // A failed start isn't tried again: the pointer stays null, and every call throws.
  static const std::unique_ptr<RTCDeviceTy, void (*)(RTCDevice)> device(rtcNewDevice("threads=1"), rtcReleaseDevice);
  if (!device) throw Failure("The ray tracer can't be started");
  return device.get();
}

RTCRay RayOf(Vec3 from, Vec3 direction, float reach) {
  return {.org_x = from.x,
          .org_y = from.y,
          .org_z = from.z,
          .tnear = 1e-4f,
          .dir_x = direction.x,
          .dir_y = direction.y,
          .dir_z = direction.z,
          .tfar = reach,
          .mask = ~0u};
}

// Embree allocates the buffer, and T must have just the layout that the format names.
template <class T>
void Fill(RTCGeometry geometry, RTCBufferType type, RTCFormat format, const std::vector<T>& items) {
  std::ranges::copy(items,
                    static_cast<T*>(rtcSetNewGeometryBuffer(geometry, type, 0, format, sizeof(T), items.size())));
}

// Before version 4, each question wants a context.
void Ask(auto question, RTCScene scene, auto& ray) {
#if RTC_VERSION_MAJOR < 4
  RTCIntersectContext context;
  rtcInitIntersectContext(&context);
  question(scene, &context, &ray);
#else
  question(scene, &ray, nullptr);
#endif
}

}  // namespace

void Obstacles::StartRayTracer() { RayTracer(); }

Obstacles::Obstacles(const Sculpture& sculpture, const std::function<bool(const Sculpture::Face&)>& isOne) {
  _scene.reset(rtcNewScene(RayTracer()), rtcReleaseScene);

  std::vector<Vec3> places;
  std::vector<glm::ivec3> triangles;
  // All corners go in, used or not, so that the faces' indices fit as they are.
  for (auto& corner : sculpture.Corners) places.push_back(corner.Position);
  for (auto& face : sculpture.Faces) {
    if (isOne(face)) triangles.push_back(face.Corners);
  }
  // Without faces the scene stays empty and blocks nothing, but it has to be committed all the
  // same.
  if (!triangles.empty()) {
    RTCGeometry geometry = rtcNewGeometry(RayTracer(), RTC_GEOMETRY_TYPE_TRIANGLE);
    Fill(geometry, RTC_BUFFER_TYPE_VERTEX, RTC_FORMAT_FLOAT3, places);
    Fill(geometry, RTC_BUFFER_TYPE_INDEX, RTC_FORMAT_UINT3, triangles);
    rtcCommitGeometry(geometry);
    rtcAttachGeometry(_scene.get(), geometry);
    // The scene holds the geometry from here on, so our own hold can go.
    rtcReleaseGeometry(geometry);
  }
  rtcCommitScene(_scene.get());
}

bool Obstacles::Block(Vec3 from, Vec3 direction, float reach) const {
  RTCRay ray = RayOf(from, direction, reach);
  Ask(rtcOccluded1, _scene.get(), ray);
  // Embree reports a hit by setting tfar to minus infinity.
  return ray.tfar < 0;
}

std::optional<float> Obstacles::DistanceAlong(Vec3 from, Vec3 direction) const {
  RTCRayHit found{.ray = RayOf(from, direction, Far), .hit = {.geomID = RTC_INVALID_GEOMETRY_ID}};
  Ask(rtcIntersect1, _scene.get(), found);
  // Measured in lengths of `direction`, so it is a distance only if that has length 1.
  return found.hit.geomID == RTC_INVALID_GEOMETRY_ID ? std::nullopt : std::optional(found.ray.tfar);
}

std::vector<Vec3> DirectionsAround(Vec3 middle, int count, float spread) {
  constexpr float GoldenAngle = 2.39996f;
  // The helper axis must not be parallel to `middle`, or the cross product would be zero: for (0,
  // 1, 0) it is the x axis.
  Vec3 across = glm::normalize(glm::cross(middle, std::abs(middle.y) < 0.9f ? Vec3(0, 1, 0) : Vec3(1, 0, 0)));
  Vec3 along = glm::cross(middle, across);
  std::vector<Vec3> directions;
  for (int i = 0; i < count; ++i) {
    // The root spreads the points evenly over a disc, and lifting them onto the sphere crowds them
    // towards the middle. `spread` is the sine of the cone's angle, so 0.22 is about 13 degrees,
    // and it must not exceed 1.
    float away = std::sqrt((i + 0.5f) / count) * spread, angle = i * GoldenAngle;
    directions.push_back((across * std::cos(angle) + along * std::sin(angle)) * away +
                         middle * std::sqrt(1 - away * away));
  }
  return directions;
}

}  // namespace workshop
