#pragma once

#include "engine/tasks/Task.h"

namespace tools {

// Brings the models and pictures of the main catalog into reach. Answers false in a scene without a content server, as
// in tests, where nothing can be had.
Task<bool> LoadServedCatalog(std::string path = "catalogs/main/latest/catalog.json");

}  // namespace tools
