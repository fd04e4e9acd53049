/*
 * Checks how a request's address is put together from its parts, and that escaping keeps a value
 * inside its own segment or argument.
 */
#include "game/network/requests/BaseRequest.h"

#include "game/network/test/CannedHttpClient.h"

namespace network {

using BaseRequestTest = JsonClientFixture;

TEST_F(BaseRequestTest, JoinsOnlyThePartsThatAreThere) {
  auto query = RequestParamHelper().AddParam("a", "1").AddParam("b", "2");

  // A blank value makes an empty sub-path, which must not leave a slash at the end.
  EXPECT_EQ(BaseRequest(Client, "v1", "//main-screen").GetFullPathWithArgs(SubPath("{}", "  "), {}), "v1/main-screen");
  EXPECT_EQ(BaseRequest(Client, "", "items").GetFullPathWithArgs(SubPath("{}/sale", 42), query),
            "items/42/sale?a=1&b=2");
  EXPECT_THROW(BaseRequest(nullptr, "v1", "items"), ArgumentNull);
}

TEST_F(BaseRequestTest, NoValueLeadsToAnotherEndpointOrAddsAnArgument) {
  BaseRequest request(Client, "v1", "pinatas");

  EXPECT_EQ(request.GetFullPathWithArgs(SubPath("{}/reward", "../user?x#"), {}), "v1/pinatas/..%2Fuser%3Fx%23/reward");
  // The percent signs are escaped as well: decoded once, this is `%2E%2E` and not yet `..`.
  EXPECT_EQ(request.GetFullPathWithArgs(SubPath("{}/reward", ".."), {}), "v1/pinatas/%252E%252E/reward");
  EXPECT_EQ(request.GetFullPathWithArgs({}, RequestParamHelper().AddParam("ids", "1,2&level=9 +")),
            "v1/pinatas?ids=1,2%26level%3D9%20%2B");
}

TEST_F(BaseRequestTest, AnEmptyArgumentIsLeftOut) {
  // Both the blank value and the empty name lead to this entry, and neither leaves a stray `&`.
  Game.ExpectError("Invalid arguments");
  EXPECT_EQ(RequestParamHelper().AddParam("a", " ").AddParam("", "1").AddParam("b", "2").ToString(), "b=2");
}

}  // namespace network
