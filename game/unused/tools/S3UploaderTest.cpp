#include "game/unused/tools/S3Uploader.h"

#include "engine/frame/Calendar.h"
#include "engine/test/Await.h"
#include "engine/test/FakeTransport.h"

namespace tools {

struct S3UploaderTest : testing::Test {
  S3UploaderTest() { The<Calendar>().FollowFrames(*ParseDateTime("2013-05-24T00:00:00Z")); }

  TestGame Game;
  Ref<FakeTransport> Servers = New<FakeTransport>();
  Ref<S3Uploader> Uploader = New<S3Uploader>(S3Uploader::Configuration{
      "storage.test", "town", "us-east-1", "AKIAIOSFODNN7EXAMPLE", "wJalrXUtnFEMI/K7MDENG/bPxRfiCYEXAMPLEKEY"});
};

TEST_F(S3UploaderTest, SignsWhatItSends) {
  Servers->Answer("town/", "");
  EXPECT_TRUE(Await(Game, Uploader->UploadFileAsync("Welcome", "pictures/red, old bus.png")));
  auto& request = Servers->LastRequest();
  EXPECT_EQ(request.Url, "https://storage.test/town/pictures/red%2C%20old%20bus.png");
  EXPECT_EQ(request.Body, "Welcome");
  EXPECT_EQ(request.Headers.Find("x-amz-date"), "20130524T000000Z");
  EXPECT_EQ(request.Headers.Find("Authorization"),
            "AWS4-HMAC-SHA256 Credential=AKIAIOSFODNN7EXAMPLE/20130524/us-east-1/s3/aws4_request,"
            "SignedHeaders=host;x-amz-content-sha256;x-amz-date,Signature="
            "222dc4aa533c15169e31cbeb9d278aaf938b4a5284039f09a535eefa2b2c05bb");
}

TEST_F(S3UploaderTest, TellsARefusalFromAMissingFile) {
  Servers->Answer("/refused", "", 403);
  Servers->Answer("/missing", "", 404);
  Servers->Answer("/there", "");
  Game.ExpectError("403");
  EXPECT_FALSE(Await(Game, Uploader->UploadFileAsync("", "refused")));
  EXPECT_TRUE(Await(Game, Uploader->FileExistsAsync("there")));
  EXPECT_FALSE(Await(Game, Uploader->FileExistsAsync("missing")));
  EXPECT_THROW(Await(Game, Uploader->FileExistsAsync("refused")), Failure);
}

}  // namespace tools
