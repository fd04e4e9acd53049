#pragma once

namespace workshop {

// One thing to be made, such as a model with its pictures, or a sound.
struct Job {
  // For messages.
  std::string Name;
  // All files and folders that the result follows from, as seen from the game's folder: its data, and the code that
  // makes it. The job is done again when one of them has changed, and never else.
  std::vector<std::filesystem::path> Sources;
  // Whatever else it follows from, such as the colours of the theme that it uses.
  std::string Settings;
  // Writes the result into an empty folder, each file where it belongs below `MadeFolder()`: "served/sounds/town.bank".
  // It runs in a process of its own, and has failed when it throws or logs an error.
  std::function<void(const std::filesystem::path& folder)> Make;
};

// Tells what is to be made of one kind. It is asked in every build, so it leaves all real work to its jobs.
using Craft = std::function<std::vector<Job>()>;

// All files below a folder in the order of their names, each as seen from there. None if there is no such folder.
std::vector<std::filesystem::path> FilesBelow(const std::filesystem::path& folder);

}  // namespace workshop
