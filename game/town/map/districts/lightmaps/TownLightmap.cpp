#include "game/town/map/districts/lightmaps/TownLightmap.h"

#include "engine/base/Log.h"
#include "engine/base/Utf8.h"
#include "engine/draw/PropertyValues.h"
#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "engine/tasks/ThreadPool.h"

namespace town::map {

namespace {

// Over its units of UTF-16.
uint32_t HashOfUserId(const std::string& userId) {
  std::array<uint32_t, 2> halves{5381, 5381};
  size_t position = 0;
  auto add = [&](uint32_t unit) {
    uint32_t& half = halves[position++ % 2];
    half = (half * 33) ^ unit;
  };
  for (char32_t code : ToCodePoints(userId.c_str())) {
    if (code > 0xFFFF) add(0xD800 + ((code - 0x10000) >> 10));
    add(code > 0xFFFF ? 0xDC00 + (code & 0x3FF) : code);
  }
  return halves[0] + halves[1] * 1566083941;
}

bool IsStored(const Picture& picture, const std::filesystem::path& path) {
  try {
    return std::filesystem::exists(path) && Picture::Load(path) == picture;
  } catch (...) {
    Log::Warning("The lightmap is made anew: {}", Describe(std::current_exception()));
    return false;
  }
}

void Store(const Picture& picture, const std::filesystem::path& path) {
  auto png = picture.ToPng();
  WriteFile(path, {reinterpret_cast<const char*>(png.data()), png.size()});
  Log::Info("Lightmap texture saved to {}", path.string());
}

}  // namespace

TownLightmap::TownLightmap(LightmapsConfig config, const std::string& userId)
    : _config(std::move(config)),
      _path(The<PersistentData>().PathOf(fmt::format("lightmap_{:x}.png", HashOfUserId(userId)))),
      _texture(New<Texture>(Picture(_config.ResultLightmapSize), TextureOptions{.Mipmaps = false, .IsData = true},
                            "Town lightmap")) {
  The<GlobalValues>().SetTexture(_config.LightmapPropertyName, _texture);
}

void TownLightmap::OnDispose() {
  // The next town may be there already.
  auto* bound = The<GlobalValues>().GetTexture(_config.LightmapPropertyName);
  if (bound && *bound == _texture) The<GlobalValues>().SetTexture(_config.LightmapPropertyName, nullptr);
  _texture = nullptr;
}

void TownLightmap::WriteCell(IntVec2 spot, const Ref<Texture>& lightmap) {
  IntVec2 size = _config.SingleLightmapSize, whole = _config.ResultLightmapSize;
  if (!lightmap) return Log::Error("Invalid district lightmap");
  if (lightmap->Size() != size) return Log::Error("Invalid src size");
  // As on the map, x runs against that of the spots.
  IntVec2 corner = whole / 2 + size * IntVec2(-spot.x, spot.y);
  if (corner != glm::clamp(corner, IntVec2(0), whole - size)) return;

  _texture->Update(corner, lightmap->Read());
  _isChanged = true;
}

Task<> TownLightmap::Save() {
  if (std::exchange(_isSaving, true)) co_return;
  while (!IsDisposed() && std::exchange(_isChanged, false)) {
    auto write = [picture = _texture->Read(), path = _path] {
      if (!IsStored(picture, path)) Store(picture, path);
    };
    try {
      co_await RunOnPool(std::move(write));
    } catch (const Failure& failure) {
      Log::Warning("The lightmap is not saved: {}", failure.what());
    }
  }
  _isSaving = false;
}

}  // namespace town::map
