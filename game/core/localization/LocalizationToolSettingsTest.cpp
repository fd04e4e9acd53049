/*
 * Reads settings from JSON text and compares the first problem they report with the expected one.
 */
#include "game/core/localization/LocalizationToolSettings.h"

#include "engine/data/Records.h"

namespace core {

TEST(LocalizationToolSettings, TellsTheFirstProblem) {
  struct {
    const char* Data;
    const char* Problem;
  } cases[] = {
      {R"({"_lexmoorProject": " "})", "lexmoor project can't be empty"},
      {R"({"_lexmoorProject": "town"})", "tables can't be empty"},
      {R"({"_lexmoorProject": "town", "_tables": [{"_key": "a", "_path": "b"}, {"_path": "b"}]})",
       "tables at 1 validate error: key can't be empty"},
      {R"({"_lexmoorProject": "town", "_tables": [{"_key": "a"}]})", "tables at 0 validate error: path can't be empty"},
      {R"({"_lexmoorProject": "town", "_tables": [{"_key": "a", "_path": "b"}]})", ""},
  };
  // A field left out of the data stays empty and is reported as blank. In the third case the first
  // entry is complete, which proves that the position belongs to the faulty one.
  for (auto& [data, problem] : cases) {
    EXPECT_EQ(FromJsonText<Ref<LocalizationToolSettings>>(data)->Validate(), problem);
  }
}

}  // namespace core
