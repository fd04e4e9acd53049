#pragma once

#include "engine/data/FieldType.h"

namespace engine {

// A file below `assets/` that people write, named by its path there without the extension: "looks/theme".
struct DataFile {
  std::string Path;  // as messages show it: "assets/looks/theme.json"
  Json Data;

  // Nothing when there is no such file. `BadData` names the file and the line that can't be read.
  static std::optional<DataFile> Find(std::string_view name);
  // One that lies elsewhere, such as a source of the workshop.
  static DataFile Read(const std::filesystem::path& path);
};

// Reads fields from such a file. They may name values of the theme ("$Accent") and assets. Whatever is wrong is told in
// the log, with the file and the place in it; the field keeps its default, and reading goes on.
class DataFileReader : public FieldReader {
 public:
  explicit DataFileReader(std::string path) : _path(std::move(path)) {}

  void Read(void* record, FieldTeller teller, const Json& data);

  void ReadReference(void* reference, const ReferenceType& type, const Json& data) override;
  bool IsStrict() const final { return true; }
  void OnUnknownField(std::string_view name) override { Report(fmt::format("there is no field '{}'", name)); }

 protected:
  const Json& Resolve(const Json& data) final;
  void OnBadData(const BadData& failure) final { Report(failure.what()); }

  void Report(std::string_view what) const;
  // What the fields belong to, for messages.
  virtual std::string Subject() const { return ""; }

 private:
  std::string _path;
  Json _plainText;
};

}  // namespace engine
