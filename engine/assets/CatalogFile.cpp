/*
 * Brings one file of a catalog onto the device: a copy with the right hash is kept, otherwise the
 * file is downloaded, checked and written. Hashing and file access run on the thread pool, while
 * the downloads of all files share a limited number of turns.
 */
#include "engine/assets/CatalogFile.h"

#include "engine/data/FieldType.h"
#include "engine/files/File.h"
#include "engine/files/Hash.h"
#include "engine/net/Download.h"
#include "engine/tasks/ThreadPool.h"

namespace engine {

namespace {

// A town asks for hundreds of files at once, which no server likes.
class DownloadTurns final : public Module {
 public:
  // Is held while a download runs.
  using Turn = std::shared_ptr<void>;

  // The count includes `_turn` itself: with 15 downloads running it is 16, and one more may start.
  bool IsOneFree() const { return _turn.use_count() <= MostAtOnce; }
  Turn Take() const { return _turn; }

  int MostAtOnce = 16;

 private:
  Turn _turn = std::make_shared<char>();
};

bool HasHash(const std::filesystem::path& file, std::string_view hash) {
  try {
    return Sha256(ReadFile(file)) == hash;
  } catch (const FileFailure&) {
    return false;
  }
}

}  // namespace

// With 0 no turn would ever be free, and every download would wait forever.
void CatalogFile::SetMostDownloadsAtOnce(int most) { The<DownloadTurns>().MostAtOnce = std::max(1, most); }

Task<> CatalogFile::Fetch(std::string url) {
  if (!_fetching || _fetching.IsDone()) _fetching = CheckOrDownload(std::move(url));
  return _fetching;
}

Task<> CatalogFile::CheckOrDownload(std::string url) {
  _isChecked = false;
  _received = 0;
  if (!co_await RunOnPool([place = _place, hash = _listed.Hash] { return HasHash(place, hash); })) {
    // Others have their turn between the two.
    auto bytes = co_await InTwoTries([this, url] { return DownloadInTurn(url); });
    co_await RunOnPool([url, place = _place, hash = _listed.Hash, bytes = std::move(bytes)] {
      // Checked before writing, so that wrong bytes never replace the copy.
      if (Sha256(bytes) != hash) throw BadData(fmt::format("{} is not the file that its catalog lists", url));
      WriteFile(place, bytes);
    });
  }
  _isChecked = true;
}

Task<std::string> CatalogFile::DownloadInTurn(std::string url) {
  while (!The<DownloadTurns>().IsOneFree()) co_await DelayFrames(1);
  // Held until the download has ended or failed.
  auto turn = The<DownloadTurns>().Take();
  co_return co_await Download(url, {.Progress = [this](size_t received) { _received = int64_t(received); }});
}

}  // namespace engine
