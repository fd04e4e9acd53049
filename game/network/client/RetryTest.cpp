#include "game/network/client/Retry.h"

#include <gtest/gtest.h>

namespace network {

TEST(Retry, OnlyTheBackendsOwnWordIsAnAnswer) {
  struct Case {
    int Status;
    std::string Body;
    bool IsInVain;
  };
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
    EXPECT_EQ(IsInVain(status, body), isInVain) << status << " " << body;
  }
}

TEST(Retry, PausesDoubleUpToTheLongest) {
  EXPECT_EQ(PauseAfter(1), 1);
  EXPECT_EQ(PauseAfter(4), 8);
  EXPECT_EQ(PauseAfter(5), 15);
  EXPECT_EQ(PauseAfter(1000, 3600), 3600);
}

}  // namespace network
