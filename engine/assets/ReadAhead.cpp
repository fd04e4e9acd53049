/*
 * Runs the reader registered for a file's extension ahead of time, so that a later `Read` only
 * takes the result. Files of the game that are read in the first 15 seconds are listed when the
 * game ends, and the next start begins with that list. `_begun` holds readings weakly: they last
 * while a caller, or the task of the start, keeps them.
 */
#include "engine/assets/ReadAhead.h"

#include "engine/files/PersistentData.h"
#include "engine/frame/Clock.h"
#include "engine/tasks/Waits.h"

namespace engine {

namespace {

constexpr auto ListFile = "read-at-start.txt";
// In seconds of real time.
constexpr float LengthOfStart = 15;

// Registration happens while globals of other files are initialised, in no fixed order between
// files, so the map is created at its first use.
std::map<std::string, ReadAhead::Reader, std::less<>>& Readers() {
  static std::map<std::string, ReadAhead::Reader, std::less<>> readers;
  return readers;
}

bool ComesWithTheGame(const std::filesystem::path& file) {
  return !file.native().starts_with(The<PersistentData>().Folder().native());
}

}  // namespace

bool ReadAhead::Register(std::initializer_list<std::string_view> extensions, Reader reader) {
  for (auto extension : extensions) Readers().emplace(extension, reader);
  return true;
}

ReadAhead::ReadAhead() { BeginAsLastTime(); }

Task<> ReadAhead::BeginAsLastTime() {
  std::ifstream list(The<PersistentData>().PathOf(ListFile));
  std::vector<Reading> readings;
  // Without a list, as at the first start, this reads no line.
  for (std::string file; std::getline(list, file);) readings.push_back(Begin(file));
  // What isn't needed this time is let go.
  co_await Delay(LengthOfStart, TimeKind::Real);
}

void ReadAhead::OnGameEnds() {
  std::error_code ignored;
  std::filesystem::create_directories(The<PersistentData>().Folder(), ignored);
  // Whoever finds half of it, after a crash, is half as fast.
  std::ofstream list(The<PersistentData>().PathOf(ListFile));
  for (auto& file : _needed) list << file << '\n';
}

ReadAhead::Reading ReadAhead::Begin(const std::filesystem::path& file) {
  auto reader = Readers().find(file.extension().native());
  if (reader == Readers().end()) return {};
  auto& begun = _begun[file];
  if (auto reading = begun.lock()) return reading;
  auto reading = std::make_shared<Ahead<std::any>>([file, read = reader->second] { return read(file); });
  begun = reading;
  return reading;
}

std::any ReadAhead::Read(const std::filesystem::path& file) {
  // Noted even when the reading was begun ahead, or the file would be missing from the next list.
  if (ComesWithTheGame(file) && The<Clock>().RealTime() < LengthOfStart) _needed.insert(file);
  // Taking the entry out makes a reading serve once; a later call reads the file again.
  auto begun = _begun.extract(file);
  auto reading = begun ? begun.mapped().lock() : nullptr;
  return reading ? reading->Take() : Readers().at(file.extension())(file);
}

}  // namespace engine
