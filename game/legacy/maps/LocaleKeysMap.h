#pragma once

#include "engine/data/Fields.h"

namespace legacy {

// Lists of text keys from which a feature picks one, such as what the snowman says.
class LocaleKeysMap final : public Object {
 public:
  void Fields(engine::Fields& f) { f("LocaleKeys", LocaleKeys); }

  // Tells the log when there is no such list, and answers an empty one.
  const std::vector<std::string>& GetLocaleKeysCollection(const std::string& id) const;

  std::map<std::string, std::vector<std::string>> LocaleKeys;
};

}  // namespace legacy
