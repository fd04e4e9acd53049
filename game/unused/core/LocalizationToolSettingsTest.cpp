/*
 * Reads settings from short JSON texts and compares the message from `Validate`. The cases follow
 * the order of its checks, and the last one passes them all, which gives an empty message.
 */
#include "game/unused/core/LocalizationToolSettings.h"

#include "engine/data/Records.h"

namespace core {

TEST(LocalizationToolSettings, TellsTheFirstProblem) {
  // A field that `Data` leaves out stays empty, which is how most cases provoke their problem.
  struct {
    const char* Data;
    const char* Problem;
  } cases[] = {
      {R"({"LexmoorProject": " "})", "lexmoor project can't be empty"},
      {R"({"LexmoorProject": "town"})", "tables can't be empty"},
      {R"({"LexmoorProject": "town", "Tables": [{"Key": "a", "Path": "b"}, {"Path": "b"}]})",
       "tables at 1 validate error: key can't be empty"},
      {R"({"LexmoorProject": "town", "Tables": [{"Key": "a"}]})", "tables at 0 validate error: path can't be empty"},
      {R"({"LexmoorProject": "town", "Tables": [{"Key": "a", "Path": "b"}]})", ""},
  };
  for (auto& [data, problem] : cases) {
    EXPECT_EQ(FromJsonText<Ref<LocalizationToolSettings>>(data)->Validate(), problem);
  }
}

}  // namespace core
