/*
 * Turns the bytes of a Lottie file into a checked animation. The data is parsed, held to its
 * limits, read into the fields and tried in a painter, and bad data at any of these steps comes
 * out as a `VectorAnimationError`.
 */
#include "engine/vector/VectorAnimation.h"

#include "engine/assets/DataFile.h"
#include "engine/data/Records.h"
#include "engine/scene/Register.h"
#include "engine/vector/LottieLimits.h"
#include "engine/vector/VectorPainter.h"

namespace engine {

namespace {

struct LottieHead {
  float FrameRate = 0;
  float In = 0;
  float Out = 0;
  float Width = 0;
  float Height = 0;
  std::vector<Json> Layers;
  std::vector<Json> Assets;
  std::vector<VectorAnimation::Marker> Markers;

  void Fields(engine::Fields& f) {
    f("fr", FrameRate);
    f("ip", In);
    f("op", Out);
    f("w", Width);
    f("h", Height);
    f("layers", Layers);
    f("assets", Assets);
    f("markers", Markers);
  }
};

Ref<VectorAnimation> LoadVectorAnimation(std::string_view key) {
  // No file gives null, while a broken one throws.
  auto file = DataFile::Find(key);
  return file ? New<VectorAnimation>(ToText(file->Data)) : nullptr;
}

}  // namespace

ASSET(VectorAnimation, LoadVectorAnimation)

void VectorAnimation::Marker::Fields(engine::Fields& f) {
  f("cm", Name);
  f("tm", Start);
  f("dr", Length);
}

VectorAnimation::VectorAnimation(std::string_view bytes, int cacheId) : _cacheId(cacheId) {
  try {
    Json data = ParseWireJson(bytes);
    // Comes before reading because it also changes the data: the text kept later has no dashes.
    HoldToLimits(data);
    Read(data);
    // Needs the text that `Read` has stored, and is built just to see whether the painter takes
    // it.
    VectorPainter trial(*this);
  } catch (const BadData& failure) {
    throw VectorAnimationError(fmt::format("This is no vector animation: {}", failure.what()));
  }
}

void VectorAnimation::Read(const Json& data) {
  auto head = FromJson<LottieHead>(data);
  if (head.Layers.empty() || head.Width < 1 || head.Height < 1) throw BadData("there is nothing in it to draw");
  if (head.FrameRate <= 0 || head.Out - head.In < 1) throw BadData("it takes no time");
  // A picture is named by its path, which could be that of any file on the device.
  for (auto& asset : head.Assets) {
    if (asset.contains("p")) throw BadData("it has pictures in it");
  }
  for (auto& marker : head.Markers) {
    // Files count markers from their own time, so with a first frame of 10 a marker at 15 becomes
    // 5.
    marker.Start -= head.In;
    if (marker.Start < 0 || marker.Length < 0 || marker.Start + marker.Length > head.Out - head.In) {
      throw BadData(fmt::format("the marker '{}' lies outside its frames", marker.Name));
    }
  }
  // Stored only once all checks have passed.
  _text = ToText(data);
  _frameRate = head.FrameRate;
  _frameCount = head.Out - head.In;
  _markers = std::move(head.Markers);
}

}  // namespace engine
