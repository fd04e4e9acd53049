/*
 * Puts `ReadFile`, `WriteFile` and `PersistentData::PathOf` to the test. Forked processes and a
 * second thread write to the same file as the test does, so that a torn read or a lost change
 * would show in the content. Other tests look at what is left after an interrupted write, at the
 * text of failures, and at names that try to climb out of the folder.
 */
#include "engine/files/File.h"

#include <sys/wait.h>
#include <unistd.h>

#include "engine/files/PersistentData.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

// Another process that writes one version of a file after the other until it is killed.
class Writer {
 public:
  // In the child `fork` gives 0, so it stays in this loop and never gets to the rest of the test.
  // In the parent the condition is false at once.
  explicit Writer(const std::filesystem::path& path) : _process(fork()) {
    for (char letter = 'a'; _process == 0; letter = letter == 'z' ? 'a' : char(letter + 1)) {
      WriteFile(path, std::string(100'000, letter));
    }
  }
  ~Writer() {
    // SIGKILL can't be handled, so the child may die in the middle of a write. Waiting for it
    // makes sure that it is gone before the test reads on.
    kill(_process, SIGKILL);
    waitpid(_process, nullptr, 0);
  }

 private:
  pid_t _process;
};

}  // namespace

TEST(File, IsWholeAtAnyMomentWhileAnotherIsWrittenOverIt) {
  TestGame game;
  auto path = The<PersistentData>().PathOf("deep/below/file");
  // Gives the first read something to find, before either process has written.
  WriteFile(path, "aaa");

  auto readWhole = [&] {
    std::string bytes = ReadFile(path);
    // A version is one letter repeated, so a mix of two differs from its first letter repeated.
    // `at` throws if the file is empty.
    EXPECT_EQ(bytes, std::string(bytes.size(), bytes.at(0)));
    return bytes[0];
  };
  {
    Writer writer(path), rival(path);
    // Ten different letters prove that the reads went on while versions were replaced.
    for (std::set<char> seen; seen.size() < 10;) seen.insert(readWhole());
  }
  readWhole();
}

TEST(File, LosesNoChangeOfTwoWhoGoByWhatIsInIt) {
  TestGame game;
  auto path = The<PersistentData>().PathOf("file");
  WriteFile(path, "");
  auto append = [&] {
    // The reading happens inside `WriteFile`. Done before it, both threads could read the same n
    // letters and both write n + 1, and the sum would stay below 2 * 50.
    for (int i = 0; i < 50; ++i) WriteFile(path, [&] { return ReadFile(path) + "x"; });
  };
  std::thread rival(append);
  append();
  rival.join();
  EXPECT_EQ(ReadFile(path).size(), 100);
}

TEST(File, WhatAKilledWriteLeftGoesWithTheNextOne) {
  TestGame game;
  auto path = The<PersistentData>().PathOf("alone/file");
  // Longer than "whole", so that a rest of it would show in the file.
  WriteFile(path.native() + ".draft", "half of a longer text");

  WriteFile(path, "whole");

  EXPECT_EQ(ReadFile(path), "whole");
  EXPECT_EQ(std::distance(std::filesystem::directory_iterator(path.parent_path()), {}), 1);
}

TEST(File, FailuresNameTheFileAndTheReason) {
  try {
    ReadFile("/nowhere/at/all");
    FAIL();
  } catch (const FileFailure& failure) {
    EXPECT_STREQ(failure.what(), "Can't read /nowhere/at/all: No such file or directory");
  }
  EXPECT_THROW(ReadFile("/tmp"), FileFailure);
  EXPECT_THROW(WriteFile("/dev/null/file", "x"), FileFailure);
}

TEST(PersistentData, NoNameLeadsOutOfItsFolder) {
  TestGame game;
  auto& data = The<PersistentData>();
  EXPECT_EQ(data.PathOf("videos/hello.mp4"), data.Folder() / "videos/hello.mp4");
  EXPECT_EQ(data.PathOf("/videos/hello.mp4"), data.Folder() / "videos/hello.mp4");
  EXPECT_EQ(data.PathOf("what..ever"), data.Folder() / "what..ever");
  // A leading slash is dropped first, so "/../other" still begins with a step up.
  for (auto name : {"..", "../other", "a/../../other", "/../other"})
    EXPECT_THROW(data.PathOf(name), ArgumentError) << name;
}

}  // namespace engine
