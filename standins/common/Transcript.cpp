/*
 * Keeps a log of lines in a file and makes texts fit for it. Write puts a line down as it gets it,
 * so whoever calls it has to pass texts through Masked first.
 */
#include "standins/common/Transcript.h"

#include "engine/data/FieldType.h"
#include "engine/files/File.h"

namespace standins {

namespace {

constexpr std::string_view SecretKeys[] = {"token", "password", "email"};

void MaskSecrets(Json& data) {
  // Some records travel as texts inside of others.
  if (data.is_string() && data.get_ref<std::string&>().starts_with('{')) {
    // Masked gives only the size of a text that can't be parsed, so a broken record inside is
    // hidden whole.
    data = Transcript::Masked(data.get<std::string>());
  }
  if (!data.is_structured()) return;
  for (auto& part : data.items()) {
    if (std::ranges::count(SecretKeys, part.key())) {
      // This hides the whole value, also when it is an object or a list.
      part.value() = "*****";
    } else {
      MaskSecrets(part.value());
    }
  }
}

}  // namespace

Transcript::Transcript(const std::filesystem::path& file) {
  if (file.empty()) return;
  std::filesystem::create_directories(std::filesystem::absolute(file).parent_path());
  _file.open(file, std::ios::app);
  if (!_file) throw FileFailure(fmt::format("Can't write the transcript {}", file.string()));
}

void Transcript::Write(std::string_view line) {
  if (IsOn()) _file << line << std::endl;
}

std::string Transcript::Masked(std::string_view text) {
  try {
    Json data = ParseWireJson(text);
    if (data.is_structured()) {
      MaskSecrets(data);
      return ToText(data);
    }
  } catch (const BadData&) {
    // Nobody can tell where its secrets are.
  }
  return fmt::format("({} bytes)", text.size());
}

}  // namespace standins
