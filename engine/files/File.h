#pragma once

#include "engine/base/Failure.h"

namespace engine {

// A file could not be read or written. The text names it and says why.
class FileFailure : public Failure {
 public:
  using Failure::Failure;
};

// All of a file's bytes.
std::string ReadFile(const std::filesystem::path& path);

// Makes the file hold these bytes; its folder comes into being with it. Whatever happens meanwhile, be it a crash or a
// power cut, the file is either the old one or the new one, whole.
void WriteFile(const std::filesystem::path& path, std::string_view bytes);
// The same with what `bytes` answers. Nobody else writes the file meanwhile, so that may follow from what is in it.
void WriteFile(const std::filesystem::path& path, const std::function<std::string()>& bytes);

}  // namespace engine
