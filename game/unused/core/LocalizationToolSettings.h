#pragma once

#include "engine/base/Object.h"
#include "engine/data/Fields.h"

namespace core {

// For the tool that keeps the string tables in step with the translators' service. The game itself doesn't read it.
class LocalizationToolSettings final : public Object {
 public:
  class TableEntry {
   public:
    void Fields(engine::Fields& f);
    // The first thing that is wrong with it, or nothing.
    std::string Validate() const;

   private:
    std::string _key;
    std::string _path;
  };

  void Fields(engine::Fields& f);
  std::string Validate() const;

  const std::string& LexmoorProject() const { return _lexmoorProject; }
  const std::vector<TableEntry>& Tables() const { return _tables; }

 private:
  std::string _lexmoorProject;
  std::vector<TableEntry> _tables;
};

}  // namespace core
