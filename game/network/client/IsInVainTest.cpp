/*
 * Checks the verdict on pairs of status and body, in one table.
 */
#include "game/network/client/IsInVain.h"

#include <gtest/gtest.h>

namespace network {

TEST(IsInVain, OnlyTheBackendsOwnWordIsAnAnswer) {
  struct Case {
    int Status;
    std::string Body;
    bool IsInVain;
  };
  // The 200 and 404 pages and the empty 204 fail for want of a JSON object, while the 400 passes
  // because it has one. For 403, 408, 429 and 500 a well-formed object doesn't help, as the status
  // alone decides. The 401 is an answer in spite of its empty body.
  for (auto& [status, body, isInVain] : {Case{200, R"({"reward": []})", false},
                                         {200, "<html>Welcome to our hotel</html>", true},
                                         {204, "", true},
                                         {400, R"({"code": "level-not-started"})", false},
                                         {404, "<html>Nobody here</html>", true},
                                         {401, "", false},
                                         {403, R"({"code": "forbidden-location"})", true},
                                         {408, "{}", true},
                                         {429, "{}", true},
                                         {500, "{}", true},
                                         {0, "", true}}) {
    // The status and body are printed, since a failure's line number is the same for the whole
    // table.
    EXPECT_EQ(IsInVain(status, body), isInVain) << status << " " << body;
  }
}

}  // namespace network
