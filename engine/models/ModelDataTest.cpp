/*
 * Packs a sample model into its file form and unpacks it again, expecting an equal model, or a
 * `ModelError` where the file is cut short or is something else. The same sample serves all three
 * tests. The last one changes the unpacked bytes one at a time, and what still decodes must keep
 * its indices and part numbers in range.
 */
#include "engine/models/ModelData.h"

#include "engine/files/Gzip.h"
#include "engine/models/test/TestModels.h"

namespace engine {

namespace {

ModelData ModelWithEverything() {
  ModelData model{.Turns = true,
                  .Parts = {{"Body", 0, {0, 1, 0}}, {"Head", 1, {0, 2, 0}}},
                  .Cards = {{"pizza", {0, 3, 0}, 2, 2}},
                  .Lamps = {{{1, 0, 1}}},
                  .Shadow = {{{-1, -1}, {2, 2}}, 0.2f, Picture({2, 2}, {1, 2, 3, 4})},
                  .StandIn = {{{-1, 0}, {2, 3}}, Picture({1, 3}, {5, 6, 7, 8})}};
  AddTestBox(model.Mesh, {0, 0, 0}, {1, 2, 3}, {.Part = 2, .Tint = {9, 8, 7}, .Ground = 3, .Glow = {1, 2, 3, 4}});
  AddTestBox(model.PlainMesh, {0, 0, 0}, {1, 2, 3}, {.Part = 1});
  return model;
}

TEST(ModelData, ComesBackFromItsFileAsItWas) {
  for (auto& model : {ModelWithEverything(), ModelData()}) EXPECT_TRUE(ModelData::Decode(model.Encode()) == model);
}

TEST(ModelData, AFileThatIsCutShortOrIsNoModelIsRefused) {
  std::string file = ModelWithEverything().Encode();
  for (size_t size = 0; size < file.size(); ++size) EXPECT_THROW(ModelData::Decode(file.substr(0, size)), ModelError);
  EXPECT_THROW(ModelData::Decode("<html>Not found</html>"), ModelError);
}

// Whoever forges a file also gets its check sum right.
TEST(ModelData, NoForgedByteGivesAModelThatPointsOutsideOfItself) {
  std::string file = ModelWithEverything().Encode(), mark = file.substr(0, 4), bytes = Gunzip(file.substr(4));
  int refused = 0;
  for (size_t i = 0; i < bytes.size(); ++i) {
    std::string forged = bytes;
    // As the top byte of a float, 0x7f makes it at least 1.7e38, infinite or no number, and all of
    // these fail the limit of 1e5 below.
    forged[i] = '\x7f';
    try {
      auto model = ModelData::Decode(mark + Gzip(forged));
      for (auto* mesh : {&model.Mesh, &model.PlainMesh}) {
        for (auto index : mesh->Indices) ASSERT_LT(index, mesh->Vertices.size());
        for (auto& vertex : mesh->Vertices) ASSERT_TRUE(vertex.Part <= 2 && glm::length(vertex.Position) < 1e5f);
      }
      // Part numbers count from 1, and 0 is the model itself, so two parts allow up to 2. A parent
      // comes before its child.
      ASSERT_TRUE(model.Cards[0].Part <= 2 && model.Parts[1].Parent <= 1);
      ASSERT_EQ(model.Shadow.Picture.Size, IntVec2(2, 2));
    } catch (const ModelError&) {
      ++refused;
    }
  }
  EXPECT_GT(refused, 0);
}

}  // namespace

}  // namespace engine
