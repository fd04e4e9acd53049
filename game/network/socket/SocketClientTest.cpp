/*
 * Runs a `SocketClient` against a fake transport and compares what its listeners heard and which
 * sockets were opened. `Servers` keeps the ended sockets too, so their number shows whether a
 * retry took place. What the server's side does is heard once a frame has run.
 */
#include "game/network/socket/SocketClient.h"

#include "engine/device/Machine.h"
#include "engine/frame/Calendar.h"
#include "engine/net/Url.h"
#include "engine/test/FakeTransport.h"
#include "engine/test/TestGame.h"

namespace network {

using testing::ElementsAre;

struct SocketClientTest : testing::Test {
  SocketClientTest() {
    AddTo(Game, Client->OnSocketOpened()->Subscribe([this] { Heard.push_back("opened"); }));
    AddTo(Game, Client->OnSocketClosed()->Subscribe([this] { Heard.push_back("closed"); }));
    for (auto& texts : {Client->OnSocketError(), Client->OnMessageReceived(), Client->OnBinaryMessageReceived()}) {
      AddTo(Game, texts->Subscribe([this](const std::string& text) { Heard.push_back(text); }));
    }
  }

  SocketLine& Latest() { return *Servers->Sockets.back(); }

  void ConnectAndAccept() {
    Client->Connect("ann");
    Latest().Accept();
    Game.Frame();
  }

  // Lets the latest socket end, and tells after how many seconds the next one comes.
  int PauseAfter(void (*end)(SocketLine&)) {
    end(Latest());
    int frames = 0;
    // Ends when a retry has put a new socket in the place of the latest, or after 6000 frames if
    // none comes. At 60 frames a second the division drops the odd frames that delivery takes.
    for (; Latest().IsOver() && frames < 6000; ++frames) Game.Frame();
    return frames / 60;
  }

  TestGame Game;
  Ref<FakeTransport> Servers = New<FakeTransport>();
  Ref<SocketClient> Client = New<SocketClient>({.Token = "T", .Host = "wss://push.test/subscribe"});
  std::vector<std::string> Heard;
};

TEST_F(SocketClientTest, NamesUserDeviceAndLocalTime) {
  using namespace std::chrono;
  // With the offset of three hours, 04:08:09 must appear as 070809. The 123456 microseconds become
  // 1234, cut and not rounded.
  The<Calendar>().FollowFrames(sys_days(2024y / March / 5) + 4h + 8min + 9s + 123456us);
  The<Calendar>().SetUtcOffset(3h);
  // The id holds `&` and `=` to show that it can't add an argument of its own.
  Client->Connect("a&user=b");
  EXPECT_EQ(Latest().Request().Url,
            "wss://push.test/subscribe?service=solvarn&user=a%26user%3Db&client=solvarn_app&session=" +
                The<Machine>().Id() + "_202403050708091234");
  EXPECT_EQ(Latest().Request().Headers.Find("Authorization"), "OAuth T");
}

TEST_F(SocketClientTest, StaysIdleWithoutAHostOrAUser) {
  // No user has been named yet, so there is nobody to reconnect as. The client below has a user
  // but no host.
  Client->Reconnect();
  New<SocketClient>({.Token = "T"})->Connect("ann");
  EXPECT_THAT(Servers->Sockets, testing::IsEmpty());
}

TEST_F(SocketClientTest, PassesMessagesOnUntilItIsDisconnected) {
  ConnectAndAccept();
  EXPECT_TRUE(Client->IsConnected());
  Latest().PushText("mission done");
  Latest().PushBinary("\x01\x02");
  Game.Frame();

  Client->Disconnect();
  EXPECT_TRUE(Latest().IsOver());
  EXPECT_FALSE(Client->IsConnected());
  // Long enough for any retry to show, as the longest pause is 30 seconds.
  Game.Run(60);
  EXPECT_THAT(Heard, ElementsAre("opened", "mission done", "\x01\x02", "closed"));
  EXPECT_EQ(Servers->Sockets.size(), 1);

  // The id given before the disconnection is used again.
  Client->Connect();
  EXPECT_EQ(Url::Parse(Latest().Request().Url)->Parameter("user"), "ann");
}

TEST_F(SocketClientTest, RetriesAtOnceAndThenEverMoreSlowlyUntilASocketLasts) {
  auto refuse = [](SocketLine& line) { line.Fail("refused"); };
  auto acceptAndClose = [](SocketLine& line) { line.Accept(), line.Close(); };
  Client->Connect("ann");
  for (int seconds : {0, 1, 2, 4}) EXPECT_EQ(PauseAfter(refuse), seconds);
  // Being accepted doesn't start the pauses over, since these sockets close before they have
  // lasted ten seconds. So the row goes on from the 4 above.
  for (int seconds : {8, 16, 30, 30}) EXPECT_EQ(PauseAfter(acceptAndClose), seconds);

  Latest().Accept();
  // Just beyond the ten seconds after which a socket counts as lasting, so the next pause is 0
  // again.
  Game.Run(11);
  EXPECT_EQ(PauseAfter(refuse), 0);

  // The pause is now one second, so a retry is waiting when `Disconnect` is called and has to be
  // cancelled.
  Latest().Fail("refused");
  Game.Frame();
  Client->Disconnect();
  Game.Run(60);
  EXPECT_TRUE(Latest().IsOver());
}

TEST_F(SocketClientTest, AReplacedSocketIsClosedAndNotHeardAgain) {
  ConnectAndAccept();
  auto first = Servers->Sockets.at(0);
  // No frame runs before the next `Connect`, so the closing is still unheard when its socket is
  // replaced, and "closed" must not turn up.
  first->Close();
  Client->Connect("ann");
  Client->Connect("ann");
  Game.Run(5);
  ASSERT_EQ(Servers->Sockets.size(), 3);
  EXPECT_TRUE(Servers->Sockets[1]->IsOver());
  EXPECT_THAT(Heard, ElementsAre("opened"));
}

TEST_F(SocketClientTest, DisposalClosesItEvenFromOneOfItsEvents) {
  ConnectAndAccept();
  // The fixture gives up its reference while the client is still in the middle of its own event.
  // The second message is already on its way and must not be heard.
  AddTo(Game, Client->OnMessageReceived()->Subscribe([this] { std::exchange(Client, nullptr)->Dispose(); }));
  Latest().PushText("log out");
  Latest().PushText("for the old user");
  Game.Run(60);
  EXPECT_TRUE(Latest().IsOver());
  EXPECT_EQ(Servers->Sockets.size(), 1);
  EXPECT_THAT(Heard, ElementsAre("opened", "log out"));
}

}  // namespace network
