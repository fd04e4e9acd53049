/*
 * Keeps the content as JSON next to a small file that names its version; both are written with a
 * byte order mark. The version file decides: the data is read only if that file names the wanted
 * version. Reading and writing run on the pool, and a Failure there becomes a warning, so the
 * caller can go on without the kept copy.
 */
#include "game/minigames/merge/metas/MetaCache.h"

#include "engine/base/Text.h"
#include "engine/data/Records.h"
#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "engine/tasks/ThreadPool.h"

namespace minigames::merge {

namespace {

constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";

std::filesystem::path DataPath() { return The<PersistentData>().PathOf("merge/meta/data.json"); }
std::filesystem::path VersionPath() { return The<PersistentData>().PathOf("merge/meta/version.txt"); }

std::string ReadText(const std::filesystem::path& path) {
  auto text = ReadFile(path);
  // The mark is cut off if it is there; text without one is taken as it is.
  return text.starts_with(ByteOrderMark) ? text.substr(ByteOrderMark.size()) : text;
}

std::optional<FullNetworkMeta> ReadKeptMetas(const std::filesystem::path& data,
                                             const std::filesystem::path& versionFile, const std::string& version) {
  // Letter case doesn't count: content kept as "v1" also serves for "V1".
  if (!std::filesystem::exists(versionFile) || !EqualsIgnoringCase(ReadText(versionFile), version)) return {};
  return FromJsonText<FullNetworkMeta>(ReadText(data));
}

}  // namespace

Task<std::optional<FullNetworkMeta>> LoadKeptMetas(std::string version) {
  try {
    // Both paths are worked out here, before the work goes to the pool, which gets its own copies
    // of all it needs.
    co_return co_await RunOnPool(
        [data = DataPath(), file = VersionPath(), version] { return ReadKeptMetas(data, file, version); });
  } catch (const Failure& failure) {
    Log::Warning("The kept content can't be read: {}", failure.what());
  }
  co_return std::nullopt;
}

Task<> KeepMetas(FullNetworkMeta metas, std::string version) {
  try {
    co_await RunOnPool([data = DataPath(), file = VersionPath(), metas = std::move(metas), version] {
      // The version comes last: a crash in between means that the content is fetched again.
      WriteFile(data, fmt::format("{}{}", ByteOrderMark, ToJsonText(metas)));
      WriteFile(file, fmt::format("{}{}", ByteOrderMark, version));
    });
  } catch (const Failure& failure) {
    Log::Warning("The content can't be kept: {}", failure.what());
  }
}

}  // namespace minigames::merge
