/*
 * Holds seed records in memory and keeps a copy of them in a binary file. The constructor reads
 * the file; after that `Load` and `Save` work on the map alone, and `Save` marks it as changed. A
 * pause of the application or the disposal writes the whole map, but not when nothing was marked.
 */
#include "game/town/map/tiles/seeds/TilesConfigurationSaveLogic.h"

#include "engine/base/Log.h"
#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "engine/host/Application.h"
#include "game/core/debug/DebugPanelWrapper.h"

namespace town::map {

namespace {

static_assert(std::endian::native == std::endian::little, "Numbers go into the file as they lie in memory");

template <class Number>
void AppendNumber(std::string& bytes, Number number) {
  bytes.append(reinterpret_cast<const char*>(&number), sizeof number);
}

// Takes it off the front; false when there are too few bytes left.
template <class Number>
bool TakeNumber(std::string_view& bytes, Number& number) {
  if (bytes.size() < sizeof number) return false;
  std::memcpy(&number, bytes.data(), sizeof number);
  bytes.remove_prefix(sizeof number);
  return true;
}

}  // namespace

TilesConfigurationSaveLogic::TilesConfigurationSaveLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  // A failure ends up in the log, so a bad file does not stop the construction.
  LogFailures([this] { ReadConfigurations(); });

  auto clearFile = [this] {
    // Leaves a file with nothing but a count of 0. Without the mark, a later pause or disposal
    // does not write the old records back, unless `Save` is called in between.
    WriteConfigurations({});
    _isDirty = false;
  };
  AddTo(this, New<DebugPanelWrapper>())->AddOption("Clear Saved Configuration", clearFile, "Districts");
  AddTo(this, The<Application>().PauseChanged().Subscribe([this](bool isPaused) {
    if (isPaused) WriteToPersistentData();
  }));
}

std::optional<TilesConfiguration> TilesConfigurationSaveLogic::Load(int64_t gridId) const {
  auto found = _configurations.find(gridId);
  return found == _configurations.end() ? std::nullopt : std::optional(found->second);
}

void TilesConfigurationSaveLogic::Save(int64_t gridId, TilesConfiguration configuration) {
  // The map keeps the order of insertion, so an id that is already there keeps its place in the
  // file.
  _configurations[gridId] = configuration;
  _isDirty = true;
}

void TilesConfigurationSaveLogic::WriteToPersistentData() {
  if (_isDirty) LogFailures([this] { WriteConfigurations(_configurations); });
}

std::filesystem::path TilesConfigurationSaveLogic::FullPath() const {
  // With the folder "Seeds", the player "anna" and the name "seeds.bin" this is
  // "Seeds/anna/seeds.bin".
  return The<PersistentData>().PathOf(fmt::format("{}/{}/{}", _ctx.FilePath, _ctx.Uid, _ctx.FileName));
}

void TilesConfigurationSaveLogic::ReadConfigurations() {
  auto path = FullPath();
  if (!std::filesystem::exists(path)) return;
  std::string file = ReadFile(path);
  std::string_view rest = file;

  int32_t count = 0;
  // With fewer than four bytes there is no count, and the loop does not start.
  bool isWhole = TakeNumber(rest, count);
  for (int32_t i = 0; isWhole && i < count; ++i) {
    int64_t gridId = 0;
    TilesConfiguration record;
    isWhole = TakeNumber(rest, gridId) && TakeNumber(rest, record.HashCode) && TakeNumber(rest, record.Seed);
    // `emplace` does not overwrite, so the first record of a grid wins. The throw also passes by
    // the `clear` below, which keeps the records read so far.
    if (isWhole && !_configurations.emplace(gridId, record).second)
      throw FileFailure(fmt::format("'{}' has the grid {} twice", path.string(), gridId));
  }

  // A count that is too high runs out of bytes, and one that is too low leaves some over: two
  // records after a count of 1 leave 16. Either way all records are dropped, not just the doubtful
  // ones.
  if (isWhole && rest.empty())
    return Log::Info("TilesConfigurationSaveLogic: configuration loaded from {}", path.string());
  Log::Info("TilesConfigurationSaveLogic: {}",
            isWhole ? "failed to reach end of file stream" : "stream ended unexpectedly");
  _configurations.clear();
}

void TilesConfigurationSaveLogic::WriteConfigurations(const Configurations& configurations) const {
  std::string bytes;
  // Two records make 4 + 2 * 16 = 36 bytes. The order of the fields must match
  // `ReadConfigurations`.
  AppendNumber(bytes, int32_t(configurations.size()));
  for (auto& [gridId, record] : configurations) {
    AppendNumber(bytes, gridId);
    AppendNumber(bytes, record.HashCode);
    AppendNumber(bytes, record.Seed);
  }
  WriteFile(FullPath(), bytes);
  Log::Info("TilesConfigurationSaveLogic: configuration saved to {}", FullPath().string());
}

}  // namespace town::map
