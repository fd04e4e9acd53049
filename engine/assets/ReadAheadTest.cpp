/*
 * Checks, by counting the calls of a reader, that a second start reads by itself what the first
 * one needed, and that a result nobody takes is dropped.
 */
#include "engine/assets/ReadAhead.h"

#include <unistd.h>

#include "engine/files/File.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

// Atomic because the reader runs on threads of the pool.
std::atomic<int> timesRead = 0;

std::any ReadNovel(const std::filesystem::path& file) {
  ++timesRead;
  return ReadFile(file);
}

[[maybe_unused]] const bool areNovelsReadAhead = ReadAhead::Register({".novel"}, ReadNovel);

}  // namespace

TEST(ReadAhead, BeginsWithWhatTheLastStartNeededAndLetsGoOfTheRest) {
  TestGame game;
  auto novel = std::filesystem::temp_directory_path() / fmt::format("town-{}.novel", getpid());
  WriteFile(novel, "Once upon a time");
  auto read = [&] { return The<ReadAhead>().Read<std::string>(novel); };
  EXPECT_EQ(read(), "Once upon a time");
  EXPECT_EQ(timesRead, 1);

  game.Restart();
  The<ReadAhead>();
  game.Frame();
  EXPECT_EQ(timesRead, 2) << "before anybody has asked";
  EXPECT_EQ(read(), "Once upon a time");
  EXPECT_EQ(timesRead, 2);

  game.Restart();
  The<ReadAhead>();
  game.Run(20);
  read();
  // To the 2 from before come the reading that the start began and dropped after 15 seconds, and
  // the one by `read()`.
  EXPECT_EQ(timesRead, 4);
  std::filesystem::remove(novel);
}

}  // namespace engine
