// What the documentation names must be there: pages and their headings, scenes that can be opened, and files.
#include <gmock/gmock.h>
#include <re2/re2.h>

#include <boost/algorithm/string/case_conv.hpp>

#include "engine/files/File.h"
#include "engine/files/GameFolder.h"

namespace tools {

namespace {

using testing::IsEmpty;

struct Page {
  std::filesystem::path Path;
  std::string Text;
};

std::vector<Page> AllPages() {
  std::vector<Page> pages{{GameFolder() / "README.md", ReadFile(GameFolder() / "README.md")}};
  // Looks at the folder itself and not at folders within it.
  for (auto& file : std::filesystem::directory_iterator(GameFolder() / "docs")) {
    if (file.path().extension() == ".md") pages.push_back({file.path(), ReadFile(file.path())});
  }
  return pages;
}

// As the web makes an anchor of a heading.
std::string AnchorOf(std::string heading) {
  // Links go first, while their brackets are still there: "[Tests](tests.md)" becomes "Tests".
  RE2::GlobalReplace(&heading, R"(\[([^\]]*)\]\([^)]*\))", R"(\1)");
  // Signs must go before spaces turn into hyphens. "Build & run" keeps both its spaces and ends as
  // "build--run".
  RE2::GlobalReplace(&heading, R"([^\pL\pN_ -])", "");
  RE2::GlobalReplace(&heading, " ", "-");
  return boost::to_lower_copy(heading);
}

// Goes through the headings of all levels, one line at a time, and compares their anchors with the
// one that is asked for. `rest` is a view into `text`, which therefore has to stay unchanged
// during the search.
bool HasAnchor(const std::filesystem::path& page, const std::string& anchor) {
  std::string text = ReadFile(page), heading;
  re2::StringPiece rest(text);
  while (RE2::FindAndConsume(&rest, R"((?m)^#+ (.*)$)", &heading)) {
    if (AnchorOf(heading) == anchor) return true;
  }
  return false;
}

// Pages may leave out the ending.
bool IsThere(const std::filesystem::path& path) {
  if (std::filesystem::exists(path)) return true;
  auto folder = path.parent_path();
  // Listing a folder that doesn't exist would throw, so that is asked first. The comparison drops
  // the last ending: "engine/files/File" is there because of "File.h".
  return std::filesystem::is_directory(folder) &&
         std::ranges::any_of(std::filesystem::directory_iterator(folder),
                             [&](auto& file) { return file.path().stem() == path.filename(); });
}

// Whatever the pattern finds in any page, without those that are there.
std::vector<std::string> Missing(const char* pattern,
                                 const std::function<bool(const Page& page, const std::string& name)>& isThere) {
  // The pattern needs one group, which catches the name. Each match moves `rest` on, so a name
  // that is missing in two places is listed twice, each time after its page, as in "README.md:
  // docs/none.md".
  std::vector<std::string> missing;
  for (auto& page : AllPages()) {
    re2::StringPiece rest(page.Text);
    for (std::string name; RE2::FindAndConsume(&rest, pattern, &name);) {
      if (!isThere(page, name)) missing.push_back(page.Path.filename().string() + ": " + name);
    }
  }
  return missing;
}

}  // namespace

// The pattern takes no link with a colon, which leaves out web addresses. The others are followed
// from the folder of their page.
TEST(Docs, LinksLeadToPagesAndHeadingsThatAreThere) {
  EXPECT_THAT(Missing(R"(\]\(([^)\s:]+)\))",
                      [](const Page& page, const std::string& link) {
                        // Without a '#' the whole link is the path. In "tests.md#scenes" the hash
                        // is at 8, which gives "tests.md" and "scenes".
                        auto hash = std::min(link.find('#'), link.size());
                        // A link such as "#scenes" has no path and means its own page.
                        auto target = hash == 0 ? page.Path : page.Path.parent_path() / link.substr(0, hash);
                        // The order matters: a page is read for its headings only after it was
                        // found.
                        return std::filesystem::exists(target) &&
                               (hash == link.size() || HasAnchor(target, link.substr(hash + 1)));
                      }),
              IsEmpty());
}

TEST(Docs, ScenesAndFilesAreWhereTheySay) {
  EXPECT_THAT(Missing(R"(--scene ([\w/]+))",
                      [](const Page&, const std::string& scene) {
                        // NAME is how the pages write a scene of the reader's choice.
                        return scene == "NAME" ||
                               std::filesystem::exists(GameFolder() / "assets/scenes" / (scene + ".json"));
                      }),
              IsEmpty());
  // Words in capitals stand for any name.
  EXPECT_THAT(Missing(R"(`((?:engine|game|standins|desktop|journeys|assets|content|workshop|bench|cmake)/[\w./-]+)`)",
                      [](const Page&, const std::string& path) {
                        // A whole word of two or more capitals is enough, so
                        // "assets/scenes/NAME.json" is not looked for.
                        return RE2::PartialMatch(path, R"(\b[A-Z]{2,}\b)") || IsThere(GameFolder() / path);
                      }),
              IsEmpty());
}

}  // namespace tools
