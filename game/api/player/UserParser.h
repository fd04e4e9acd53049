#pragma once

#include "game/api/parsers/ApiDataParser.h"

namespace api {

struct UserData {
  void Fields(engine::Fields& f);

  std::string UserId;
  int Experience = 0;
  std::string Country;
  // Those that are open. One may stand here twice.
  std::vector<std::string> AvailableRegions;
};

// The player and the regions of the older town that are open to them.
class UserParser final : public ApiDataParser<UserData> {
 public:
  using Completed = std::function<void(bool isSuccess)>;

  UserParser() : ApiDataParser(60) {}

  // An answer that somebody else has asked for. Throws `BadData` for what is none.
  static UserData Read(const Json& data);

  // Takes over all but the country, in silence.
  void UpdateData(const UserData& userData);
  // Another answer has told of these.
  void AddRegions(const std::vector<std::string>& regions);

  // Has the backend open regions.
  void OpenRegions(std::vector<std::string> regions, Completed onComplete) { Open(std::move(regions), onComplete); }
  void OpenSideRegions(Completed onComplete) { Open({"SOUTH", "EAST", "WEST", "NORTH"}, std::move(onComplete)); }

 private:
  bool AlwaysSendRequest() const override { return true; }
  void OnRequestData() override;
  void OnParseJson(const Json& data) override { Data = Read(data); }
  void OnRequestFailed() override {}

  UserData& LoadedOrNew() { return Data ? *Data : Data.emplace(); }
  Task<> Open(std::vector<std::string> regions, Completed onComplete);
};

}  // namespace api
