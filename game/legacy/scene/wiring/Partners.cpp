#include "game/legacy/scene/wiring/Partners.h"

#include "engine/streams/MessageBroker.h"
#include "game/api/partners/PartnerNotifications.h"
#include "game/api/player/GlintraPointsParser.h"
#include "game/api/screens/MainScreenParser.h"
#include "game/api/screens/UserMenuParser.h"
#include "game/api/socket/ApiWebSocket.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/partners/events/ServiceEventsUI.h"
#include "game/legacy/partners/events/TovnikServiceEvent.h"
#include "game/legacy/partners/looks/ServiceLook.h"
#include "game/legacy/products/Products.h"
#include "game/legacy/scene/wiring/RegionMap.h"

namespace legacy::wiring {

void AddPartners(RegionMap& map) {
  // The first look brings all others with their pictures, which is too much for the frame in which a menu opens.
  ServiceLook::Find("GLINTRA");
  TheScreen<ServiceEventsUI>()->Init(map.Menus.ServiceEvents);
  map.Events.Track->AddEvent(map.Add<TovnikServiceEvent>({.IsMainScreenIdle = map.Menus.IsMainScreenIdle,
                                                          .ServiceEvents = map.Menus.ServiceEvents}),
                             5);

  auto& parsers = The<api::ApiData>();
  auto refresh = [&parsers] {
    parsers.SetDirty<api::GlintraPointsParser>();
    parsers.Get<api::UserMenuParser>()->RequestAnew(api::Failures::Silent);
    parsers.Get<api::MainScreenParser>()->RequestAnew(api::Failures::Silent);
  };
  map.Keep(parsers.Get<api::PartnerUnlockedParser>()->OnMessageParsed().Subscribe(refresh));
  map.Keep(parsers.Get<api::PartnerLevelUpUpdateParser>()->OnMessageParsed().Subscribe(refresh));
  // Nobody tells again what has happened while the socket was closed. As the town opens, it is just asking.
  map.Keep(api::ApiWebSocket::Instance()->OnSocketOpened()->Subscribe([&parsers, refresh] {
    if (parsers.Get<api::MainScreenParser>()->GetLoadedData()) refresh();
  }));

  // One who opens brings a building. It comes when no other is in the player's hand.
  map.Keep(map.Menus.ServiceEvents->Added().Subscribe([&map] {
    auto isIdle = [](bool isMainScreenIdle) { return isMainScreenIdle; };
    map.Keep(map.Menus.IsMainScreenIdle->Where(isIdle).First().Subscribe(
        [] { The<MessageBroker>().Publish(ProductsRefreshRequestMessage()); }));
  }));
}

}  // namespace legacy::wiring
