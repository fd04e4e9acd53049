/*
 * Turns a sound bank into bytes and back. Parse eats its input from the front: TakeBytes and
 * TakeLine shorten the caller's view, so the order of the calls is the file format. ToBytes must
 * write in that same order.
 */
#include "engine/sound/SoundBank.h"

#include <zlib.h>

#include "engine/data/Records.h"
#include "engine/sound/SoundClip.h"
#include "engine/sound/SoundError.h"

namespace engine {

namespace {

constexpr std::string_view BankMark = "Sound bank 1 ";

struct BankEntry {
  std::string Path;
  SoundStyle Style;
  uint32_t Size = 0;

  void Fields(engine::Fields& f) {
    f("Path", Path);
    f("Style", Style);
    f("Size", Size);
  }
};

std::string FirstLineFor(std::string_view rest) {
  // Writing and checking share this function, so the mark and the eight hex digits are compared as
  // one line.
  return fmt::format("{}{:08x}", BankMark, crc32_z(0, reinterpret_cast<const Bytef*>(rest.data()), rest.size()));
}

std::string_view TakeBytes(std::string_view& bytes, size_t count) {
  if (count > bytes.size()) throw SoundError("it ends too early");
  return std::exchange(bytes, bytes.substr(count)).substr(0, count);
}

std::string_view TakeLine(std::string_view& bytes) {
  // Without a line break, find gives npos, which is more than any size, and TakeBytes throws.
  auto line = TakeBytes(bytes, bytes.find('\n'));
  bytes.remove_prefix(1);
  return line;
}

std::vector<BankEntry> ReadEntries(std::string_view line) {
  try {
    return FromJsonText<std::vector<BankEntry>>(line);
  } catch (const BadData& failure) {
    throw SoundError(failure.what());
  }
}

}  // namespace

SoundBank SoundBank::Parse(std::string_view bytes) {
  if (!bytes.starts_with(BankMark)) throw SoundError("this is no sound bank");
  auto firstLine = TakeLine(bytes);
  // By now the view begins behind the first line break, exactly where ToBytes began its checksum.
  if (firstLine != FirstLineFor(bytes)) throw SoundError("it is damaged");

  SoundBank bank;
  for (auto& entry : ReadEntries(TakeLine(bytes))) {
    // Recordings have no separators: with sizes 100 and 50, the second starts at byte 100 only
    // because the first was taken whole.
    auto clip = New<SoundClip>(entry.Path, std::string(TakeBytes(bytes, entry.Size)));
    bank.Events.push_back(New<SoundEvent>(entry.Path, clip, entry.Style));
  }
  return bank;
}

std::string SoundBank::ToBytes() const {
  std::vector<BankEntry> entries;
  std::string recordings;
  for (auto& event : Events) {
    entries.push_back({event->Path, event->Style, uint32_t(event->Clip->Bytes().size())});
    recordings += event->Clip->Bytes();
  }
  // Parse ends the list at the first line break, so the JSON must not contain one.
  std::string rest = ToJsonText(entries) + '\n' + recordings;
  return FirstLineFor(rest) + '\n' + rest;
}

}  // namespace engine
