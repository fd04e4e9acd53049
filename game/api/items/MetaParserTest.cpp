/*
 * Checks that a description is found by either id after ClearData, and that an id the backend
 * doesn't know comes back as an empty record.
 */
#include "game/api/items/MetaParser.h"
#include "game/api/test/ApiFixture.h"

namespace api {

namespace {

struct MetaParserTest : ApiFixture {};

}  // namespace

TEST_F(MetaParserTest, DescriptionsAreFoundByBothIdsEvenAfterTheParserHasForgottenThem) {
  // Leaves out "size" and sends a null for a required text; both must be accepted.
  Servers->Answer("v1/metas", R"({"metas": [{"name": "House", "id": 7, "shortDescription": null, "category": "",
      "metaType": "IMMOVABLE", "assetKey": "", "displayCategory": "", "businessId": "house", "description": ""}]})");
  auto parser = The<ApiData>().Get<MetaParser>();
  std::string answer;
  parser->RequestData({7, 9}, [&](const MetaParser::Records& records) {
    for (auto& [id, meta] : records) answer += fmt::format("{} {} ", id, meta ? meta->Name : "?");
  });
  Game.Frame();
  // Id 9 was asked for but not answered, and is still told of, without a description.
  EXPECT_EQ(answer, "7 House 9 ? ");

  parser->ClearData();
  // The description is there, and its size is the default, as the answer had none.
  EXPECT_EQ(parser->GetMetaById(7)->Size, -1);
  EXPECT_EQ(parser->GetMetaByBusinessId("house")->Id, 7);
  EXPECT_FALSE(parser->GetMetaById(9));
  EXPECT_FALSE(parser->GetMetaByBusinessId("House"));
}

}  // namespace api
