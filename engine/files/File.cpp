#include "engine/files/File.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

namespace engine {

namespace {

[[noreturn]] void Fail(std::string_view what, const std::filesystem::path& path, int error = errno) {
  throw FileFailure(fmt::format("Can't {} {}: {}", what, path.native(), std::generic_category().message(error)));
}

class OpenFile {
 public:
  explicit OpenFile(int descriptor) : _descriptor(descriptor) {}
  OpenFile(const OpenFile&) = delete;
  ~OpenFile() { Close(); }

  bool IsOpen() const { return _descriptor >= 0; }
  operator int() const { return _descriptor; }
  bool Close() { return !IsOpen() || close(std::exchange(_descriptor, -1)) == 0; }

 private:
  int _descriptor;
};

bool WriteAll(int file, std::string_view bytes) {
  while (!bytes.empty()) {
    ssize_t written = write(file, bytes.data(), bytes.size());
    if (written < 0 && errno != EINTR) return false;
    if (written > 0) bytes.remove_prefix(size_t(written));
  }
  return true;
}

}  // namespace

std::string ReadFile(const std::filesystem::path& path) {
  OpenFile file(open(path.c_str(), O_RDONLY | O_CLOEXEC));
  if (!file.IsOpen()) Fail("read", path);

  std::string bytes;
  struct stat status;
  if (fstat(file, &status) == 0) bytes.reserve(size_t(status.st_size) + 1);
  while (true) {
    char chunk[65536];
    ssize_t count = read(file, chunk, sizeof chunk);
    if (count == 0) return bytes;
    if (count > 0) bytes.append(chunk, size_t(count));
    if (count < 0 && errno != EINTR) Fail("read", path);
  }
}

void WriteFile(const std::filesystem::path& path, std::string_view bytes) {
  std::filesystem::path folder = path.has_parent_path() ? path.parent_path() : ".";
  std::error_code error;
  std::filesystem::create_directories(folder, error);
  if (error) Fail("make the folder", folder, error.value());

  // The bytes go into a file beside it, which takes its name once they are safe on the disk.
  std::string draft = path.native() + ".XXXXXX";
  OpenFile file(mkostemp(draft.data(), O_CLOEXEC));
  if (!file.IsOpen()) Fail("write", path);
  bool isWritten = WriteAll(file, bytes) && fchmod(file, 0644) == 0 && fsync(file) == 0 && file.Close() &&
                   rename(draft.c_str(), path.c_str()) == 0;
  if (!isWritten) {
    int reason = errno;
    unlink(draft.c_str());
    Fail("write", path, reason);
  }
  OpenFile entries(open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC));
  if (entries.IsOpen()) fsync(entries);
}

}  // namespace engine
