#include "engine/vector/LottieLimits.h"

#include "engine/data/FieldType.h"

namespace engine {

namespace {

// Drawings beyond these take longer than a frame, and no real one comes near.
constexpr double LargestNumber = 1e6, MostDrawings = 20'000;
constexpr int DeepestNesting = 50;

const Json& Member(const Json& data, const char* name) {
  static const Json nothing;
  auto found = data.is_object() ? data.find(name) : data.end();
  return found == data.end() ? nothing : *found;
}

double LargestIn(const Json& data) {
  double largest = data.is_number() ? std::abs(data.get<double>()) : 0;
  if (!data.is_structured()) return largest;
  for (auto& part : data) largest = std::max(largest, LargestIn(part));
  return largest;
}

void DropDashes(Json& data) {
  if (!data.is_structured()) return;
  auto& type = Member(data, "ty");
  if (type == "st" || type == "gs") data.erase("d");
  for (auto& part : data) DropDashes(part);
}

// Counts what is drawn in a frame, copies included.
class DrawingCount {
 public:
  explicit DrawingCount(const Json& assets) {
    for (auto& asset : assets) {
      if (auto& id = Member(asset, "id"); id.is_string()) _assets[id] = &asset;
    }
  }

  double In(const Json& data) {
    if (!data.is_structured()) return 0;
    double drawings = data.contains("ty") ? 1 : 0, copies = 1;
    for (auto& part : data) {
      // A repeater draws all that stands beside it so many times.
      if (Member(part, "ty") == "rp") copies *= std::max(1.0, LargestIn(Member(part, "c")));
      drawings += In(part);
    }
    auto& asset = Member(data, "refId");
    return drawings * copies + (asset.is_string() ? InAsset(asset) : 0);
  }

 private:
  // Each is counted once, though it may be used by many others. One that has itself in it is never drawn.
  double InAsset(const std::string& id) {
    auto [known, isNew] = _known.emplace(id, 0);
    auto asset = _assets.find(id);
    if (!isNew || asset == _assets.end()) return known->second;
    if (++_depth > DeepestNesting) throw BadData("its parts are nested too deeply");
    known->second = In(*asset->second);
    --_depth;
    return known->second;
  }

  std::map<std::string, const Json*> _assets;
  std::map<std::string, double> _known;
  int _depth = 0;
};

}  // namespace

void HoldToLimits(Json& lottie) {
  if (double largest = LargestIn(lottie); largest > LargestNumber) {
    throw BadData(fmt::format("{} is too large for a drawing", largest));
  }
  if (double drawings = DrawingCount(Member(lottie, "assets")).In(Member(lottie, "layers")); drawings > MostDrawings) {
    throw BadData(fmt::format("{} drawings at once are too many", drawings));
  }
  DropDashes(lottie);
}

}  // namespace engine
