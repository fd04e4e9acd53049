/*
 * Keeps what jobs have made in folders named by a hash of all that they follow from, so unchanged
 * work is found again. PlaceOf gives the place, Has tells whether it is filled, Make fills it
 * under a lock, and Tidy removes what has long been unused.
 */
#include "workshop/run/Shelf.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include "engine/base/Log.h"
#include "engine/files/File.h"
#include "engine/files/Hash.h"

namespace workshop {

namespace fs = std::filesystem;

namespace {

// Waits until no other workshop holds it.
class FileLock {
 public:
  // With O_CLOEXEC, programs that a job starts don't inherit the file, which would hold the lock
  // after it is closed here.
  explicit FileLock(const fs::path& path) : _file(open(path.c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0666)) {
    flock(_file, LOCK_EX);
  }
  ~FileLock() { close(_file); }

 private:
  int _file;
};

}  // namespace

Shelf::Shelf(fs::path folder, fs::path sources) : _folder(std::move(folder)), _sources(std::move(sources)) {
  fs::create_directories(_folder);
}

fs::path Shelf::PlaceOf(const Job& job) {
  std::string all = fmt::format("{}\n{}\n", job.Name, engine::Sha256(job.Settings));
  for (auto& source : job.Sources) all += fmt::format("{} {}\n", source.native(), HashOf(source));
  return _folder / engine::Sha256(all);
}

const std::string& Shelf::HashOf(const fs::path& source) {
  if (auto known = _hashes.find(source); known != _hashes.end()) return known->second;
  auto path = _sources / source;
  // A missing source counts as empty, and a folder as the names and hashes of its files.
  std::string contents = fs::is_regular_file(path) ? engine::ReadFile(path) : "";
  for (auto& file : FilesBelow(path)) {
    if (!file.native().ends_with("Test.cpp")) contents += fmt::format("{} {}\n", file.native(), HashOf(source / file));
  }
  return _hashes[source] = engine::Sha256(contents);
}

bool Shelf::Has(const fs::path& place) {
  std::error_code isMissing;
  // Setting the time marks the place as used for Tidy, and fails if there is none.
  fs::last_write_time(place, fs::file_time_type::clock::now(), isMissing);
  return !isMissing;
}

void Shelf::Make(const Job& job, const fs::path& place) {
  FileLock lock(fs::path(place) += ".lock");
  // Another workshop may have made it during the wait for the lock.
  if (Has(place)) return;

  auto draft = fs::path(place) += ".draft";
  fs::remove_all(draft);
  fs::create_directories(draft);
  std::atomic<bool> hasFailed = false;
  auto listening = engine::Log::Listen([&](const engine::LogEntry& entry) {
    if (entry.Level >= engine::LogLevel::Error) hasFailed = true;
  });
  engine::LogFailures([&] { job.Make(draft); });
  listening->Dispose();
  // Renamed only when finished, so a place that exists is whole. A failed draft stays until the
  // next try clears it.
  if (!hasFailed) fs::rename(draft, place);
}

void Shelf::Tidy(std::chrono::days unused) const {
  auto oldest = fs::file_time_type::clock::now() - unused;
  // Another workshop may be tidying, too.
  std::error_code ignored;
  for (auto& entry : fs::directory_iterator(_folder)) {
    auto used = entry.last_write_time(ignored);
    if (!ignored && used < oldest) fs::remove_all(entry.path(), ignored);
  }
}

}  // namespace workshop
