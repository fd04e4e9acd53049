#pragma once

namespace tools::widgets {

// The files of a kind that the workshop has made below a folder of its own, in the order of their names. The gallery
// runs without a content server, so it takes them from there.
std::vector<std::filesystem::path> MadeFiles(const std::filesystem::path& folder, std::string_view extension);

}  // namespace tools::widgets
