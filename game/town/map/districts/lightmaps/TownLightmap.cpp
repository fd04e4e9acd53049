/*
 * Holds the town's lightmap as a texture that shaders reach by a global name, and as a PNG for
 * each user. WriteCell puts a district's picture into the texture at once and queues it; Save
 * empties the queue into the file on a pool thread. The texture itself is never filled from the
 * file, so every district has to be written again in each session.
 */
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
    // A code beyond 0xFFFF counts as two units: 0x1F600 adds 0xD83D and then 0xDE00.
    if (code > 0xFFFF) add(0xD800 + ((code - 0x10000) >> 10));
    add(code > 0xFFFF ? 0xDC00 + (code & 0x3FF) : code);
  }
  // The sum wraps at 32 bits. It names the file, so a change to the hash would leave earlier
  // pictures unfound.
  return halves[0] + halves[1] * 1566083941;
}

// A picture of 4 by 4 lands at (2, 2) in one of 8 by 8, so distances from the middle stay the
// same. The size must not be smaller than the picture.
Picture InTheMiddleOf(IntVec2 size, const Picture& picture) {
  Picture larger(size);
  larger.Paste((size - picture.Size) / 2, picture);
  return larger;
}

Picture Stored(const std::filesystem::path& path) {
  try {
    if (std::filesystem::exists(path)) return Picture::Load(path);
  } catch (...) {
    // A file that can't be read counts as none, and the next save replaces it.
    Log::Warning("The lightmap is made anew: {}", Describe(std::current_exception()));
  }
  return {};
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

void TownLightmap::GrowTo(IntVec2 size) {
  // Takes the larger of each side, so the texture never shrinks.
  size = glm::max(size, _texture->Size());
  if (size == _texture->Size()) return;
  _texture->SetPicture(InTheMiddleOf(size, _texture->Read()));
}

void TownLightmap::WriteCell(IntVec2 spot, const Ref<Texture>& lightmap) {
  IntVec2 size = _config.SingleLightmapSize;
  if (!lightmap) return Log::Error("Invalid district lightmap");
  if (lightmap->Size() != size) return Log::Error("Invalid src size");
  int ring = std::max(std::abs(spot.x), std::abs(spot.y));
  // If LongestSide were 8192 and a cell 256 wide, rings 0 to 15 would fit, the last filling the
  // limit exactly.
  if (ring >= Picture::LongestSide / 2 / size.x) return;
  // With cells of 256, spot (1, 0) is in ring 1 and needs 1024 by 1024. Its cell then starts at
  // (512 - 256, 512), that is (256, 512).
  GrowTo(2 * size * (ring + 1));

  // As on the map, x runs against that of the spots.
  IntVec2 fromMiddle = size * IntVec2(-spot.x, spot.y);
  // The place is kept relative to the middle, so it still holds if the texture grows before the
  // save.
  _unsaved.emplace_back(fromMiddle, lightmap->Read());
  _texture->Update(_texture->Size() / 2 + fromMiddle, _unsaved.back().second);
}

Task<> TownLightmap::Save() {
  // A call during a save can leave at once, as the running loop also takes the cells queued
  // meanwhile.
  if (std::exchange(_isSaving, true)) co_return;
  while (!IsDisposed() && !_unsaved.empty()) {
    // The job gets its own copies and touches no member from the pool thread. Size and cells are
    // taken together, so each cell fits.
    auto write = [cells = std::exchange(_unsaved, {}), size = _texture->Size(), path = _path,
                  goesOn = std::exchange(_hasSaved, true)] {
      // The first save of a session starts from a blank picture, which drops districts that are
      // gone; later ones build on the file. The file is read either way, so that an unchanged
      // picture isn't written again.
      Picture stored = Stored(path), picture = InTheMiddleOf(size, goesOn ? stored : Picture());
      for (auto& [fromMiddle, cell] : cells) picture.Paste(size / 2 + fromMiddle, cell);
      if (picture != stored) Store(picture, path);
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
