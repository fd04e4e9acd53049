/*
 * Loads the player's profile and opens the base's check of its age to MainScreenParser, which asks
 * anew only when needed.
 */
#pragma once

#include "game/api/parsers/ApiDataParser.h"
#include "game/api/screens/UserMenuData.h"

namespace api {

class UserMenuParser final : public ApiDataParser<UserMenuData> {
 public:
  UserMenuParser() : ApiDataParser(120) {}

  using ApiDataParser::IsRequestResultOutdated;

 private:
  void OnRequestData() override;
  Task<> Load(Task<Ref<ApiResponse>> answer);
};

}  // namespace api
