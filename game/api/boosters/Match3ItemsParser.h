/*
 * Holds the player's booster counts as parsed from the latest answer.
 */
#pragma once

#include "game/api/boosters/Match3AvailableItemsData.h"
#include "game/api/parsers/ApiDataParser.h"

namespace api {

class Match3ItemsParser final : public ApiDataParser<Match3AvailableItemsData> {
 public:
  Match3ItemsParser() : ApiDataParser(30) {}

 private:
  void OnRequestData() override;
  // The whole of `Data` is replaced. If reading throws, the assignment never happens and the
  // earlier counts stay.
  void OnParseJson(const Json& data) override { Data = FromJson<Match3AvailableItemsData>(data); }
};

}  // namespace api
