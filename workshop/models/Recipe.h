#pragma once

#include "workshop/script/Library.h"

namespace workshop {

// The lines of one model, and the parts that they can use.
struct Recipe {
  // The folder below `content/models/` and its name: "buildings/bakery".
  std::string Key;
  std::vector<Line> Lines;
  std::shared_ptr<const Library> Parts;
};

// A file `NAME.toy` is one model, or has a block `model "NAME"` for each. It can use its own parts and those of all
// `.parts` files in its folder and above. Throws `ScriptError`.
std::vector<Recipe> ReadRecipes(const std::filesystem::path& root,
                                const std::filesystem::path& folder = "content/models");

}  // namespace workshop
