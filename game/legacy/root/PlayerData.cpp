/*
 * Brings the player's data in two strands. The invite code and the backend's news are started
 * first and run beside the rest, while the main screen and then the products are waited for in
 * turn. News reaches the town through the parsers: a socket message is handed to them, and what
 * they make of it, or a win that has arrived, has the main screen or the resources brought up to
 * date. Subscriptions belong to this object and end with it.
 */
#include "game/legacy/root/PlayerData.h"

#include "engine/streams/MessageBroker.h"
#include "engine/tasks/Combine.h"
#include "engine/tasks/CompletionSource.h"
#include "game/api/endpoints/PlayerRequests.h"
#include "game/api/minigames/WinReports.h"
#include "game/api/parsers/Ask.h"
#include "game/api/partners/PartnerNotifications.h"
#include "game/api/player/ResourcesParser.h"
#include "game/api/requests/Api.h"
#include "game/api/screens/MainScreenParser.h"
#include "game/api/screens/MiningRefreshMessage.h"
#include "game/api/socket/ApiWebSocket.h"
#include "game/config/game/GameConfig.h"
#include "game/legacy/mining/MiningMessage.h"
#include "game/legacy/products/Products.h"
#include "game/minigames/merge/network/Changesets.h"

namespace legacy {

namespace {

// In seconds. The parser would ask for longer than anybody waits; and a town that still lacks a model is better than
// clouds, as is one that learns of a win later.
constexpr float PatienceWithBackend = 25, PatienceWithModels = 20, PatienceWithWins = 5;

}  // namespace

Task<> PlayerData::Load() {
  The<api::ApiData>().ParsersSendRequests = true;
  LoadInviteCode();
  ListenForNews();
  // Nothing is awaited before the listeners are in place, so what is told while the main screen is
  // still loading finds them there.
  co_await LoadMainScreen();
  co_await ShowProducts();
}

// Without a network it throws at once. Otherwise the wins get up to 5 seconds and the main screen
// up to 25, so a silent backend is given up after about 30.
Task<> PlayerData::LoadMainScreen() {
  if (!api::InternetMonitor::Ping()) throw Failure("There is no network");
  // What was won counts in the answer.
  co_await The<api::WinReports>().WhenTold(PatienceWithWins);
  if (!co_await WithTimeout(api::Ask<api::MainScreenParser>(true), PatienceWithBackend))
    throw Failure("The backend has not told what the town is to show");
}

Task<> PlayerData::LoadInviteCode() {
  auto response = co_await The<api::Api>().Get<api::ApiGetInviteCode>()->ExecuteUntilAnswered(*this);
  // The player may have left during the wait, and then nothing of the answer may be used.
  if (IsDisposed() || !response->Success) co_return;
  api::ReadJson(response->Bytes, "ApiGetInviteCode", [](const Json& data) {
    // An answer in which the code is missing or null leaves the configured one as it is.
    if (auto* code = api::HasNotNullChild(data, "inviteCode"))
      config::GameConfig::Instance()->InviteCodeOwn = FromJson<std::string>(*code);
  });
}

// The order counts: all subscriptions to messages are made before Connect, so that even the first
// message is heard.
void PlayerData::ListenForNews() {
  auto socket = api::ApiWebSocket::Instance();
  auto levelUps = The<api::ApiData>().Get<api::PartnerLevelUpUpdateParser>();
  auto unlocked = The<api::ApiData>().Get<api::PartnerUnlockedParser>();
  AddTo(this, socket->OnMessageReceived()->Subscribe([=](const std::string& message) {
    levelUps->OnMessageReceived(message);
    unlocked->OnMessageReceived(message);
  }));
  AddTo(this, levelUps->OnMessageParsed().Subscribe(
                  [] { The<api::ApiData>().Get<api::MainScreenParser>()->UpdatePartnerLevelUp(); }));
  // Both streams lead to the same request, since either kind of arrival can change what the player
  // owns.
  auto arrived = Merge({The<api::WinReports>().Arrived(), The<minigames::merge::Changesets>().Arrived()});
  AddTo(this, arrived.Subscribe([] { The<api::ApiData>().Get<api::ResourcesParser>()->RequestAnew(); }));
  socket->Connect(_userId);
  // The token may be another one.
  AddTo(this, config::GameConfig::Instance()->UserChanged->Subscribe([socket] { socket->Reconnect(); }));
}

Task<> PlayerData::ShowProducts() {
  auto& messages = The<MessageBroker>();
  CompletionSource<> loaded;
  // Subscribed before the request is published, as the answer could come during Publish. The
  // lambda holds its own copy of the source, so a message that comes after the 20 seconds doesn't
  // reach into a coroutine that has ended.
  AddTo(this, messages.Receive<ProductAssetsLoadedMessage>().First().Subscribe([loaded] { loaded.Complete(); }));
  messages.Publish(ProductsRefreshRequestMessage{.PreloadAssets = true, .RequestSender = this});
  co_await WhenAny(loaded.GetTask(), Delay(PatienceWithModels, TimeKind::Real));
  // These go out whether the models came or the patience ran out.
  messages.Publish(api::MiningRefreshMessage());
  messages.Publish(MiningMessage::UpdateAllAvailable);
}

}  // namespace legacy
