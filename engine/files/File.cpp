#include "engine/files/File.h"

#include <fcntl.h>
#include <sys/file.h>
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
  ~OpenFile() {
    if (IsOpen()) close(_descriptor);
  }

  bool IsOpen() const { return _descriptor >= 0; }
  operator int() const { return _descriptor; }
  int Release() { return std::exchange(_descriptor, -1); }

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

// Waits for whoever else is writing the draft. Answers -1 when it can't be had.
int OpenDraft(const std::string& draft) {
  while (true) {
    OpenFile file(open(draft.c_str(), O_WRONLY | O_CREAT | O_CLOEXEC | O_NOFOLLOW, 0644));
    if (!file.IsOpen()) return -1;
    if (flock(file, LOCK_EX) != 0) {
      if (errno == EINTR) continue;
      return -1;
    }
    // The other writer may have finished meanwhile, and what is open here is the file itself by now.
    struct stat opened, named;
    if (fstat(file, &opened) != 0) return -1;
    if (stat(draft.c_str(), &named) == 0 && named.st_ino == opened.st_ino) return file.Release();
  }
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
  WriteFile(path, [bytes] { return std::string(bytes); });
}

void WriteFile(const std::filesystem::path& path, const std::function<std::string()>& bytes) {
  std::filesystem::path folder = path.has_parent_path() ? path.parent_path() : ".";
  std::error_code error;
  std::filesystem::create_directories(folder, error);
  if (error) Fail("make the folder", folder, error.value());

  // The bytes go into a file beside it, which takes its name once they are safe on the disk. The draft's name is always
  // the same, so the next write uses up what a killed one has left.
  std::string draft = path.native() + ".draft";
  OpenFile file(OpenDraft(draft));
  if (!file.IsOpen()) Fail("write", path);
  bool isWritten = ftruncate(file, 0) == 0 && WriteAll(file, bytes()) && fsync(file) == 0 &&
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
