#pragma once

#include "engine/base/Ref.h"
#include "engine/data/FieldType.h"

namespace engine {

class Fields;

// A file that was to be a vector animation is none, or is broken.
class VectorAnimationError : public BadData {
 public:
  using BadData::BadData;
};

// A drawing that moves: a Lottie file of shapes, without pictures. Among the assets it is `KEY.json`.
class VectorAnimation final : public Object {
 public:
  // A named stretch of its frames, counted from the first one.
  struct Marker {
    std::string Name;
    float Start = 0;
    float Length = 0;

    void Fields(engine::Fields& f);
  };

  // Throws `VectorAnimationError`. The id is the caller's own name for the file, and is only kept.
  explicit VectorAnimation(std::string_view bytes, int cacheId = 0);

  // As it is handed to what draws it.
  const std::string& Text() const { return _text; }
  int CacheId() const { return _cacheId; }
  float FrameRate() const { return _frameRate; }
  float FrameCount() const { return _frameCount; }
  const std::vector<Marker>& Markers() const { return _markers; }

 private:
  void Read(const Json& data);

  std::string _text;
  int _cacheId;
  float _frameRate = 0;
  float _frameCount = 0;
  std::vector<Marker> _markers;
};

}  // namespace engine
