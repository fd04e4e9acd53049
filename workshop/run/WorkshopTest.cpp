/*
 * Runs whole builds over a small folder of notes and checks what is made, delivered and kept on
 * the shelf. `Build` empties the diary and then does one round and a tidying, as a real build
 * would. The jobs add their names to the diary, so that after a build it tells which notes were
 * made anew and which came from the shelf.
 */
#include "workshop/run/Workshop.h"

#include "engine/base/Log.h"
#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "engine/test/TestGame.h"

namespace workshop {

using namespace engine;

namespace {

// Its jobs make loud copies of the notes in a folder, and keep a diary of their work.
struct WorkshopTest : testing::Test {
  std::vector<Job> CopyNotes() const {
    std::vector<Job> jobs;
    for (auto& note : FilesBelow(Root / "notes")) {
      auto make = [this, note](const std::filesystem::path& folder) {
        // A job runs in a forked process, where a change to a variable would be lost to the test.
        // A file outlives it.
        std::ofstream(Root / "diary", std::ios::app) << note.native();
        auto text = ReadFile(Root / "notes" / note);
        WriteFile(folder / "loud" / note, text + "!");
        // The result is already written by now, so the error in the log is all that marks the job
        // as failed.
        if (text == "wrong") Log::Error("{}: a wrong line", note.native());
      };
      jobs.push_back({.Name = note, .Sources = {"notes" / note}, .Make = make});
    }
    return jobs;
  }

  bool Build() {
    WriteFile(Root / "diary", "");
    Workshop workshop({.Sources = Root, .Made = Root / "made", .Shelf = Root / "shelf"});
    bool isDone = workshop.Round("notes", {[this] { return CopyNotes(); }});
    workshop.Tidy();
    return isDone;
  }

  std::string Diary() const { return ReadFile(Root / "diary"); }

  TestGame Game;
  std::filesystem::path Root = The<PersistentData>().Folder();
};

}  // namespace

TEST_F(WorkshopTest, MakesOnlyWhatHasChanged) {
  WriteFile(Root / "notes/a", "one");
  WriteFile(Root / "notes/b", "two");
  ASSERT_TRUE(Build());
  EXPECT_EQ(ReadFile(Root / "made/loud/a"), "one!");

  WriteFile(Root / "notes/b", "six");
  ASSERT_TRUE(Build());
  EXPECT_EQ(Diary(), "b");
  EXPECT_EQ(ReadFile(Root / "made/loud/b"), "six!");

  WriteFile(Root / "notes/b", "two");
  std::filesystem::remove(Root / "notes/a");
  ASSERT_TRUE(Build());
  EXPECT_EQ(Diary(), "") << "The earlier version was still on the shelf";
  EXPECT_EQ(ReadFile(Root / "made/loud/b"), "two!");
  EXPECT_FALSE(std::filesystem::exists(Root / "made/loud/a"));
}

TEST_F(WorkshopTest, ThrowsAwayWhatIsOldOnlyIfItIsntUsedAnyMore) {
  WriteFile(Root / "notes/a", "one");
  WriteFile(Root / "notes/b", "two");
  ASSERT_TRUE(Build());
  // 20 days are more than the 14 that `Workshop::Tidy` allows. The next build looks for the result
  // of "a", which counts as using it, while nothing asks for that of "two".
  for (auto& result : std::filesystem::directory_iterator(Root / "shelf")) {
    std::filesystem::last_write_time(result, result.last_write_time() - std::chrono::days(20));
  }

  WriteFile(Root / "notes/b", "six");
  ASSERT_TRUE(Build());
  EXPECT_EQ(Diary(), "b");

  WriteFile(Root / "notes/b", "two");
  ASSERT_TRUE(Build());
  EXPECT_EQ(Diary(), "b") << "The earlier version should be gone";
}

TEST_F(WorkshopTest, KeepsNothingOfAJobThatFailedAndTriesItAgain) {
  Game.ExpectError("a could not be made");
  WriteFile(Root / "notes/a", "wrong");
  WriteFile(Root / "notes/b", "right");
  EXPECT_FALSE(Build());
  // One failed job makes the round return false, yet the others are still delivered.
  EXPECT_EQ(FilesBelow(Root / "made/loud"), std::vector<std::filesystem::path>{"b"});

  EXPECT_FALSE(Build());
  EXPECT_EQ(Diary(), "a");
}

}  // namespace workshop
